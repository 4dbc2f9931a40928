import { queryOptions } from '@tanstack/react-query'
import { seeTruth } from '@/core/payOnce'
import { queryClient } from '@/core/queryClient'
import { getCoinDealerDashboard, getDealerPackages, getDealerSellers, getSellerHistory, getSellerMe } from './dealerApi'

const kept = { gcTime: 5 * 60_000 }
const key = (name: string) => ['dealer', name]

export const dashboardQuery = queryOptions({
  ...kept,
  queryKey: key('dashboard'),
  queryFn: () => seeTruth(getCoinDealerDashboard),
})

export const packagesQuery = queryOptions({ ...kept, queryKey: key('packages'), queryFn: getDealerPackages })

export const sellersQuery = queryOptions({ ...kept, queryKey: key('sellers'), queryFn: getDealerSellers })

export const panelQuery = queryOptions({ ...kept, queryKey: key('panel'), queryFn: () => seeTruth(getSellerMe) })

const LATEST = 5

export const salesQuery = queryOptions({
  ...kept,
  queryKey: key('sales'),
  queryFn: async () => (await getSellerHistory(1, LATEST)).transfers ?? [],
})

type Name = 'dashboard' | 'packages' | 'sellers' | 'panel' | 'sales'

/** Quietly: nobody has asked for it, and what is there stays when it fails. */
export const reloadDealer = (...names: Name[]): Promise<unknown> =>
  Promise.all(names.map((name) => queryClient.refetchQueries({ queryKey: key(name), type: 'active' })))
