import type { StoreItem } from '@protocol/mall'

type Theme = [name: string, file: string, coinPrice: number, more?: Partial<StoreItem>]

const forEver = { validityDays: null }
const free = { ...forEver, isFree: true }
const moving = (file: string) => ({ animationUrl: `/art/themes/${file}.mp4` })

/** Room backgrounds, in the order of the shop. */
export const themes: readonly Theme[] = [
  ['Neon Street', 'neonStreet', 0, free],
  ['Aurora', 'aurora', 0, free],
  ['Deep Sea', 'deepSea', 0, { ...free, ...moving('deepSea') }],
  ['Roof Terrace', 'roofTerrace', 600],
  ['Velvet Theatre', 'theatre', 800],
  ['Cherry Night', 'cherryNight', 400, { validityDays: 7 }],
  ['Bosphorus', 'bosphorus', 900],
  ['Sunset', 'sunset', 1200, forEver],
  ['Galaxy', 'galaxy', 2500],
  ['Winter', 'winter', 3000, { ...forEver, ...moving('winter') }],
]

/** Ayşe had it for a while. */
export const RUN_OUT_THEME = 'Velvet Theatre'
