export type MallItemType =
  'car' | 'frame' | 'theme' | 'emoji' | 'bubble' | 'micwave' | 'nickname' | 'room_image' | 'flying_msg'

/** Something the shop sells. Packs have a count in place of a look. */
export type StoreItem = {
  _id: string
  type: MallItemType
  name?: string
  imageUrl?: string
  animationUrl?: string
  isFree?: boolean
  coinPrice?: number
  /** Null: for ever. */
  validityDays?: number | null
  nickEffect?: string
  /** Of emojis: "dice", whose number the server draws. */
  gameType?: string
  imageCount?: number
  messageCount?: number
  /** `expiresAt` is when a holding ends or has ended; null is for ever. */
  ownership?: { isOwned?: boolean; isEquipped?: boolean; expiresAt?: string | null }
}

/** Something somebody has. Several may stem from one item of the shop. */
export type InventoryItem = {
  _id: string
  /** Missing for what came with a VIP level. */
  storeItem?: StoreItem
  vipAsset?: { imageUrl?: string; animationUrl?: string }
  isEquipped?: boolean
  expiresAt?: string | null
}

/** A reward that waits to be used or given away. */
export type RewardStock = {
  _id: string
  kind: 'vip' | 'specialId' | MallItemType
  vipLevel?: number
  label?: string
  quantity: number
  imageUrl?: string
  durationDays?: number
  imageCount?: number
  messageCount?: number
}

export type MallRoutes = {
  'GET /mall/store': { query: { type: MallItemType }; data: { items?: StoreItem[] } }
  'GET /mall/inventory': { query: { itemType: MallItemType }; data: { items?: InventoryItem[] } }
  /**
   * Refused with "INSUFFICIENT_COINS" or "INSUFFICIENT_BALANCE", and `{required, available}`; with "ITEM_ALREADY_OWNED"
   * until it has run out.
   */
  'POST /mall/store/buy': {
    body: { storeItemId: string }
    data: {
      newBalance?: number
      /** What is left of a pack, this purchase included. */
      quota?: number
    }
  }
  'POST /mall/store/send': { body: { storeItemId: string; recipientId: string }; data: { newBalance?: number } }
  /** Takes the id in the inventory, not that of the shop. */
  'POST /mall/inventory/equip': { body: { inventoryItemId: string; itemType: MallItemType }; data: unknown }
  'POST /mall/inventory/unequip': { body: { itemType: MallItemType }; data: unknown }
  'GET /rewards/stock': { data: { stock?: RewardStock[] } }
  /** Without a recipient it is for oneself. */
  'POST /rewards/send': { body: { stockId: string; recipientId?: string }; data: unknown }
}
