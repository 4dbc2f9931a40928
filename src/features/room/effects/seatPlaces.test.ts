/*
 * Seats people in a room of eight, finds neighbours who belong together and checks what is drawn
 * between them, with and without the effect. Each case takes its rows from `computeSeatLayout`,
 * its pairs from `pairsInRow` and their looks from `pairLook`, all against the same tables. An
 * empty list means that no pair was found, while a list with null holds a pair that gets nothing
 * drawn.
 */
import { expect, test } from 'vitest'
import { computeSeatLayout } from '@/features/visit/people/computeSeatLayout'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { toPairTables } from '../state/seatPairs'
import { pairLook, pairsInRow } from './seatPlaces'

const tables = toPairTables({
  pairs: [
    { a: 'ayse', b: 'can', level: 3, type: 'couple' },
    { a: 'can', b: 'mert', level: 3, type: 'couple', boundA: true },
    { a: 'deniz', b: 'elif', level: 3, type: 'couple', boundA: true, hidden: true },
  ],
  guardians: [
    { a: 'ayse', b: 'can', relateLevel: 7, relateType: 5 },
    { a: 'elif', b: 'mert', relateLevel: 7, relateType: 5 },
    { a: 'elif', b: 'can', relateLevel: 0, relateType: 3 },
  ],
})

/** Seats by their numbers; eight of them stand in two rows of four. */
function seated(people: Record<number, string>, hidden?: string): SeatSlot[] {
  // Empty seats are null, which `pairsInRow` takes for nobody.
  const seats: SeatSlot[] = Array(8).fill(null)
  for (const [seat, id] of Object.entries(people)) {
    // Seat 1 goes to index 0, as `pairsInRow` looks for it at `index - 1`.
    seats[Number(seat) - 1] = { id, name: id, isInvisible: id === hidden } as SeatSlot
  }
  return seats
}

test.each<[string, SeatSlot[], (string | null)[], (string | null)[]]>([
  ['a couple side by side', seated({ 1: 'ayse', 2: 'can' }), ['pairFrame'], ['guard']],
  ['a couple with a seat between', seated({ 1: 'ayse', 3: 'can' }), [], []],
  ['a couple in two rows', seated({ 4: 'ayse', 5: 'can' }), [], []],
  ['a couple of whom one hides', seated({ 5: 'ayse', 6: 'can' }, 'can'), [], []],
  ['a couple that only one of them wears', seated({ 1: 'can', 2: 'mert' }), ['pairFrame'], ['cpType']],
  ['a couple that one of them hides', seated({ 1: 'deniz', 2: 'elif' }), [], []],
  ['two guardians', seated({ 6: 'mert', 7: 'elif' }), ['guard'], ['guard']],
  ['a guardian of the lowest level', seated({ 1: 'elif', 2: 'can' }), [null], [null]],
  ['strangers', seated({ 1: 'ayse', 2: 'mert' }), [], []],
])('%s', (_name, seats, withEffect, without) => {
  // Pairs are sought within each row, so seats 4 and 5 never meet although their numbers follow.
  const pairs = computeSeatLayout(8, 360).rows.flatMap((row) => pairsInRow(row, seats, tables))
  expect(pairs.map((pair) => pairLook(pair, true))).toEqual(withEffect)
  expect(pairs.map((pair) => pairLook(pair, false))).toEqual(without)
})
