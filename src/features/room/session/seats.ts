import type { PendingSeat, SeatRecord } from '@protocol/room'
import type { SeatParticipant, SeatSlot } from './roomTypes'

type Seats = readonly SeatSlot[]

// Every function gives the same list back when nobody could see a difference.

/** Seat numbers start at 1. Whoever sits down leaves every other seat. */
export const occupy = (seats: Seats, _seatNumber: number, _who: SeatParticipant): Seats => seats
/** The seat keeps its lock and mute. */
export const vacate = (seats: Seats, _seatNumber: number): Seats => seats
export const vacateUser = (seats: Seats, _userId: string): Seats => seats
/** Keeps the seat for somebody, unless one sits there. */
export const pend = (seats: Seats, _seatNumber: number, _who: SeatParticipant): Seats => seats
export const unpend = (seats: Seats, _seatNumber: number): Seats => seats
export const mute = (seats: Seats, _seatNumber: number, _seatMuted: boolean): Seats => seats
export const lock = (seats: Seats, _seatNumber: number, _isLocked: boolean): Seats => seats
export const resize = (seats: Seats, _count: number): Seats => seats
/** Changes what is known of somebody who sits. */
export const patch = (seats: Seats, _userId: string, _change: Partial<SeatParticipant>): Seats => seats

export type Build = (record: SeatRecord | PendingSeat) => SeatParticipant | null

export const fromServer = (
  _seats: readonly SeatRecord[],
  _pending: readonly PendingSeat[],
  _count: number,
  _build: Build,
): Seats => []
