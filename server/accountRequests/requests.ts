import { randomBytes } from 'node:crypto'
import type { AccountRequest, AccountRequestStatus, AccountRequestType, OpenRequest } from '@protocol/accountRequests'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'

const DAY = 24 * 3_600_000

export type StoredRequest = {
  _id: string
  userId: string
  type: AccountRequestType
  status: AccountRequestStatus
  /** Where data goes; '' for people without an address. */
  email: string
  reason: string
  feedback?: string
  at: number
  /** Once it is approved: when it is carried out. */
  dueAt?: number
  adminNotes?: string
  rejectionReason?: string
  /** There for the history alone: nobody decides on it any more. */
  isSample?: true
}

declare module '../core/db' {
  interface Db {
    /** What people want done with their accounts and data, by its id. */
    accountRequests: Map<string, StoredRequest>
  }
}

type Deed = 'approve' | 'reject' | 'withdraw' | 'askToStay' | 'carryOut'

/** What becomes of a request. Whatever is missing here can't happen. */
const next: Partial<Record<AccountRequestStatus, Partial<Record<Deed, AccountRequestStatus>>>> = {
  pending_admin: { approve: 'approved', reject: 'rejected', withdraw: 'user_cancelled' },
  approved: { askToStay: 'cancel_requested', carryOut: 'completed' },
  // Until the staff have said whether somebody may stay, nothing is deleted.
  cancel_requested: { approve: 'user_cancelled', reject: 'cancel_rejected' },
  cancel_rejected: { askToStay: 'cancel_requested', carryOut: 'completed' },
}

/** Withdrawing and staying are for deletions. */
export const afterDeed = ({ status, type }: StoredRequest, deed: Deed): AccountRequestStatus | undefined =>
  type === 'data_export' && (deed === 'withdraw' || deed === 'askToStay') ? undefined : next[status]?.[deed]

/** A data export keeps nobody from asking for the next one once it is approved. */
const isOpen = ({ type, status, isSample }: StoredRequest): boolean =>
  !isSample && (type === 'data_export' ? status === 'pending_admin' : status in next)

/** The newest first. */
export const requestsOf = ({ accountRequests }: Db, userId: string): StoredRequest[] =>
  latestFirst([...accountRequests.values()].filter((request) => request.userId === userId))

export const openRequest = (db: Db, { _id }: SessionUser, type: AccountRequestType): StoredRequest | undefined =>
  requestsOf(db, _id).find((request) => request.type === type && isOpen(request))

/** What the staff have to decide. The longest waiting first. */
export const waitingRequests = ({ accountRequests }: Db): StoredRequest[] =>
  [...accountRequests.values()].filter((request) => !request.isSample && afterDeed(request, 'reject'))

export function addRequest(
  { accountRequests }: Db,
  request: Omit<StoredRequest, '_id' | 'status'> & { status?: AccountRequestStatus },
): StoredRequest {
  const added = { _id: randomBytes(12).toString('hex'), status: 'pending_admin' as const, ...request }
  accountRequests.set(added._id, added)
  return added
}

/** Of deletions that are coming. */
const daysLeft = ({ type, dueAt }: StoredRequest, now: number): number | undefined =>
  type === 'account_delete' && dueAt !== undefined ? Math.max(0, Math.ceil((dueAt - now) / DAY)) : undefined

export const openRecord = (request: StoredRequest | undefined, now: number): OpenRequest | null =>
  request ? { requestId: request._id, status: request.status, daysLeft: daysLeft(request, now) } : null

export const historyRecord = (request: StoredRequest, now: number): AccountRequest => ({
  _id: request._id,
  type: request.type,
  status: request.status,
  reason: request.reason,
  daysLeft: daysLeft(request, now),
  adminNotes: request.adminNotes,
  rejectionReason: request.rejectionReason,
  createdAt: new Date(request.at).toISOString(),
})
