/*
 * Fills the inventory that people start with. Each person gets a wardrobe, by name or, in the
 * crowd, by wealth level; its names become owned copies, and what is worn is also written onto the
 * user object. Shop items, people, crowd and VIP ends are read from the db, so they must be there
 * first.
 */
import type { SessionUser } from '@protocol/auth'
import type { StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { shortName } from '../core/shortName'
import { idOf } from '../people/samplePeople'
import { endAfter } from './grant'
import { lookIn, type Owned } from './holdings'
import { RUN_OUT_THEME } from './sampleThemes'
import { vehicles } from './vehicles'
import { assetsOf } from './vip/vip'
import { worn } from './wear'

/** By their names in the shop. */
type Wardrobe = { worn: readonly string[]; spare?: readonly string[] }

const wardrobes: Record<string, Wardrobe> = {
  // She walks: who tries the app as her is to see the room at once.
  ayse: { worn: ['Neon Ring'], spare: Object.keys(vehicles) },
  can: { worn: ['Golden Laurel', 'Sports car'], spare: ['Golden Laurel'] },
  emre: { worn: ['Halo', 'White horse', 'Neon', 'Legend for Good'] },
  zeynep: { worn: ['Comet', 'Saucer', 'Gold'] },
  leyla: { worn: ['Comet', 'Convertible', 'Neon Waves'] },
  arda: { worn: ['Flower'] },
}

/** What simulated people have, by tens of their wealth level. */
const byWealth = [
  [],
  ['Neon Ring'],
  ['Neon Ring', 'Bicycle'],
  ['Golden Laurel', 'Cherry Blossom'],
  ['Golden Laurel', 'Neon scooter', 'Neon'],
  ['Comet', 'Convertible', 'Flower'],
  ['Comet', 'Sports car', 'Neon', 'Neon Waves'],
  ['Halo', 'White horse', 'Gold', 'Neon Waves'],
  ['Phoenix', 'Saucer', 'Gold', 'Lightning', 'Legend'],
]

/**
 * Wealth level 47 takes row 4; from 80 upward the last row, 8, serves for all. Without a level it
 * is row 0, which is empty.
 */
function wardrobeFor({ levelInfo, vip }: SessionUser): Wardrobe {
  const things = byWealth[Math.min(Math.floor((levelInfo?.wealthLevel ?? 0) / 10), byWealth.length - 1)] ?? []
  // Those with a VIP level show that.
  return vip?.level ? { worn: [], spare: things } : { worn: things }
}

/** Everybody owns what they wear, for good; what a VIP level brings ends with it. */
export function sampleInventory(db: Db, now: number): Db['inventory'] {
  // Keyed by name across all types, so a name used in a wardrobe must be unique in the whole shop,
  // or the later item wins.
  const things = new Map(db.storeItems.map((thing) => [thing.name, thing]))
  const inventory = new Map<string, Owned[]>()
  for (const user of db.people.values()) {
    const wardrobe = db.crowd.has(user._id) ? wardrobeFor(user) : (wardrobes[shortName(user)] ?? { worn: [] })
    const copies = copiesFor(user, wardrobe, things, db.vipEnds.get(user._id))
    inventory.set(user._id, copies)
    // A type without an entry in `worn` yields undefined, which Object.assign ignores.
    for (const copy of copies) if (copy.isEquipped) Object.assign(user, worn[copy.type]?.(lookIn(copy)))
  }
  // Added after the loop and without isEquipped, so it never reaches the user object.
  const theme = things.get(RUN_OUT_THEME)
  if (theme) {
    const past = { _id: idOf('past theme'), type: theme.type, storeItem: theme, expiresAt: endAfter(now, -1) }
    inventory.get(idOf('ayse'))?.push(past)
  }
  return inventory
}

function copiesFor(
  { _id: userId, vip }: SessionUser,
  { worn: shown, spare = [] }: Wardrobe,
  things: ReadonlyMap<string | undefined, StoreItem>,
  vipEnd: string | undefined,
): Owned[] {
  // Spare things come first, so the place tells what is worn: Can has one spare, so place 0 is put
  // away while 1 and 2 are on. The place is also part of the id, which keeps his two Golden
  // Laurels apart. Names that the shop does not have are left out.
  const copies = [...spare, ...shown].flatMap((name, place): Owned | [] => {
    const storeItem = things.get(name)
    const details = { isEquipped: place >= spare.length, expiresAt: null }
    return storeItem ? { _id: idOf(`${userId} ${name} ${place}`), type: storeItem.type, storeItem, ...details } : []
  })
  // Looks at the shop copies only: a VIP asset is worn just where none of them of its type is.
  const isFree = (wanted: string) => !copies.some(({ type, isEquipped }) => type === wanted && isEquipped)
  const assets = assetsOf(vip?.level ?? 0).flatMap(([type, vipAsset]): Owned | [] =>
    vipAsset ? { _id: idOf(`${userId} VIP ${type}`), type, vipAsset, isEquipped: isFree(type), expiresAt: vipEnd } : [],
  )
  return [...copies, ...assets]
}
