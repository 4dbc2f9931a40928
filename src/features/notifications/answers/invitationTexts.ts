import type { AgencyInvitation } from '@protocol/agencies'
import { textIn } from '@/core/records'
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

/** What an invitation has become by the viewer's own answer. A broadcaster still waits for the staff. */
export const answered = (invitation: AgencyInvitation, isAccepted: boolean): AgencyInvitation => ({
  ...invitation,
  userStatus: isAccepted ? 'accepted' : 'rejected',
  finalStatus: !isAccepted ? 'rejected' : invitation.invitationType === 'broadcaster' ? 'pending_admin' : 'approved',
})
