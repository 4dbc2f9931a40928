/*
 * Builds the gifts that each tab sells and offers two ways to find one again: by name in a map, by
 * id through a search of that map. Ids are made from names, so a name must stay unique across all
 * tabs: of two gifts with one name, the map would keep only the later. Gifts belong to the winter
 * category alone; any other category has none.
 */
import type { GiftCategory, GiftItem } from '@protocol/gifts'
import { idOf } from '../people/samplePeople'

export type SampleGift = GiftItem & { _id: string; name: string; coinPrice: number }

/**
 * `more` is spread last, so it can replace the still image or the price as well as add fields.
 */
const gift = (name: string, emoji: string, coinPrice: number, more: GiftItem = {}): SampleGift => ({
  _id: idOf(`gift ${name}`),
  name,
  imageUrl: `/art/emoji/${emoji}.webp`,
  coinPrice,
  ...more,
})

const effect = (file: string, more: GiftItem = {}): GiftItem => ({ animationUrl: `/art/gifts/${file}`, ...more })
/**
 * Options given here win over the side and the sound, as effect spreads them in order.
 */
const loud = (file: string, alphaSide: string, more: GiftItem = {}) =>
  effect(file, { alphaSide, hasSoundEffect: true, ...more })

const winter = { _id: idOf('gifts of winter'), name: 'Winter', isActive: true }
const summer = { _id: idOf('gifts of summer'), name: 'Summer', isActive: false }

export const giftCategories: GiftCategory[] = [winter, summer]

const winterGifts = [
  gift('Snowman', '26c4', 80),
  gift('Present', '1f381', 150),
  gift('Fir tree', '1f384', 250),
  gift('Snowflake', '2744', 30),
]

/** What each tab sells, the popular ones first. */
export const giftTabs: Record<string, readonly SampleGift[]> = {
  flag: [
    gift('Turkey', '1f1f9-1f1f7', 100),
    gift('Azerbaijan', '1f1e6-1f1ff', 100),
    gift('Germany', '1f1e9-1f1ea', 100),
    gift('France', '1f1eb-1f1f7', 100),
    gift('Brazil', '1f1e7-1f1f7', 100),
    gift('Japan', '1f1ef-1f1f5', 100),
  ],
  privilege: [
    gift('Ring', '1f48d', 2000, effect('ring.svga', { cpLevelRequired: 3 })),
    gift('Kiss', '1f48b', 2000, effect('kiss.svga', { cpLevelRequired: 5 })),
    gift('Shield', '1f6e1', 2000, effect('shield.svga', { guardLevelRequired: 6 })),
  ],
  customized: [
    gift('Microphone', '1f3a4', 60),
    gift('Guitar', '1f3b8', 120),
    gift('Headphones', '1f3a7', 90),
    gift('Love letter', '1f48c', 40),
  ],
  hot: [
    gift('Rose', '1f339', 10),
    gift('Coffee', '2615', 50),
    gift('Teddy', '1f9f8', 100),
    gift('Cake', '1f382', 200, effect('cake.webp')),
    gift('Confetti', '1f389', 300, effect('confetti.gif')),
    gift('Butterflies', '1f98b', 500, effect('butterflies.svga')),
    gift('Unicorn', '1f984', 1000, effect('unicorn.svga')),
    gift('Galaxy', '1f30c', 3000, effect('galaxy.mp4', { alphaSide: 'none' })),
    gift('Crown', '1f451', 5000, loud('crown.mp4', 'right', { roomNotice: true })),
    gift('Rocket', '1f680', 10_000, loud('rocket.mp4', 'left', { roomNotice: true })),
    gift('Castle', '1f3f0', 20_000, loud('castle.mp4', 'topright', { worldNotice: true })),
    gift('Dragon', '1f409', 50_000, loud('dragon.mp4', 'right', { worldNotice: true, forceGlobalAnimation: true })),
    gift('Heart', '2764', 5),
    gift('Ice cream', '1f366', 20),
    gift('Balloon', '1f388', 15),
    gift('Diamond', '1f48e', 800),
  ],
  event: winterGifts,
}

/**
 * With the tab alone the category is winter: giftsOf('hot') gives the hot gifts, giftsOf('hot',
 * summer._id) an empty list, and so does a tab that does not exist.
 */
export const giftsOf = (tab: string, categoryId = winter._id): readonly SampleGift[] =>
  categoryId === winter._id ? (giftTabs[tab] ?? []) : []

/**
 * The hot gifts are listed twice on purpose of order: a Map keeps a key where it was first put, so
 * it begins with Rose and not with Turkey, and the repeat adds nothing.
 */
export const sampleGifts: ReadonlyMap<string, SampleGift> = new Map(
  [...(giftTabs.hot ?? []), ...Object.values(giftTabs).flat()].map((each) => [each.name, each]),
)

/**
 * The map is keyed by name, so this walks all values on each call.
 */
export const giftById = (id: string): SampleGift | undefined => [...sampleGifts.values()].find(({ _id }) => _id === id)
