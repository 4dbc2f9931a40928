import type { SessionUser } from '@protocol/auth'
import type { LevelTrack } from '@protocol/levels'
import { i18n } from '@/i18n/i18n'
import { rewardTitle } from './levelLook'
import type { RewardCategory } from './levelRecords'
import { getLevelRewards } from './levelsApi'

export type RewardPicture = { name: string; imageUrl: string; type: RewardCategory }

/** Congratulations don't wait longer for their pictures. */
const PATIENCE_MS = 3000

/** Pictures of all that has come since these levels. A large gift may lift somebody by several at once. */
export async function newRewards({ wealthLevel = 0, charmingLevel = 0 }: Levels = {}): Promise<RewardPicture[]> {
  const found = await Promise.all([rewardsAbove('wealth', wealthLevel), rewardsAbove('charming', charmingLevel)])
  return found.flat()
}

type Levels = SessionUser['levelInfo']

async function rewardsAbove(track: LevelTrack, level: number): Promise<RewardPicture[]> {
  const rewards = await getLevelRewards(track, { timeoutMs: PATIENCE_MS }).catch(() => null)
  return Object.values(rewards ?? {})
    .flat()
    .filter(({ isUnlocked, unlockLevel }) => isUnlocked && unlockLevel > level)
    .flatMap((reward) => {
      const { imageUrl, itemType: type } = reward
      return imageUrl ? { name: rewardTitle(i18n.bind('screens'), reward), imageUrl, type } : []
    })
}
