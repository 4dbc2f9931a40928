import { COLOR_ID_SWATCHES } from '@/features/people/colorIds'
import type { Translate } from '@/i18n/textTypes'
import type { MaterialIconName } from '@/ui/MaterialIcon'
import type { LevelProgress, LevelRewardItem, RewardCategory } from './levelRecords'

type Words = Translate<'screens'>

/** How much of a level lies behind somebody, from 0 to 1. The server's own percentage goes first. */
export function shareDone(progress: LevelProgress): number {
  const { progressPercent, expInThisLevel, expNeededForLevel } = progress
  const share = progressPercent > 0 ? progressPercent / 100 : expInThisLevel / expNeededForLevel
  return Math.min(1, Math.max(0, share))
}

/** Colours for one's ID come with every track alike, whatever the server lists. */
export const colorIdRewards = (t: Words, level: number): LevelRewardItem[] =>
  COLOR_ID_SWATCHES.map(({ unlockLevel }, i) => ({
    id: `colorId_${i}`,
    itemType: 'colorId',
    title: `${t('userLevel.categoryColorIdTitle')} ${i + 1}`,
    imageUrl: null,
    animationUrl: null,
    unlockLevel,
    durationDays: null,
    isUnlocked: level >= unlockLevel,
    isClaimed: false,
    inventoryItemId: null,
  }))

const unnamed = {
  car: 'userLevel.unnamed.car',
  frame: 'userLevel.unnamed.frame',
  colorId: 'userLevel.categoryColorIdTitle',
} as const satisfies Record<RewardCategory, string>

export const rewardTitle = (t: Words, { title, itemType }: LevelRewardItem): string => title || t(unnamed[itemType])

/** The service names ways to earn points in English: "Gift VIP" is `userLevel.methodGiftVip`. */
export function methodTitle(t: Words, title: string): string {
  const name = title.replace(/(\S)(\S*)\s*/g, (_, first, rest) => first.toUpperCase() + rest.toLowerCase())
  return t.named(`userLevel.method${name}`, title, 'en')
}

/** So does it with "1 coin = 1 EXP". */
export function methodRate(t: Words, rate: string): string {
  const [, amount, unit, points] = /^(\d+) (coin|diamond) = (\d+) exp$/i.exec(rate) ?? []
  return t.named(`userLevel.rate.${unit?.toLowerCase()}`, rate, 'en', { amount, points })
}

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
