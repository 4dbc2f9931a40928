import { bundledAssetUri } from '@/ui/bundledAssetUri'

const badge = (name: string) => `assets/images/cp/cp_type_${name}.webp`

/** How couples of a type are marked. */
const badges: Record<string, string> = {
  bestie: badge('bro'),
  confidant: badge('friend'),
  bfgf: badge('love'),
  couple: badge('love'),
  lover: badge('love'),
}

export const typeBadge = (type: string | null | undefined): string => bundledAssetUri(badges[type ?? ''] ?? badge('cp'))

const tiers: Record<number, string> = { 6: 'gold', 7: 'platinum', 8: 'diamond', 9: 'glory' }

/** The slot of a guardian's plaque; null below the first level. */
export function tierPlaqueSlot(level: number): string | null {
  if (!(level > 0)) return null
  return `tier_plaque_${tiers[level] ?? (level < 6 ? 'silver' : 'supreme')}`
}
