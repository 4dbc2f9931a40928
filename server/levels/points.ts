import type { SessionUser } from '@protocol/auth'
import type { LevelState, LevelTrack } from '@protocol/levels'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { grantRewards } from './rewards'

export type Points = Record<LevelTrack, number>

declare module '../core/db' {
  interface Db {
    /** What people have earned on each track, from their first level on. Who has earned nothing yet isn't in here. */
    points: Map<string, Points>
  }
}

const COLOR_IDS = 7
const FIRST_STEP = 1000

/** Each level takes 1,000 points more than the one before it. */
export const pointsFor = (level: number): number => (FIRST_STEP * level * (level + 1)) / 2

export const levelAt = (points: number): number => Math.floor((Math.sqrt(1 + (8 * points) / FIRST_STEP) - 1) / 2)

/** In this order they are news: of several that rise at once, people hear of the first. */
const keys: [track: LevelTrack, i18nKey: string][] = [
  ['wealth', 'levelUpLifetimeWealth'],
  ['charming', 'levelUpCharming'],
  ['annualWealth', 'levelUpAnnualWealth'],
]

/** People begin with what their levels need. */
export function firstPoints({ levelInfo = {} }: SessionUser): Points {
  const { wealthLevel = 0, charmingLevel = 0 } = levelInfo
  return {
    wealth: pointsFor(wealthLevel),
    annualWealth: pointsFor(Math.floor(wealthLevel / 2)),
    charming: pointsFor(charmingLevel),
  }
}

export const pointsOf = ({ points }: Db, user: SessionUser): Points => points.get(user._id) ?? firstPoints(user)

/** Adds points. New levels bring their rewards, and one notice for all of them. */
export function earn(service: Service, user: SessionUser, earned: Partial<Points>): void {
  const { db } = service
  const before = pointsOf(db, user)
  const now = { ...before }
  for (const [track] of keys) now[track] += earned[track] ?? 0
  db.points.set(user._id, now)
  user.levelInfo = { ...user.levelInfo, wealthLevel: levelAt(now.wealth), charmingLevel: levelAt(now.charming) }

  const raised = keys.filter(([track]) => levelAt(now[track]) > levelAt(before[track]))
  for (const [track] of raised) grantRewards(service, user._id, track, levelAt(before[track]), levelAt(now[track]))
  const [news] = raised
  if (!news) return
  const [track, i18nKey] = news
  const level = levelAt(now[track])
  notify(service, user._id, { type: 'level_up', i18nKey, i18nParams: { level }, data: { level } })
}

/**
 * Sets levels outright, each with the points it begins with. Higher ones are news like any other.
 * True when somebody has lost points, of which nothing tells.
 */
export function setLevels(service: Service, user: SessionUser, levels: Partial<Points>): boolean {
  const now = pointsOf(service.db, user)
  const missing = Object.entries(levels).map(
    ([track, level]) => [track, pointsFor(level) - now[track as LevelTrack]] as const,
  )
  earn(service, user, Object.fromEntries(missing))
  return missing.some(([, points]) => points < 0)
}

export function stateAt(points: number): LevelState {
  const level = levelAt(points)
  const expInThisLevel = points - pointsFor(level)
  const expNeededForLevel = pointsFor(level + 1) - pointsFor(level)
  return {
    level,
    expInThisLevel,
    expNeededForLevel,
    expNeededForNext: expNeededForLevel - expInThisLevel,
    progressPercent: Math.floor((100 * expInThisLevel) / expNeededForLevel),
    colorIdUnlocked: Array.from({ length: Math.min(level, COLOR_IDS) }, (_, i) => i + 1),
  }
}
