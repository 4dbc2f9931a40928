import { queryOptions } from '@tanstack/react-query'
import { keptAWhile } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { broadcasterKey as key } from '@/features/agencies/reloadBroadcaster'
import {
  getBroadcasterDashboard,
  getBroadcasterLiveRecords,
  getBroadcasterMyAgency,
  getBroadcasterPayslip,
  getBroadcasterTransferStatus,
  getBroadcasterWallet,
  getBroadcasterWithdrawals,
} from '../creatorApi'

export const dashboardQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('dashboard'),
  queryFn: getBroadcasterDashboard,
})

export const walletQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('wallet'),
  queryFn: getBroadcasterWallet,
})

/** Only the newest are listed. */
export const withdrawalsQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('withdrawals'),
  queryFn: async () => recordsIn((await getBroadcasterWithdrawals())?.requests),
})

/** Null: they are in none. */
export const agencyQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('agency'),
  queryFn: async () => (await getBroadcasterMyAgency())?.agency ?? null,
})

const open = ['pending_owner', 'pending_admin', 'pending_new_agency']

/** The move that waits for somebody's word. Null: none does. */
export const moveQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('move'),
  queryFn: async () =>
    (await getBroadcasterTransferStatus())?.transfers?.find((move) => open.includes(move?.status ?? '')) ?? null,
})

// For months without anything, services may answer with null. That is no failure.

export const recordsQuery = (month: string, day?: string) =>
  queryOptions({
    ...keptAWhile,
    queryKey: key('records', month, day ?? ''),
    queryFn: async () => (await getBroadcasterLiveRecords(month, day)) ?? {},
  })

export const payslipQuery = (month: string) =>
  queryOptions({
    ...keptAWhile,
    queryKey: key('payslip', month),
    queryFn: async () => (await getBroadcasterPayslip(month)) ?? {},
  })
