import type { AccountRequestStatus, OpenRequest } from '@protocol/accountRequests'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import type { PillTone } from '@/ui/StatusPill'

/** What somebody can do about the deletion of their account. */
export type DeletionStep = 'ask' | 'withdraw' | 'cancel' | 'wait'

type Meaning = {
  badge: string
  tone: PillTone
  /** None: that request is over, and a new one can be made. */
  step?: DeletionStep
  /** Before the days that are left. */
  countdown?: string
}

/** The same words in every language. */
const meanings: Record<AccountRequestStatus, Meaning> = {
  pending_admin: { badge: 'Pending', tone: 'warning', step: 'withdraw' },
  approved: { badge: 'Approved', tone: 'success', step: 'cancel', countdown: 'Account deletion in' },
  completed: { badge: 'Completed', tone: 'success' },
  rejected: { badge: 'Rejected', tone: 'error' },
  user_cancelled: { badge: 'Cancelled by You', tone: 'muted' },
  cancel_requested: { badge: 'Cancel Requested', tone: 'warning', step: 'wait' },
  cancel_rejected: { badge: 'Cancellation Denied', tone: 'error', step: 'cancel', countdown: 'Cancellation denied —' },
}

/** Newer services may know more of them. */
const meaningOf = (status = ''): Meaning | undefined =>
  Object.hasOwn(meanings, status) ? meanings[status as AccountRequestStatus] : undefined

export function badgeOf(status?: string): { label: string; tone: PillTone } {
  const { badge = status ?? '', tone = 'muted' } = meaningOf(status) ?? {}
  return { label: badge, tone }
}

export const deletionStep = (deletion: OpenRequest | null): DeletionStep => meaningOf(deletion?.status)?.step ?? 'ask'

/** "1 day", "3 days", as the service counts them; '' when it doesn't. */
export function daysText(days: unknown): string {
  const count = knownNumber(days)
  return count === undefined ? '' : `${count} day${count === 1 ? '' : 's'}`
}

/** How long the account still lasts, in two parts. Null while nobody can say. */
export function countdownOf(deletion: OpenRequest | null): { label: string; days: string } | null {
  const label = meaningOf(deletion?.status)?.countdown
  const days = daysText(deletion?.daysLeft)
  return label && days ? { label, days } : null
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
