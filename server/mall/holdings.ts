import type { InventoryItem, MallItemType, StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

/** A copy of something: of the shop, or what comes with a VIP level. */
export type Owned = InventoryItem & { type: MallItemType }
/** What people buy by the number, and use up. */
export type Pack = 'room_image' | 'flying_msg'

declare module '../core/db' {
  interface Db {
    storeItems: StoreItem[]
    /** What people have now, by person. */
    inventory: Map<string, Owned[]>
    /** When the last copy ended of what somebody no longer has, by person and thing. */
    ended: Map<string, string>
    /** What is left of people's packs, by person and kind. */
    quotas: Map<string, number>
  }
}

export const owned = (db: Db, userId: string): Owned[] => db.inventory.get(userId) ?? []

export const wornThing = (db: Db, userId: string, type: MallItemType): Owned | undefined =>
  owned(db, userId).find((copy) => copy.type === type && copy.isEquipped)

/** How a copy looks. */
export const lookIn = ({ storeItem, vipAsset }: InventoryItem): Partial<StoreItem> => storeItem ?? vipAsset ?? {}

/** What somebody has of an item of the shop, and until when: what ends last counts. */
export function ownershipOf(db: Db, userId: string, { _id }: StoreItem): NonNullable<StoreItem['ownership']> {
  const mine = owned(db, userId).filter(({ storeItem }) => storeItem?._id === _id)
  const end = db.ended.get(`${userId} ${_id}`)
  // Apps see by its end that it is over.
  if (mine.length === 0) return { isOwned: end !== undefined, isEquipped: false, expiresAt: end }
  const ends = mine.map(({ expiresAt = null }) => expiresAt)
  return {
    isOwned: true,
    isEquipped: mine.some(({ isEquipped }) => isEquipped),
    expiresAt: ends.includes(null) ? null : ends.sort().at(-1),
  }
}

/** Whether somebody has it now, bought or given. */
export function holds(db: Db, userId: string, item: StoreItem, now: number): boolean {
  const { isOwned, expiresAt } = ownershipOf(db, userId, item)
  return isOwned === true && (!expiresAt || Date.parse(expiresAt) > now)
}

/** Something of the shop that somebody may use now. */
export function usable(db: Db, userId: string, type: StoreItem['type'], id: string, now: number) {
  const item = db.storeItems.find((other) => other._id === id && other.type === type)
  return item && (item.isFree || holds(db, userId, item, now)) ? item : undefined
}

export const quotaOf = (db: Db, userId: string, kind: Pack): number => db.quotas.get(`${userId} ${kind}`) ?? 0

/** Adds to it, or takes from it. Gives what there is then. */
export function changeQuota(db: Db, userId: string, kind: Pack, by: number): number {
  const quota = quotaOf(db, userId, kind) + by
  if (quota < 0) refuse('NO_QUOTA', 'Nothing is left of the packs.')
  db.quotas.set(`${userId} ${kind}`, quota)
  return quota
}

export const packsOf = (db: Db, kind: Pack): StoreItem[] => db.storeItems.filter(({ type }) => type === kind)

/** How many messages a pack holds. Nothing else has a number. */
export const countIn = ({ imageCount, messageCount }: Pick<StoreItem, 'imageCount' | 'messageCount'>) =>
  imageCount ?? messageCount
