import type { StoreItem } from '@protocol/mall'

type Theme = [name: string, file: string, coinPrice: number, more?: Partial<StoreItem>]

const forEver = { validityDays: null }
const free = { ...forEver, isFree: true }

/** Room backgrounds, in the order of the shop. Two move: one in the room alone, the other in the shop too. */
export const themes: readonly Theme[] = [
  ['Neon Street', 'neonStreet.webp', 0, free],
  ['Aurora', 'aurora.webp', 0, free],
  ['Deep Sea', 'deepSea.webp', 0, { ...free, animationUrl: '/art/themes/deepSea.mp4' }],
  ['Roof Terrace', 'roofTerrace.webp', 600],
  ['Velvet Theatre', 'theatre.webp', 800],
  ['Cherry Night', 'cherryNight.webp', 400, { validityDays: 7 }],
  ['Bosphorus', 'bosphorus.webp', 900],
  ['Sunset', 'sunset.webp', 1200, forEver],
  ['Galaxy', 'galaxy.webp', 2500],
  ['Winter', 'winter.mp4', 3000, forEver],
]

/** Ayşe had it for a while. */
export const RUN_OUT_THEME = 'Velvet Theatre'
