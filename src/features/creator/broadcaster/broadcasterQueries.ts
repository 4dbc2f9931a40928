import { queryOptions } from '@tanstack/react-query'
import { seeTruth } from '@/core/payOnce'
import { queryClient } from '@/core/queryClient'
import {
  getBroadcasterDashboard,
  getBroadcasterLiveRecords,
  getBroadcasterMyAgency,
  getBroadcasterPayslip,
  getBroadcasterTransferStatus,
  getBroadcasterWallet,
  getBroadcasterWithdrawals,
} from '../creatorApi'

/** People go to and fro between the pages of the hub. What was there is there again at once, and loads anew. */
export const kept = { gcTime: 5 * 60_000 }

const key = (name: string, ...more: string[]) => ['broadcaster', name, ...more]

export const dashboardQuery = queryOptions({
  ...kept,
  queryKey: key('dashboard'),
  queryFn: () => seeTruth(getBroadcasterDashboard),
})

export const walletQuery = queryOptions({
  ...kept,
  queryKey: key('wallet'),
  queryFn: () => seeTruth(getBroadcasterWallet),
})

/** Only the newest are listed. */
export const withdrawalsQuery = queryOptions({
  ...kept,
  queryKey: key('withdrawals'),
  queryFn: async () => (await getBroadcasterWithdrawals()).requests ?? [],
})

/** Null: they are in none. */
export const agencyQuery = queryOptions({
  ...kept,
  queryKey: key('agency'),
  queryFn: async () => (await getBroadcasterMyAgency())?.agency ?? null,
})

const open = ['pending_owner', 'pending_admin', 'pending_new_agency']

/** The move that waits for somebody's word. Null: none does. */
export const moveQuery = queryOptions({
  ...kept,
  queryKey: key('move'),
  queryFn: async () =>
    (await getBroadcasterTransferStatus())?.transfers?.find((move) => open.includes(move?.status ?? '')) ?? null,
})

export const recordsQuery = (month: string, day?: string) =>
  queryOptions({
    ...kept,
    queryKey: key('records', month, day ?? ''),
    queryFn: () => getBroadcasterLiveRecords(month, day),
  })

export const payslipQuery = (month: string) =>
  queryOptions({ ...kept, queryKey: key('payslip', month), queryFn: () => getBroadcasterPayslip(month) })

/** Quietly: nobody has asked for it, and what is there stays when it fails. */
export const reloadShown = (
  ...names: ('dashboard' | 'wallet' | 'withdrawals' | 'agency' | 'move')[]
): Promise<unknown> =>
  Promise.all(names.map((name) => queryClient.refetchQueries({ queryKey: key(name), type: 'active' })))
