import type { AccountRequestType } from '@protocol/accountRequests'
import { call } from '@/core/call'

/** How often the service has said what is open. */
let timesTold = 0

export async function getActiveRequests() {
  const open = await call('GET /auth/requests/active', {}, undefined, { fallback: 'Network error' })
  timesTold += 1
  return open
}

/**
 * After a lost answer a second press means the first one: else it would be refused, as if that had never counted.
 * Whoever has seen what became of it wants something new, even in the same words.
 */
const asRequest = () => ({ fallback: 'Network error', since: timesTold }) as const

export const requestDataExport = (email: string, reason: string) =>
  call('POST /auth/requests/data-export', {}, { email, reason }, asRequest())

export const requestAccountDelete = (email: string, reason: string, feedback?: string) =>
  call('POST /auth/requests/account-delete', {}, { email, reason, ...(feedback && { feedback }) }, asRequest())

/** Withdraws a request that still waits for the staff. */
export const cancelRequest = (id: string) => call('DELETE /auth/requests/:id', { id }, undefined, asRequest())

/** Asks the staff to call off an approved deletion. */
export const requestCancellation = (id: string) =>
  call('POST /auth/requests/:id/cancel', { id }, undefined, asRequest())

export const getRequestHistory = (type: AccountRequestType, page = 1, limit = 10) =>
  call('GET /auth/requests/history', { type, page, limit }, undefined, { fallback: 'Network error' })
