import type { DealerDashboard } from '@protocol/dealer'
import { queryOptions } from '@tanstack/react-query'
import { keptAWhile, queryClient, readAnew } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { getCoinDealerDashboard, getDealerPackages, getDealerSellers, getSellerHistory, getSellerMe } from './dealerApi'

const key = (name: string) => ['dealer', name]

export const dashboardQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('dashboard'),
  queryFn: async () => {
    const dashboard = await getCoinDealerDashboard()
    // An answer may leave them out. Taken for none, they would be stored so with the next change.
    const held = queryClient.getQueryData<DealerDashboard>(key('dashboard'))?.contactInfo
    return { ...dashboard, contactInfo: dashboard.contactInfo ?? held }
  },
})

export const packagesQuery = queryOptions({ ...keptAWhile, queryKey: key('packages'), queryFn: getDealerPackages })

export const sellersQuery = queryOptions({ ...keptAWhile, queryKey: key('sellers'), queryFn: getDealerSellers })

export const panelQuery = queryOptions({ ...keptAWhile, queryKey: key('panel'), queryFn: getSellerMe })

const LATEST = 5

export const salesQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('sales'),
  queryFn: async () => recordsIn((await getSellerHistory(1, LATEST)).transfers),
})

type Name = 'dashboard' | 'packages' | 'sellers' | 'panel' | 'sales' | 'rate'

export const reloadDealer = (...names: Name[]): Promise<boolean> => readAnew(names.map((name) => key(name)))
