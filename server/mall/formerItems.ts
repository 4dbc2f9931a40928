import type { StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'

/** Whether the staff may still give it away. */
type FormerItem = StoreItem & { isActive: boolean }

declare module '../core/db' {
  interface Db {
    /** What the shop no longer sells. */
    formerItems: FormerItem[]
  }
}

/** With what it sells now. */
const ALL = 220
const kinds = ['frame', 'car', 'bubble']
const seasons = ['Winter', 'Autumn', 'Summer', 'Spring']
const years = [2025, 2024, 2023, 2022]
const LAST_GIVEN = 2023

/** A new edition of everything that can be worn came with each season. */
export function sampleFormerItems({ storeItems }: Pick<Db, 'storeItems'>): FormerItem[] {
  const things = storeItems.filter(({ type, isFree }) => kinds.includes(type) && !isFree)
  const editions = years.flatMap((year) => seasons.map((season) => ({ year, edition: `${season} ${year}` })))
  return editions
    .flatMap(({ year, edition }) =>
      things.map((thing) => {
        const name = `${thing.name} · ${edition}`
        return { ...thing, _id: idOf(`${thing.type} ${name}`), name, isActive: year >= LAST_GIVEN }
      }),
    )
    .slice(0, ALL - storeItems.length)
}
