import type { LevelReward } from '@protocol/levels'
import { isRecord, textIn } from '@/core/records'

export type RewardPicture = { name: string; imageUrl: string }

const listIn = (value: unknown, ...names: string[]): unknown[] => {
  const found = isRecord(value) ? names.map((name) => value[name]).find((item) => item != null) : undefined
  return Array.isArray(found) ? found : []
}

/** Those of a level that is reached and that have a picture. */
export function rewardsAt(answer: unknown, level: number): RewardPicture[] {
  return listIn(answer, 'rewards', 'rewardLevels', 'levelRewards')
    .filter((entry) => isRecord(entry) && Boolean(entry.isUnlocked ?? entry.unlocked))
    .flatMap((entry) => listIn(entry, 'items', 'rewards'))
    .filter((item): item is LevelReward => isRecord(item) && levelOf(item) === level)
    .map((item) => ({
      name: textIn(item, 'name') ?? textIn(item, 'title') ?? '',
      imageUrl: textIn(item, 'imageUrl') ?? textIn(item, 'previewUrl') ?? textIn(item, 'iconUrl') ?? '',
    }))
    .filter(({ imageUrl }) => imageUrl)
}

const levelOf = (item: Record<string, unknown>): number =>
  Number(item.level ?? item.unlockLevel ?? item.levelRequired ?? item.requiredLevel)
