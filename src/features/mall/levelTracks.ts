import type { LevelTrack } from '@protocol/levels'
import { isRecord } from '@/core/records'

/** How far the signed-in user has come on one track. */
export type LevelProgress = {
  key: LevelTrack
  /** 0: none yet. */
  currentLevel: number
  expInThisLevel: number
  /** At least 1, so that a share of it can always be worked out. */
  expNeededForLevel: number
  expNeededForNext: number
  progressPercent: number
  colorIdUnlocked: number[]
}

/** Where services of different ages put each track. */
const places: Record<LevelTrack, readonly string[]> = {
  wealth: ['lifetimeWealth', 'wealth', 'wealthTrack'],
  annualWealth: ['annualWealth', 'annual'],
  charming: ['charming', 'charmingTrack'],
}

/** Always all three: whoever has no track yet is at its beginning. */
export function readTracks(answer: unknown): Record<LevelTrack, LevelProgress> {
  const read = (key: LevelTrack) =>
    readTrack(key, firstOf(answer, places[key]) ?? firstOf(firstOf(answer, ['tracks']), [key]))
  return { wealth: read('wealth'), annualWealth: read('annualWealth'), charming: read('charming') }
}

function readTrack(key: LevelTrack, track: unknown): LevelProgress {
  const numberIn = (...names: string[]) => toNumber(firstOf(track, names))
  const unlocked = firstOf(track, ['colorIdUnlocked', 'colorIdsUnlocked', 'unlockedColorIds'])

  const expInThisLevel = numberIn('expInThisLevel', 'currentExp', 'expProgress')
  const expNeededForNext = Math.max(0, numberIn('expNeededForNext', 'remainingExp', 'nextLevelRemainingExp'))
  const expNeededForLevel = numberIn('expNeededForLevel')
  return {
    key,
    currentLevel: numberIn('level', 'currentLevel', 'levelNo'),
    expInThisLevel,
    expNeededForLevel: Math.max(1, expNeededForLevel > 0 ? expNeededForLevel : expInThisLevel + expNeededForNext),
    expNeededForNext,
    progressPercent: numberIn('progressPercent', 'progress'),
    colorIdUnlocked: Array.isArray(unlocked) ? unlocked.map(toNumber).filter((id) => id > 0) : [],
  }
}

/** Under the first name that holds anything, even if it is no number. */
const firstOf = (record: unknown, names: readonly string[]): unknown =>
  isRecord(record) ? names.map((name) => record[name]).find((value) => value != null) : undefined

const toNumber = (value: unknown): number => {
  const number = Number(value ?? 0)
  return Number.isFinite(number) ? number : 0
}
