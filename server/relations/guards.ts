import type { GuardianConfig, GuardianToken } from '@protocol/guardians'
import type { PairRecord } from './pairs'

/** One of two people watches over the other, for as long as it is paid. */
export type Guard = { type: number; value: number; since: number; endsAt: number }

/** Paid for, but the other one hasn't said yes. */
export type WaitingToken = GuardianToken & { from: string }

/** From which value on each tier is reached. */
const tiers = [0, 200, 500, 1000, 2000, 5000, 8000, 20_000, 50_000, 100_000]

export const tierOf = ({ value }: Guard): number => tiers.findLastIndex((min) => value >= min) + 1
export const valueOfTier = (tier: number): number => tiers[Math.min(tier, tiers.length) - 1] ?? 0

/** What it costs to end a relation. */
export const END_PRICE = 200

/** Apps name a token by its place. New ones come last, for somebody may be about to buy. */
export const guardianTokens: readonly GuardianToken[] = [
  { relateType: 3, price: 100, days: 7 },
  { relateType: 3, price: 400, days: 30 },
  { relateType: 5, price: 200, days: 7 },
  { relateType: 6, price: 150, days: 7 },
  { relateType: 3, price: 5000, days: 7 },
]

/** Relations and tiers go by the names that apps have for them. */
export const guardianConfig: GuardianConfig = {
  levels: tiers.map((val, place) => ({ level: place + 1, val })),
  gifts: [...guardianTokens],
  brokenCost: [END_PRICE],
}

/** Of all relations of two people the one they show, else the most valuable. */
export const foremost = ({ guards, shownGuard }: PairRecord): Guard | undefined =>
  guards.get(shownGuard ?? 0) ?? [...guards.values()].sort((one, other) => other.value - one.value)[0]

/** Confidants end with the last relation of the two. */
export function removeGuard(pair: PairRecord, type: number): void {
  pair.guards.delete(type)
  if (pair.shownGuard === type) pair.shownGuard = undefined
  if (pair.guards.size > 0) return
  pair.areConfidants = false
  pair.confidantAskedBy = undefined
}
