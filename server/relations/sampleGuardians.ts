/*
 * Fills the sample world with guardians, confidants and one token that waits for an answer.
 * Records come from `pairOf`, so pairs that are already stored keep what they have and gain
 * guards. `db.crowd` must be filled before, because Emre's guardians are taken from it.
 */
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { type Guard, valueOfTier } from './guards'
import { pairOf } from './pairs'

const DAY_MS = 86_400_000
const OF_EMRE = 44
const TYPES = 11

/** Ayşe's: every tier, two relations with Zeynep, somebody who hides, and one past its deadline. */
const ofAyse: [name: string, type: number, value: number, daysLeft: number][] = [
  ['zeynep', 5, 120_000, 25],
  ['zeynep', 6, 650, 3],
  ['emre', 3, 54_000, 12],
  ['burak', 10, 21_300, 6],
  ['deniz', 7, 9100, 29],
  ['elif', 6, 5400, -0.1],
  ['leyla', 3, 300, 2],
]

const guard = (type: number, value: number, daysLeft: number, now: number): Guard => ({
  type,
  value,
  since: now - 30 * DAY_MS,
  endsAt: now + daysLeft * DAY_MS,
})

/** Everybody of `others` watches over somebody, in all tiers. */
export const guardiansFor = (db: Pick<Db, 'pairs'>, userId: string, others: readonly string[], now: number) =>
  others.map((id, place) => {
    const pair = pairOf(db, userId, id)
    // Place 13 gets type 3, a value of 1000 + 13 in tier 4, and 14 days. Adding the place keeps
    // the values apart, and below 200 it never lifts one into the next tier.
    const made = guard(1 + (place % TYPES), valueOfTier(1 + (place % 10)) + place, 1 + (place % 30), now)
    pair.guards.set(made.type, made)
    return { pair, guard: made }
  })

export function sampleGuardians(db: Pick<Db, 'crowd' | 'pairs'>, now: number): void {
  const between = (one: string, other: string) => pairOf(db, idOf(one), idOf(other))
  for (const [name, type, value, daysLeft] of ofAyse) {
    between('ayse', name).guards.set(type, guard(type, value, daysLeft, now))
  }
  between('ayse', 'zeynep').areConfidants = true
  // Mert has asked, so the answer is up to Ayşe.
  between('ayse', 'mert').tokens.set(3, { relateType: 3, price: 100, days: 7, from: idOf('mert') })
  const confidants = between('elif', 'mert')
  // Tier 7 begins at 8000.
  confidants.guards.set(5, guard(5, valueOfTier(7), 20, now))
  confidants.areConfidants = true
  // Ayşe is one more.
  guardiansFor(db, idOf('emre'), [...db.crowd.keys()].slice(0, OF_EMRE), now)
}
