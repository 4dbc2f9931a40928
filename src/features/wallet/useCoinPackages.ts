import type { CoinPackage } from '@protocol/wallet'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useAppSettings } from '@/core/appSettings'
import { coinStore } from '@/platform/store/coinStore'
import { productIdOf, restorePendingPurchases } from './buyCoins'
import { inOrder } from './coinPackages'
import { getCoinPackages } from './economyApi'

const PRICES_MS = 5000

/** What the phone's store sells. Whoever paid earlier and got nothing gets it now. */
export function useCoinPackages() {
  const { refreshSettings } = useAppSettings()
  const query = useQuery({
    queryKey: ['recharge', 'packages'],
    queryFn: async () => {
      // They say who may sell coins, and that may have changed since the start.
      const [answer] = await Promise.all([getCoinPackages(), refreshSettings()])
      return inOrder(answer?.packages)
    },
  })
  const packages = query.data

  const { data: products } = useQuery({
    queryKey: ['recharge', 'prices'],
    queryFn: () => loadPrices(packages ?? []),
    enabled: Boolean(packages?.length) && coinStore.isAvailable(),
    // A store that can't be reached has no prices, and iPhones show no others.
    refetchInterval: ({ state }) => state.data?.length === 0 && PRICES_MS,
  })

  useEffect(() => {
    if (packages?.length) restorePendingPurchases(packages)
  }, [packages])

  const priceOf = (pack: CoinPackage): string | undefined =>
    products?.find(({ productId }) => productId === productIdOf(pack))?.price || undefined
  return { query, priceOf }
}

async function loadPrices(packages: readonly CoinPackage[]) {
  await coinStore.connect()
  return coinStore.products(packages.flatMap((pack) => productIdOf(pack) ?? []))
}
