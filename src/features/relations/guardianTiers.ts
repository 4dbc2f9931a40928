const tiers: Partial<Record<number, TierKey>> = { 6: 'gold', 7: 'platinum', 8: 'diamond', 9: 'glory' }

export type TierKey = 'silver' | 'gold' | 'platinum' | 'diamond' | 'glory' | 'supreme'

/** The tier of a guardian's level. Whoever has none yet gets the colours of the first. */
export function tierKey(level: unknown): TierKey {
  const known = Number(level) || 0
  return tiers[known] ?? (known < 10 ? 'silver' : 'supreme')
}

type Shades = readonly [top: string, bottom: string]

/** Around a guardian's picture. */
export const TIER_RING: Record<TierKey, Shades> = {
  silver: ['#d6e2fe', '#6691ed'],
  gold: ['#f9d483', '#f19934'],
  platinum: ['#ffd0ac', '#ff7f57'],
  diamond: ['#d2efff', '#3cd8ff'],
  glory: ['#f1dcf5', '#ff3e9e'],
  supreme: ['#ff9f83', '#ff161b'],
}

/** Behind the name of a tier: its rim, and what lies within. */
export const TIER_PILL: Record<TierKey, { edge: Shades; fill: Shades }> = {
  silver: { edge: ['#d9e4ff', '#648fed'], fill: ['#95b1f2', '#95b3f3'] },
  gold: { edge: ['#f19934', '#fad889'], fill: ['#fdeaa1', '#f19934'] },
  platinum: { edge: ['#ffd2ae', '#ff7e5a'], fill: ['#ff7e5a', '#ffae5d'] },
  diamond: { edge: ['#d6ebff', '#3ad8ff'], fill: ['#3ed8ff', '#9fecff'] },
  glory: { edge: ['#eee3fb', '#ff3a9c'], fill: ['#ff3e9e', '#d2c3ea'] },
  supreme: { edge: ['#ff9f83', '#fb2a1e'], fill: ['#fb161b', '#ff9f83'] },
}

/** The hole in a guardian's frame, as a part of its width. The highest have more around it. */
const holeOf = (level: unknown): number => (Number(level) >= 9 ? 0.35 : 0.4)

/** How large a guardian's frame is drawn around a picture of this size. */
export const guardianFrameSizeForAvatar = (size: number, level: unknown): number => Math.round(size / holeOf(level))
