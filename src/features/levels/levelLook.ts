import { COLOR_ID_SWATCHES } from '@/features/people/colorIds'
import type { MaterialIconName } from '@/ui/MaterialIcon'
import type { LevelProgress, LevelRewardItem } from './levelRecords'

/** How much of a level lies behind somebody, from 0 to 1. The server's own percentage goes first. */
export function shareDone(progress: LevelProgress): number {
  const { progressPercent, expInThisLevel, expNeededForLevel } = progress
  const share = progressPercent > 0 ? progressPercent / 100 : expInThisLevel / expNeededForLevel
  return Math.min(1, Math.max(0, share))
}

/** Colours for one's ID come with every track alike, whatever the server lists. */
export const colorIdRewards = (level: number): LevelRewardItem[] =>
  COLOR_ID_SWATCHES.map(({ unlockLevel }, i) => ({
    id: `colorId_${i}`,
    itemType: 'colorId',
    title: `Color ID ${i + 1}`,
    subtitle: `Unlock LV ${unlockLevel}`,
    imageUrl: null,
    animationUrl: null,
    unlockLevel,
    durationDays: null,
    isUnlocked: level >= unlockLevel,
    isClaimed: false,
    inventoryItemId: null,
  }))

/** In this order: a VIP level that is given away is still a VIP level. */
const signs: readonly (readonly [word: string, sign: MaterialIconName | 'vip'])[] = [
  ['vip', 'vip'],
  ['gift', 'gift'],
  ['car', 'car-sports'],
  ['frame', 'image-frame'],
  ['theme', 'palette'],
]

/** The sign for a way to earn points, by what its English title speaks of. */
export const signOf = (title: string): MaterialIconName | 'vip' | undefined =>
  signs.find(([word]) => title.toLowerCase().includes(word))?.[1]
