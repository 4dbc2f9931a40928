import type { InventoryItem, MallItemType, RewardStock } from '@protocol/mall'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'
import { isRecord, textIn } from '@/core/records'

const bare = { bare: true } as const
const paid = { ...bare, ...payment }

export const getStoreItems = async (type: MallItemType) =>
  itemsIn(await call('GET /mall/store', { type }, undefined, bare))

export const getInventoryItems = async (itemType: MallItemType): Promise<InventoryItem[]> =>
  itemsIn(await call('GET /mall/inventory', { itemType }, undefined, bare))

/** Some answers are the bare list. Anything else holds nothing, and what has no id can't be used. */
export function itemsIn<Item>(answer: { items?: Item[] }): Item[] {
  const list: unknown = isRecord(answer) ? answer.items : answer
  return Array.isArray(list) ? list.filter((item) => textIn(item, '_id')) : []
}

export const buyStoreItem = (storeItemId: string) => call('POST /mall/store/buy', {}, { storeItemId }, paid)

export const sendStoreItem = (storeItemId: string, recipientId: string) =>
  call('POST /mall/store/send', {}, { storeItemId, recipientId }, paid)

/** Takes the id in the inventory, not that of the shop. */
export const equipItem = (inventoryItemId: string, itemType: MallItemType) =>
  call('POST /mall/inventory/equip', {}, { inventoryItemId, itemType }, bare)

/** Takes off whatever of this type is worn. */
export const unequipItem = (itemType: MallItemType) => call('POST /mall/inventory/unequip', {}, { itemType }, bare)

export const getRewardStock = async (): Promise<RewardStock[]> => {
  const { stock } = (await call('GET /rewards/stock', {}, undefined, bare)) ?? {}
  return itemsIn({ items: stock })
}

/** Without a recipient it is for oneself. */
export const sendRewardStock = (stockId: string, recipientId?: string) =>
  call('POST /rewards/send', {}, { stockId, ...(recipientId && { recipientId }) }, paid)
