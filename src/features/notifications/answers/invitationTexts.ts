import type { AgencyInvitation } from '@protocol/agencies'
import { textIn } from '@/core/records'
import { msOf } from '@/core/times'
import { dateFormat } from '@/i18n/dateFormat'
import type { Language } from '@/i18n/languages'
import type { Namespace, Translate } from '@/i18n/textTypes'

/** Some records name the agency by its id alone. */
export const agencyWord =
  (agency: unknown) =>
  <N extends Namespace>(say: Translate<N>): string =>
    textIn(agency, 'name') || say('screens:notification.agencyFallback')

/** As what somebody is invited, also within a sentence. */
export const inviteRoleWord =
  (type: string | undefined) =>
  <N extends Namespace>(say: Translate<N>): string =>
    say(`screens:creator.roles.${type === 'broadcaster' ? 'broadcaster' : 'agency_assistant'}.title`)

/** "Dec 24, 2026", in the language of the app. */
export function formatInviteDate(date: string | undefined, language: Language): string {
  const time = new Date(msOf(date))
  if (Number.isNaN(time.getTime())) return ''
  try {
    return dateFormat(language, { month: 'short', day: 'numeric', year: 'numeric' })(time)
  } catch {
    return time.toISOString().slice(0, 10)
  }
}

/** What an invitation has become by the viewer's own answer. A broadcaster still waits for the staff. */
export const answered = (invitation: AgencyInvitation, isAccepted: boolean): AgencyInvitation => ({
  ...invitation,
  userStatus: isAccepted ? 'accepted' : 'rejected',
  finalStatus: !isAccepted ? 'rejected' : invitation.invitationType === 'broadcaster' ? 'pending_admin' : 'approved',
})
