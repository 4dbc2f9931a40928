import type { FamilyProgress, FamilyTask } from '@protocol/family'
import { numberOf } from '@/core/records'

const shareOf = (part: number, whole: number): number => Math.min(1, Math.max(0, part / whole))

/** How much of the way to the next grade is done, from 0 to 1. */
export function gradeShare({ curScores, nextLevelUpScores, isMax }: FamilyProgress): number {
  const next = numberOf(nextLevelUpScores)
  return next === 0 ? Number(isMax === true) : shareOf(numberOf(curScores), next)
}

/** How much of a task is done, from 0 to 1. */
export const taskShare = ({ current, target }: FamilyTask): number => shareOf(numberOf(current), numberOf(target) || 1)
