import { refuse } from '../../core/refuse'
import type { Room } from '../rooms'

/** A place to speak from. Lock and mute belong to the seat, whoever sits there. */
export type Seat = {
  userId?: string
  /** Their own microphone is off. */
  isMuted?: boolean
  isSeatMuted?: boolean
  isLocked?: boolean
  /** Kept for somebody who was invited. */
  keptFor?: string
}

export const emptySeats = (count: number): Seat[] => Array.from({ length: count }, () => ({}))

export const findSeat = ({ seats }: Room, seatNumber: unknown): Seat =>
  seats[Number(seatNumber) - 1] ?? refuse('INVALID_SEAT', 'There is no such seat.')

/** 0 when somebody has none. */
export const seatNumberOf = ({ seats }: Room, userId: string): number =>
  seats.findIndex((seat) => seat.userId === userId) + 1

/** Checks and seats in one step. Gives the number of the seat they had before, or 0. */
export function sitDown(room: Room, userId: string, seatNumber: number, mayOpenLocks: boolean): number {
  const seat = findSeat(room, seatNumber)
  if (seat.userId && seat.userId !== userId) refuse('SEAT_OCCUPIED', 'Seat is already occupied', 409)
  if (seat.keptFor && seat.keptFor !== userId) refuse('SEAT_PENDING', 'This seat is reserved.', 409)
  if (seat.isLocked && !mayOpenLocks && seat.keptFor !== userId) refuse('SEAT_LOCKED', 'This seat is locked.', 403)
  const before = seatNumberOf(room, userId)
  // Who has muted themselves stays so on another seat.
  const isMuted = room.seats[before - 1]?.isMuted ?? false
  if (before && before !== seatNumber) standUp(room, userId)
  giveUpKept(room, userId)
  Object.assign(seat, { userId, isMuted })
  return before === seatNumber ? 0 : before
}

/** Gives the number of the seat that is free now, or 0. */
export function standUp(room: Room, userId: string): number {
  const seatNumber = seatNumberOf(room, userId)
  const seat = room.seats[seatNumber - 1]
  if (seat) Object.assign(seat, { userId: undefined, isMuted: undefined })
  return seatNumber
}

/** Gives the numbers of the seats that are no longer kept for them. */
export function giveUpKept({ seats }: Room, userId: string): number[] {
  return seats.flatMap((seat, place) => {
    if (seat.keptFor !== userId) return []
    seat.keptFor = undefined
    return place + 1
  })
}

/** Whoever sits beyond the new number loses their seat. */
export function resizeSeats(room: Room, count: number): string[] {
  const lost = room.seats.slice(count).flatMap(({ userId }) => userId ?? [])
  room.maxSeats = count
  room.seats = emptySeats(count).map((seat, place) => room.seats[place] ?? seat)
  return lost
}
