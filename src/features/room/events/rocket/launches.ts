/*
 * Holds the rules for the queue of launches as pure functions that take a room and return one.
 * News is queued as waiting, waiting launches can be gathered into one entry, and the first entry
 * then moves from step to step until it is closed. When nothing changes, the room that came in
 * goes back itself, so callers can tell by identity. Claims are turned into the final step,
 * success or fail, and several of them can be summed up.
 */
import type { RocketClaim, RocketLaunchNews } from '@protocol/rocket'
import { recordsIn, textIn } from '@/core/records'
import { sampleRewards, toCell } from './rewardCells'
import type { LaunchRoom, LaunchStep, RocketLaunch, ShownLaunch } from './rocketState'

/** `key`: another one for each launch. */
export function queueLaunch(room: LaunchRoom, news: RocketLaunchNews, key: number): LaunchRoom {
  // A level that is missing, 0 or not a number becomes 1. The user ids in top become strings,
  // since sampleClaim compares them strictly.
  const launch: RocketLaunch = {
    key,
    launchId: textIn(news, 'launchId') ?? null,
    level: Number(news.level) || 1,
    hostName: textIn(news, 'hostName') ?? null,
    top: recordsIn(news.top).map(({ userId }) => String(userId)),
    mvp: textIn(news.mvp, 'userId') ?? null,
    rewardsEnabled: Boolean(news.rewardsEnabled),
  }
  // Looks into gathered launches, too. One without an id never counts as known, so two of those
  // are both queued.
  const isKnown = launch.launchId && room.launches.flatMap(launchesOf).some((old) => old.launchId === launch.launchId)
  return isKnown ? room : { launches: [...room.launches, { launch, step: 'waiting' }] }
}

export const launchesOf = ({ launch, others = [] }: ShownLaunch): RocketLaunch[] => [launch, ...others]

/** All that wait become one: the highest is on show. */
export function gatherLaunches(room: LaunchRoom): LaunchRoom {
  // flatMap makes a new array, so sorting leaves the room as it was. Launches of the same level
  // keep their order.
  const all = room.launches.flatMap(launchesOf).sort((a, b) => b.level - a.level)
  const [launch, ...others] = all
  // Once the first has begun its film or claim, merging would swap the launch under it, so later
  // ones stay separate.
  const isWaiting = room.launches.every(({ step }) => step === 'waiting')
  return launch && others.length > 0 && isWaiting ? { launches: [{ launch, others, step: 'waiting' }] } : room
}

/** The launch on show goes on, if it still stands where it stood. What comes late changes nothing. */
export function moveLaunch(room: LaunchRoom, key: number, from: LaunchStep['step'], to: LaunchStep): LaunchRoom {
  const [shown, ...waiting] = room.launches
  const isThere = shown?.launch.key === key && shown.step === from
  if (!isThere) return room
  const { launch, others } = shown
  // Built from launch and others rather than from the old entry, so that fields of the last step,
  // such as its film, do not linger.
  return { launches: [{ launch, others, ...to }, ...waiting] }
}

export const closeLaunch = (room: LaunchRoom, key: number): LaunchRoom => ({
  launches: room.launches.filter(({ launch }) => launch.key !== key),
})

/** What several launches have brought, on one card. */
export function sumOf(outcomes: readonly LaunchStep[]): LaunchStep {
  // The place among the won ones goes into the cell keys. Two claims that each bring 'c0' give '0
  // c0' and '1 c0', which keeps the keys on the card distinct.
  const won = outcomes.filter((outcome) => outcome.step === 'success')
  if (won.length === 0) return { step: 'fail' }
  return {
    step: 'success',
    cells: won.flatMap(({ cells }, i) => cells.map((cell) => ({ ...cell, key: `${i} ${cell.key}` }))),
    isMvp: won.some(({ isMvp }) => isMvp),
    isSample: won.some(({ isSample }) => isSample),
  }
}

/** `chance`, from 0 to 1, decides on samples. */
export function outcomeOf(claim: RocketClaim, chance: number): LaunchStep {
  const { demo, isMvp, rank, rewards, status } = claim
  const won = status === 'success' ? recordsIn(rewards).map(toCell) : []
  // A demo claim ignores status and rewards. A rank from 1 on gets the fixed sample; 0, a missing
  // or an unreadable rank leaves it to chance.
  const cells = demo ? sampleRewards(Number(rank) >= 1, chance) : won
  // A success without cells would be an empty card, so it counts as a failure.
  if (cells.length === 0) return { step: 'fail' }
  return { step: 'success', cells, isMvp: Boolean(isMvp), isSample: Boolean(demo) }
}

/** What the server would have said about somebody while rewards are off. */
export const sampleClaim = ({ mvp, top }: Pick<RocketLaunch, 'mvp' | 'top'>, userId: string): RocketClaim => ({
  demo: true,
  isMvp: userId !== '' && mvp === userId,
  rank: userId !== '' && top.includes(userId) ? 1 : 0,
})
