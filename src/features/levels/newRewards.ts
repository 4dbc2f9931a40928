import type { LevelTrack } from '@protocol/levels'
import type { RewardCategory } from './levelRecords'
import { getLevelRewards } from './levelsApi'

export type RewardPicture = { name: string; imageUrl: string; type: RewardCategory }

/** Congratulations don't wait longer for their pictures. */
const PATIENCE_MS = 3000

/** Pictures of what this level has just brought, of wealth and charm alike: news of a level don't say which it is. */
export async function newRewards(level: number): Promise<RewardPicture[]> {
  const found = await Promise.all([rewardsAt('wealth', level), rewardsAt('charming', level)])
  return found.flat()
}

async function rewardsAt(track: LevelTrack, level: number): Promise<RewardPicture[]> {
  const rewards = await getLevelRewards(track, { timeoutMs: PATIENCE_MS }).catch(() => null)
  return Object.values(rewards ?? {})
    .flat()
    .filter(({ isUnlocked, unlockLevel }) => isUnlocked && unlockLevel === level)
    .flatMap(({ title, imageUrl, itemType: type }) => (imageUrl ? { name: title, imageUrl, type } : []))
}
