import type { InventoryItem, MallItemType, StoreItem } from '@protocol/mall'
import { knownNumber, numberOf } from '@/core/records'
import { msOf, timeLeft } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'
import type { PackKind } from '../messageRights'

export type MallMode = 'store' | 'inventory'

/** In the order of the tab bar. */
export const mallTabs = {
  Cars: 'car',
  Frames: 'frame',
  Themes: 'theme',
  Bubbles: 'bubble',
  MicWaves: 'micwave',
  Nicknames: 'nickname',
  RoomImages: 'room_image',
  FlyingMsgs: 'flying_msg',
} as const satisfies Record<string, MallItemType>

export type MallTab = keyof typeof mallTabs

export const tabText = (tab: MallTab) => `mall.tab.${tab.toLowerCase() as Lowercase<MallTab>}` as const

/** Packs are used up, so nobody has them in the inventory. */
export const tabsOf = (mode: MallMode): MallTab[] =>
  (Object.keys(mallTabs) as MallTab[]).filter((tab) => mode === 'store' || !isPackType(mallTabs[tab]))

export const isPackType = (type: string): type is PackKind => type === 'room_image' || type === 'flying_msg'

/** Something on a card: what the shop sells, or what somebody has. `inventoryItemId` is the copy to put on. */
export type MallItem = StoreItem & { ownership?: { inventoryItemId?: string | null } }

/** Claimed, not bought. */
export const isFreeItem = ({ isFree, coinPrice }: StoreItem): boolean => isFree === true || !numberOf(coinPrice)

export const getDisplayUrl = ({ imageUrl, animationUrl }: StoreItem, kind: 'image' | 'animation'): string =>
  (kind === 'image' ? imageUrl || animationUrl : animationUrl || imageUrl) || ''

const DAY_MS = 86_400_000

/** How long it lasts: for whoever has it until its own end, else from the purchase on. */
export function termOf({ validityDays, ownership }: MallItem, now: number, t: Translate<'screens'>): string {
  const end = ownership?.isOwned ? ownership.expiresAt : undefined
  if (end === null) return ''
  const left = msOf(end) - now
  if (left < DAY_MS) return timeLeft(Math.max(60, left / 1000))
  const days = Number.isNaN(left) ? knownNumber(validityDays) : Math.round(left / DAY_MS)
  return days === undefined ? '' : t('mall.days', { count: days })
}

type Holding = { expiresAt?: string | null }

const hasEnded = ({ expiresAt }: Holding, now: number) => msOf(expiresAt) <= now

/**
 * When the last of these ended; 0 when all of them last. What is worked out for this time holds
 * until the next one ends.
 */
export const lastEnd = (holdings: readonly (Holding | undefined)[], now: number): number =>
  Math.max(0, ...holdings.map((holding) => msOf(holding?.expiresAt)).filter((end) => end <= now))

/** The copy that counts of each thing: the last one worn, else the first. What has run out is no longer there. */
function copies(inventory: readonly InventoryItem[], now: number): Map<string, InventoryItem> {
  const chosen = new Map<string, InventoryItem>()
  for (const copy of inventory) {
    const id = copy.storeItem?._id
    if (id && !hasEnded(copy, now) && (copy.isEquipped || !chosen.has(id))) chosen.set(id, copy)
  }
  return chosen
}

/** The one that somebody has by now. */
export const copyOf = (inventory: readonly InventoryItem[] = [], id: string, now: number): string | undefined =>
  copies(inventory, now).get(id)?._id

/** What is sold, with what somebody has of it. */
export function storeCards(
  items: readonly StoreItem[],
  inventory: readonly InventoryItem[],
  now: number,
): readonly MallItem[] {
  const chosen = copies(inventory, now)
  return items.map((item) => {
    const copy = chosen.get(item._id)
    // A copy may have run out while another lasts.
    const known = item.ownership && (copy || !hasEnded(item.ownership, now)) ? item.ownership : {}
    return {
      ...item,
      ownership: {
        isOwned: known.isOwned ?? false,
        isEquipped: (copy ?? known).isEquipped ?? false,
        expiresAt: known.expiresAt,
        inventoryItemId: copy?._id ?? null,
      },
    }
  })
}

/** What somebody has: first what came with VIP, then what was paid for. Free things aren't listed. */
export function inventoryCards(
  inventory: readonly InventoryItem[],
  type: MallItemType,
  vipName: string,
  now: number,
): readonly MallItem[] {
  const granted = inventory
    .filter((copy) => !copy.storeItem && copy.vipAsset?.imageUrl && !hasEnded(copy, now))
    .map((copy) => ({ ...copy.vipAsset, _id: copy._id, type, name: vipName, ownership: ownershipIn(copy) }))
  const bought = [...copies(inventory, now).values()].flatMap((copy) => {
    const { storeItem } = copy
    return storeItem && !isFreeItem(storeItem) ? { ...storeItem, ownership: ownershipIn(copy) } : []
  })
  return [...granted, ...bought]
}

const ownershipIn = ({ _id, isEquipped = false, expiresAt }: InventoryItem) => ({
  isOwned: true,
  isEquipped,
  expiresAt,
  inventoryItemId: _id,
})
