import { queryOptions } from '@tanstack/react-query'
import { seeTruth } from '@/core/payOnce'
import { keptAWhile, reloadShown } from '@/core/queryClient'
import { getCoinDealerDashboard, getDealerPackages, getDealerSellers, getSellerHistory, getSellerMe } from './dealerApi'

const key = (name: string) => ['dealer', name]

export const dashboardQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('dashboard'),
  queryFn: () => seeTruth(getCoinDealerDashboard),
})

export const packagesQuery = queryOptions({ ...keptAWhile, queryKey: key('packages'), queryFn: getDealerPackages })

export const sellersQuery = queryOptions({ ...keptAWhile, queryKey: key('sellers'), queryFn: getDealerSellers })

export const panelQuery = queryOptions({ ...keptAWhile, queryKey: key('panel'), queryFn: () => seeTruth(getSellerMe) })

const LATEST = 5

export const salesQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('sales'),
  queryFn: async () => (await getSellerHistory(1, LATEST)).transfers ?? [],
})

type Name = 'dashboard' | 'packages' | 'sellers' | 'panel' | 'sales'

export const reloadDealer = (...names: Name[]): Promise<boolean> => reloadShown(...names.map((name) => key(name)))
