import type { PendingSeat, SeatRecord } from '@protocol/room'
import { numberOf, recordsIn } from '@/core/records'
import type { SeatParticipant, SeatSlot } from '../roomTypes'

type Seats = readonly SeatSlot[]

/** `map` that gives the same list back when every element stayed the same. */
export function mapKeepIdentity<Item>(
  list: readonly Item[],
  change: (item: Item, index: number) => Item,
): readonly Item[] {
  const next = list.map(change)
  return next.every((item, i) => Object.is(item, list[i])) ? list : next
}

/** Whether nobody could see a difference: a missing flag means no. */
function looksSame(a: SeatSlot, b: SeatSlot): boolean {
  if (!a || !b) return a === b
  const [left, right] = [a, b] as Record<string, unknown>[]
  return Object.keys({ ...a, ...b }).every((key) => Object.is(left?.[key] || null, right?.[key] || null))
}

/** A rebuilt list that keeps the old slots wherever they look the same, so that only changed seats redraw. */
export function keepSlots(before: Seats, after: Seats): Seats {
  const next = mapKeepIdentity(after, (slot, i) => {
    const old = before[i]
    return old !== undefined && looksSame(old, slot) ? old : slot
  })
  return next.length === before.length && next.every((slot, i) => slot === before[i]) ? before : next
}

const emptySlot = (isLocked?: boolean, seatMuted?: boolean): SeatSlot =>
  isLocked || seatMuted ? { isLocked: Boolean(isLocked), seatMuted: Boolean(seatMuted) } : null

/** Lock and mute belong to the seat and outlive whoever sat there. */
const vacated = (slot: SeatSlot): SeatSlot => emptySlot(slot?.isLocked, slot?.seatMuted)

/** Empty seats have no id, and events without a user none either: they are no match. */
const sits = (slot: SeatSlot, userId: string): slot is SeatParticipant => Boolean(slot?.id && slot.id === userId)

const has = (seats: Seats, seatNumber: number): boolean =>
  Number.isInteger(seatNumber) && seatNumber >= 1 && seatNumber <= seats.length

// Seat numbers start at 1. Every function gives the same list back when nobody could see a difference.

const put = (seats: Seats, seatNumber: number, slot: SeatSlot): Seats =>
  seats.map((old, i) => (i === seatNumber - 1 ? slot : old))

const changeSeat = (seats: Seats, seatNumber: number, change: (slot: SeatSlot) => SeatSlot): Seats =>
  keepSlots(seats, put(seats, seatNumber, change(seats[seatNumber - 1] ?? null)))

/** Whoever sits down leaves every other seat. Without a lock of its own, `who` takes that of the seat. */
export function occupy(seats: Seats, seatNumber: number, who: SeatParticipant): Seats {
  if (!has(seats, seatNumber)) return seats
  const isLocked = who.isLocked ?? seats[seatNumber - 1]?.isLocked
  const others = vacateUser(seats, who.id)
  return keepSlots(seats, put(others, seatNumber, { ...who, isLocked }))
}

/** The seat keeps its lock and mute. */
export const vacate = (seats: Seats, seatNumber: number): Seats => changeSeat(seats, seatNumber, vacated)

export const vacateUser = (seats: Seats, userId: string): Seats =>
  mapKeepIdentity(seats, (slot) => (sits(slot, userId) ? vacated(slot) : slot))

const isTaken = (slot: SeatSlot | undefined): boolean => Boolean(slot?.id && !slot.isPending)

/** Keeps the seat for somebody, unless one sits there. */
export function pend(seats: Seats, seatNumber: number, who: SeatParticipant): Seats {
  if (!has(seats, seatNumber) || isTaken(seats[seatNumber - 1])) return seats
  const others = mapKeepIdentity(seats, (slot) => (sits(slot, who.id) && slot.isPending ? vacated(slot) : slot))
  return keepSlots(seats, put(others, seatNumber, pending(who, seats[seatNumber - 1])))
}

const pending = (who: SeatParticipant, slot: SeatSlot | undefined): SeatParticipant => ({
  ...who,
  isPending: true,
  isLocked: Boolean(slot?.isLocked),
  seatMuted: Boolean(slot?.seatMuted),
})

export const unpend = (seats: Seats, seatNumber: number): Seats =>
  changeSeat(seats, seatNumber, (slot) => (slot?.id && slot.isPending ? vacated(slot) : slot))

export const mute = (seats: Seats, seatNumber: number, seatMuted: boolean): Seats =>
  changeSeat(seats, seatNumber, (slot) => (slot?.id ? { ...slot, seatMuted } : emptySlot(slot?.isLocked, seatMuted)))

/** On an empty seat a change of the lock takes its mute away. */
export const lock = (seats: Seats, seatNumber: number, isLocked: boolean): Seats =>
  changeSeat(seats, seatNumber, (slot) => (slot?.id ? { ...slot, isLocked } : emptySlot(isLocked)))

export const resize = (seats: Seats, count: number): Seats =>
  count === seats.length ? seats : Array.from({ length: count }, (_, i) => seats[i] ?? null)

/** Changes what is known of somebody who sits. */
export const patch = (seats: Seats, userId: string, change: Partial<SeatParticipant>): Seats =>
  keepSlots(
    seats,
    seats.map((slot) => (sits(slot, userId) ? { ...slot, ...change } : slot)),
  )

/** The seat somebody sits on. One that is only kept for them doesn't count. */
export function seatOf(seats: Seats, userId: string): number | null {
  const index = seats.findIndex((slot) => sits(slot, userId) && isTaken(slot))
  return index < 0 ? null : index + 1
}

export type Build = (record: SeatRecord) => SeatParticipant | null

/** An answer may lack anything. Without `maxSeats` there are 8 seats, or as many as it names. */
export function fromServer(
  records: readonly SeatRecord[] | null | undefined,
  pendingSeats: readonly PendingSeat[] | null | undefined,
  maxSeats: number | null | undefined,
  build: Build,
): Seats {
  const named = numbered(records)
  const count = numberOf(maxSeats) || Math.max(8, ...named.map(({ seatNumber }) => seatNumber))
  const seats: SeatSlot[] = Array.from({ length: count }, () => null)
  for (const record of named) {
    if (!has(seats, record.seatNumber)) continue
    const who = record.user ? build(record) : null
    seats[record.seatNumber - 1] = who ?? emptySlot(record.isLocked, record.seatMuted)
  }
  for (const record of numbered(pendingSeats)) {
    const slot = seats[record.seatNumber - 1]
    const who = has(seats, record.seatNumber) && !slot?.id && record.user ? build(record) : null
    if (who) seats[record.seatNumber - 1] = pending(who, slot)
  }
  return seats
}

const numbered = <Row extends { seatNumber: number }>(records: readonly Row[] | null | undefined): Row[] =>
  recordsIn(records).map((record) => ({ ...record, seatNumber: numberOf(record.seatNumber) }))
