import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { tierKey } from './guardianTiers'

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

/** How paid upgrades are marked. */
const saleBadges: Record<string, string> = {
  brother: badge('bro'),
  sister: badge('sister'),
  bestfriend: badge('friend'),
  truelove: badge('love'),
}

export const cpSaleArt = (saleType: string | null | undefined): string =>
  bundledAssetUri(saleBadges[saleType ?? ''] ?? badge('cp'))

/** The slot of a guardian's plaque; null below the first level. */
export const tierPlaqueSlot = (level: number): string | null => (level > 0 ? `tier_plaque_${tierKey(level)}` : null)

/** Around the picture of a guardian. Its hole is for `guardianFrameSizeForAvatar`. */
export const guardianFrame = (level: unknown): string =>
  bundledAssetUri(`assets/images/cp/ic_guardian_profile_frame_${tierKey(level)}.webp`)
