import type { Drawing } from '../style'
import { camp } from './camp'
import { castle } from './castle'
import { lodge } from './lodge'
import { manor } from './manor'
import { palace } from './palace'

/** Where a family lives, from its first grade to its last. */
export const drawings: Drawing[] = [camp, lodge, manor, castle, palace].map((scene, i) => ({
  path: `assets/images/family/bg_profile_family_${i + 1}.webp`,
  width: 1080,
  scene,
}))
