import { camp } from './family/camp'
import { castle } from './family/castle'
import { lodge } from './family/lodge'
import { manor } from './family/manor'
import { palace } from './family/palace'
import type { Drawing } from './style'

/** Where a family lives, from its first grade to its last. */
export const drawings: Drawing[] = [camp, lodge, manor, castle, palace].map((scene, i) => ({
  path: `assets/images/family/bg_profile_family_${i + 1}.webp`,
  width: 1080,
  scene,
}))
