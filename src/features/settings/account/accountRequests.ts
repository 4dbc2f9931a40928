import type { AccountRequestStatus, OpenRequest } from '@protocol/accountRequests'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import type { TextKey, Translate } from '@/i18n/textTypes'
import type { PillTone } from '@/ui/StatusPill'

/** What somebody can do about the deletion of their account. */
export type DeletionStep = 'ask' | 'withdraw' | 'cancel' | 'wait'

type Words = Translate<'screens'>

type Meaning = {
  badge: TextKey<'screens'>
  tone: PillTone
  /** None: that request is over, and a new one can be made. */
  step?: DeletionStep
  /** How long the account still lasts. */
  countdown?: 'requests.deletionIn' | 'requests.deletionInDenied'
}

const meanings: Record<AccountRequestStatus, Meaning> = {
  pending_admin: { badge: 'common:status.pending', tone: 'warning', step: 'withdraw' },
  approved: { badge: 'common:status.approved', tone: 'success', step: 'cancel', countdown: 'requests.deletionIn' },
  completed: { badge: 'requests.completed', tone: 'success' },
  rejected: { badge: 'common:status.rejected', tone: 'error' },
  user_cancelled: { badge: 'requests.cancelledByYou', tone: 'muted' },
  cancel_requested: { badge: 'requests.cancelRequested', tone: 'warning', step: 'wait' },
  cancel_rejected: {
    badge: 'requests.cancelDenied',
    tone: 'error',
    step: 'cancel',
    countdown: 'requests.deletionInDenied',
  },
}

/** Newer services may know more of them. */
const meaningOf = (status = ''): Meaning | undefined =>
  Object.hasOwn(meanings, status) ? meanings[status as AccountRequestStatus] : undefined

export function badgeOf(t: Words, status = ''): { label: string; tone: PillTone } {
  const { badge, tone = 'muted' } = meaningOf(status) ?? {}
  return { label: badge ? t(badge) : status, tone }
}

/** Goes with every request for the own data, so that the staff know what it is about. */
export const EXPORT_REASON = 'I want my data'

export const deletionStep = (deletion: OpenRequest | null): DeletionStep => meaningOf(deletion?.status)?.step ?? 'ask'

/** "1 day", "3 days", as the service counts them; '' when it doesn't. */
export function daysText(t: Words, days: unknown): string {
  const count = knownNumber(days)
  return count === undefined ? '' : t('mall.days', { count })
}

/** How long the account still lasts, with `draw` for the days. Null while nobody can say. */
export function countdownOf<Days>(t: Words, deletion: OpenRequest | null, draw: (days: string) => Days) {
  const key = meaningOf(deletion?.status)?.countdown
  const days = daysText(t, deletion?.daysLeft)
  return key && days ? t.parts(key, { days: draw(days) }) : null
}

/** Turkish has two letters i, and "İ" and "I" are their capitals: `toLowerCase` gives "i̇" and "i". */
const folded = (name: string): string => name.toLowerCase().replace(/i\u0307|ı/g, 'i')

/** Whatever the letter case. */
export const isSameName = (typed: string, username: string): boolean => folded(typed.trim()) === folded(username)

export type OwnRequests = { deletion: OpenRequest | null; dataExport: OpenRequest | null }

export function readOpenRequests(answer: unknown): OwnRequests {
  const { delete: deletion, export: dataExport } = fieldsOf(answer)
  return { deletion: requestIn(deletion), dataExport: requestIn(dataExport) }
}

const requestIn = (value: unknown) => (isRecord(value) ? (value as OpenRequest) : null)
