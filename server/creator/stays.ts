import type { LiveSession } from '@protocol/creator'
import type { Period } from '../core/periods'
import { utcDay } from '../core/utcPeriods'
import type { Room } from '../room/rooms'
import { seatNumberOf } from '../room/seats/seats'
import { sumOf } from '../wallet/diamondBook'
import type { GivenGift } from '../wallet/givenGifts'

type StayKind = 'Broadcasting' | 'Speaking' | 'Listening'

/** Somebody's time in a room, for as long as they do the same there. */
export type Stay = { roomId: string; kind: StayKind; start: number; end?: number }

declare module '../core/db' {
  interface Db {
    /** By person, the oldest first. */
    stays: Map<string, Stay[]>
  }
}

const SECOND = 1000
const MINUTE = 60 * SECOND

export function kindIn(room: Room, userId: string): StayKind | undefined {
  if (!room.isActive || !room.people.has(userId)) return undefined
  if (room.host._id === userId) return 'Broadcasting'
  return seatNumberOf(room, userId) > 0 ? 'Speaking' : 'Listening'
}

/** What a room sees of somebody now. Who takes a seat within the first minute has come to speak. */
export function nextStays(stays: readonly Stay[], roomId: string, kind: StayKind | undefined, now: number): Stay[] {
  const open = stays.find((stay) => stay.roomId === roomId && stay.end === undefined)
  if (open?.kind === kind) return [...stays]
  const others = stays.filter((stay) => stay !== open)
  const listenedFor = open?.kind === 'Listening' ? now - open.start : Number.POSITIVE_INFINITY
  if (open && kind && listenedFor < MINUTE) return [...others, { ...open, kind }]
  // Whoever leaves from a seat stands up first, which is no stay.
  const ended = open && (kind || listenedFor > SECOND) ? [{ ...open, end: now }] : []
  return [...others, ...ended, ...(kind ? [{ roomId, kind, start: now }] : [])]
}

/** Cut at midnight, so that the days add up to the month. */
function piecesOf(stay: Stay, now: number): Stay[] {
  const { endsAt } = utcDay(stay.start)
  if ((stay.end ?? now) <= endsAt) return [stay]
  return [{ ...stay, end: endsAt }, ...piecesOf({ ...stay, start: endsAt }, now)]
}

export type Session = LiveSession & { start: string; durationMinutes: number; type: StayKind; diamonds: number }

/** With what was given to them there meanwhile. The newest first. */
export function sessionsIn(
  stays: readonly Stay[],
  gifts: readonly GivenGift[],
  { startsAt, endsAt }: Period,
  now: number,
): Session[] {
  return stays
    .flatMap((stay) => piecesOf(stay, now))
    .filter(({ start }) => start >= startsAt && start < endsAt)
    .sort((one, other) => other.start - one.start)
    .map(({ roomId, kind, start, end }) => ({
      start: new Date(start).toISOString(),
      end: end === undefined ? null : new Date(end).toISOString(),
      durationMinutes: Math.max(0, Math.floor(((end ?? now) - start) / MINUTE)),
      type: kind,
      diamonds: sumOf(
        gifts.filter(
          (gift) => gift.roomId === roomId && gift.at >= start && gift.at < (end ?? Number.POSITIVE_INFINITY),
        ),
        ({ diamonds }) => diamonds,
      ),
    }))
}
