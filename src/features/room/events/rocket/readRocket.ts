import type { RocketLevel, RocketReward, RocketState } from '@protocol/rocket'
import { isRecord, recordsIn } from '@/core/records'

/** No rocket has more. A wrong number would fill the panel with tabs. */
const MOST_LEVELS = 100

/** What is drawn all the time is checked once. */
export function readRocket(state: RocketState): RocketState {
  const { level, maxLevel, cur, max } = state
  return {
    ...state,
    level: Math.max(1, Math.floor(Number(level)) || 1),
    maxLevel: Math.min(MOST_LEVELS, Math.max(1, Math.floor(Number(maxLevel ?? 10)) || 1)),
    cur: Number(cur) || 0,
    max: Number(max) || 0,
  }
}

export type LevelView = {
  /** Null until it is known. */
  rewards: { mvp: RocketReward[]; top: RocketReward[]; luck: RocketReward[] } | null
  isLaunched: boolean
  launchedAt?: string
  count: number
  target: number
  /** From 0 to 1. */
  fill: number
}

/** One level, as the panel shows it. `details` are there once they have been loaded. */
export function viewLevel(
  rocket: RocketState,
  details: Pick<RocketState, 'levels' | 'launched'> | null | undefined,
  level: number,
): LevelView {
  const entry = recordAt(details?.levels, level - 1)
  const isCurrent = level === rocket.level
  const isLaunched = Boolean(rocket.completed) || level < rocket.level
  const launch = isLaunched
    ? latestOf(recordsIn(details?.launched).filter((each) => Number(each.level) === level))
    : undefined
  const target = Number(launch?.coins ?? entry?.coins ?? (isCurrent ? rocket.max : 0)) || 0
  const count = isLaunched ? target : isCurrent ? rocket.cur : 0
  return {
    rewards: entry
      ? { mvp: recordsIn(entry.mvpBonus), top: recordsIn(entry.top3), luck: recordsIn(entry.randomPool) }
      : null,
    isLaunched,
    launchedAt: launch?.at,
    count,
    target,
    fill: target > 0 ? Math.min(1, count / target) : 0,
  }
}

const recordAt = (levels: readonly RocketLevel[] | null | undefined, place: number): RocketLevel | undefined => {
  const level: RocketLevel | undefined = Array.isArray(levels) ? levels[place] : undefined
  return isRecord(level) ? level : undefined
}

const latestOf = <Launch extends { at: string }>(launches: Launch[]): Launch | undefined =>
  launches.reduce<Launch | undefined>(
    (latest, launch) => (latest && Date.parse(latest.at) >= Date.parse(launch.at) ? latest : launch),
    undefined,
  )
