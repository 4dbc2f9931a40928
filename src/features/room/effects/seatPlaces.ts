import type { SeatParticipant, SeatSlot } from '@/features/visit/roomTypes'
import { couplePairInfo, guardianPairInfo, type PairTables } from '../state/seatPairs'

export type SeatPair = {
  key: string
  /** The one on the lower seat first. */
  people: readonly [SeatParticipant, SeatParticipant]
  /** Between this place of the row, counted from 0, and the next. */
  place: number
  couple: { type: string | null } | null
  guard: { relateType: number; level: number } | null
}

const noPairs: readonly SeatPair[] = []

/** Who sits in this row beside somebody they belong to. Those who hide belong to nobody. */
export function pairsInRow(
  row: readonly number[],
  seats: readonly SeatSlot[],
  tables: PairTables,
): readonly SeatPair[] {
  const pairs = row.slice(1).flatMap((index, place): SeatPair | [] => {
    const [one, other] = [seats[index - 1], seats[index]]
    if (!isShown(one) || !isShown(other)) return []
    const known = couplePairInfo(tables, one.id, other.id)
    // What lies between the two would tell of whoever hides it.
    const couple = known?.hidden ? null : known
    const guard = guardianPairInfo(tables, one.id, other.id)
    return couple || guard ? { key: `${one.id}-${other.id}`, people: [one, other], place, couple, guard } : []
  })
  return pairs.length > 0 ? pairs : noPairs
}

const isShown = (slot: SeatSlot | undefined): slot is SeatParticipant => slot?.id !== undefined && !slot.isInvisible

export type PairLook = 'pairFrame' | 'guard' | 'cpType'

/** What is drawn between them; null for nothing. */
export function pairLook({ couple, guard }: SeatPair, hasEffect: boolean): PairLook | null {
  if (couple && hasEffect) return 'pairFrame'
  if (guard && guard.level > 0) return 'guard'
  return couple && 'cpType'
}
