import type { MallItemType, StoreItem } from '@protocol/mall'
import { useQuery } from '@tanstack/react-query'
import { AppEvents } from '@/core/buses'
import { readAnew } from '@/core/queryClient'
import { useNow } from '@/core/useNow'
import { isUsable } from './holdings'
import { getInventoryItems, getStoreItems } from './storeApi'

const LOOK_MS = 5000

/** For `refresh` after a purchase, and for whatever else changes what somebody has. */
export const storeKey = (type: MallItemType) => ['store', type] as const
const inventoryKey = (type: MallItemType) => ['inventory', type] as const

/** The same for everything of this type that shows in the mall. */
export const mallKeys = (type: MallItemType) => [storeKey(type), inventoryKey(type)]

/** The same for what may be of any type: a reward, a VIP level. */
export const allMallKeys = [['store'], ['inventory']]

AppEvents.on('items_updated', () => readAnew(allMallKeys))

// Rows of the last look stand there until the new ones have come.
const kept = { gcTime: Number.POSITIVE_INFINITY }

export const storeQuery = (type: MallItemType) => ({
  queryKey: storeKey(type),
  queryFn: () => getStoreItems(type),
  ...kept,
})

export const inventoryQuery = (type: MallItemType) => ({
  queryKey: inventoryKey(type),
  queryFn: () => getInventoryItems(type),
  ...kept,
})

/**
 * What somebody may use now, and what is sold, in the order of the shop. What is in both lists is theirs already.
 * Loads at each opening; until then, and when that fails, the rows of the last one stay.
 */
export function useStoreItems(type: MallItemType) {
  const query = useQuery(storeQuery(type))
  // Something may run out while it is looked at.
  const now = useNow(LOOK_MS)
  const items: readonly StoreItem[] = query.data ?? []
  return {
    usable: items.filter((item) => isUsable(item, now)),
    forSale: items.filter(({ isFree }) => !isFree),
    query,
  }
}
