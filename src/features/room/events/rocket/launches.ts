import type { RocketClaim, RocketLaunchNews } from '@protocol/rocket'
import { recordsIn, textIn } from '@/core/records'
import { sampleRewards, toCell } from './rewardCells'
import type { LaunchRoom, LaunchStep, RocketLaunch } from './rocketState'

/** `key`: another one for each launch. */
export function queueLaunch(room: LaunchRoom, news: RocketLaunchNews, key: number): LaunchRoom {
  const launch: RocketLaunch = {
    key,
    launchId: textIn(news, 'launchId') ?? null,
    level: Number(news.level) || 1,
    hostName: textIn(news, 'hostName') ?? null,
    top: recordsIn(news.top).map(({ userId }) => String(userId)),
    mvp: textIn(news.mvp, 'userId') ?? null,
    rewardsEnabled: Boolean(news.rewardsEnabled),
  }
  const isKnown = launch.launchId && room.launches.some((shown) => shown.launch.launchId === launch.launchId)
  return isKnown ? room : { launches: [...room.launches, { launch, step: 'waiting' }] }
}

/** The launch on show goes on, if it still stands where it stood. What comes late changes nothing. */
export function moveLaunch(room: LaunchRoom, key: number, from: LaunchStep['step'], to: LaunchStep): LaunchRoom {
  const [shown, ...waiting] = room.launches
  const isThere = shown?.launch.key === key && shown.step === from
  return isThere ? { launches: [{ launch: shown.launch, ...to }, ...waiting] } : room
}

export const closeLaunch = (room: LaunchRoom, key: number): LaunchRoom => ({
  launches: room.launches.filter(({ launch }) => launch.key !== key),
})

/** `chance`, from 0 to 1, decides on samples. */
export function outcomeOf(claim: RocketClaim, chance: number): LaunchStep {
  const { demo, isMvp, rank, rewards, status } = claim
  const won = status === 'success' ? recordsIn(rewards).map(toCell) : []
  const cells = demo ? sampleRewards(Number(rank) >= 1, chance) : won
  if (cells.length === 0) return { step: 'fail' }
  return { step: 'success', cells, isMvp: Boolean(isMvp), isSample: Boolean(demo) }
}

/** What the server would have said about somebody while rewards are off. */
export const sampleClaim = ({ mvp, top }: RocketLaunch, userId: string): RocketClaim => ({
  demo: true,
  isMvp: userId !== '' && mvp === userId,
  rank: userId !== '' && top.includes(userId) ? 1 : 0,
})
