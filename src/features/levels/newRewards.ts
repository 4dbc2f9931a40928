import { call } from '@/core/call'
import { type RewardPicture, rewardsAt } from './rewardsAt'

/** Congratulations don't wait longer for their pictures. */
const PATIENCE_MS = 3000

/** Pictures of what this level has just brought, of wealth and charm alike: news of a level don't say which it is. */
export async function newRewards(level: number): Promise<RewardPicture[]> {
  const ask = (track: 'wealth' | 'charming') =>
    call('GET /level/rewards', { track }, undefined, { timeoutMs: PATIENCE_MS }).catch(() => null)
  const answers = await Promise.all([ask('wealth'), ask('charming')])
  return answers.flatMap((answer) => rewardsAt(answer, level))
}
