import type { GuardianLevel } from '@protocol/guardians'

/** How far a guardian's value has come within its tier. `nextVal`: null on the highest. */
export function levelProgress(value: number, level: number, levels: readonly GuardianLevel[] | null | undefined) {
  const sorted = [...(levels ?? [])].sort((one, other) => one.val - other.val)
  const curVal = sorted.findLast((each) => each.level <= level)?.val ?? 0
  const next = sorted.find((each) => each.level === level + 1)
  if (!next) return { nextVal: null, curVal, ratio: 1 }
  const ratio = (value - curVal) / Math.max(1, next.val - curVal)
  return { nextVal: next.val, curVal, ratio: Math.min(1, Math.max(0, ratio)) }
}
