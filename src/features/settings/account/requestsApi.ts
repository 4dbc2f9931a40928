import type { AccountRequestType } from '@protocol/accountRequests'
import { call } from '@/core/calls/call'

export const getActiveRequests = () => call('GET /auth/requests/active')

export const requestDataExport = (email: string, reason: string) =>
  call('POST /auth/requests/data-export', {}, { email, reason })

export const requestAccountDelete = (email: string, reason: string, feedback?: string) =>
  call('POST /auth/requests/account-delete', {}, { email, reason, ...(feedback && { feedback }) })

/** Withdraws a request that still waits for the staff. */
export const cancelRequest = (id: string) => call('DELETE /auth/requests/:id', { id })

/** Asks the staff to call off an approved deletion. */
export const requestCancellation = (id: string) => call('POST /auth/requests/:id/cancel', { id })

export const getRequestHistory = (type: AccountRequestType, page = 1, limit = 10) =>
  call('GET /auth/requests/history', { type, page, limit })
