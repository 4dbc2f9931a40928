/*
 * Lets a member call their family into the room they are in, a limited number of times a day.
 * `callFamily` makes its checks first, then counts the call, tells the members who are online and
 * lets a few simulated ones walk in. The count lives in `familyCalls`, which `quotaOf` reads too,
 * so the app shows the same number that the next call is checked against.
 */
import type { SessionUser } from '@protocol/auth'
import type { CallQuota, FamilyCall } from '@protocol/family'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { dayOf } from '../relations/tasks'
import { anyOf } from '../room/guests'
import { isWelcome } from '../room/order'
import { bringIn } from '../room/places'
import { findInside, isListed, ownRoom, type Room } from '../room/rooms'
import { familyOf, isSimulated, membersOf, ownFamily, refuseWhileOff, type StoredFamily } from './families'

const A_DAY = 3
export const OPEN_MS = 60_000
/** Simulated members come one after another. */
const COMING_MS = 3000
const COMING = 3

/**
 * This extends the type only; the Map itself has to be created where the Db is built.
 */
declare module '../core/db' {
  interface Db {
    /** How often people have called today, by their ids. */
    familyCalls: Map<string, { day: string; times: number }>
  }
}

/**
 * An entry from another day counts as none, so nothing has to be reset at midnight. Two calls
 * today leave 1, two calls yesterday leave 3.
 */
function remainingOf({ familyCalls }: Db, userId: string, now: number): number {
  const { day, times = 0 } = familyCalls.get(userId) ?? {}
  return day === dayOf(now) ? A_DAY - times : A_DAY
}

export function quotaOf({ clock, db }: Service, { _id }: SessionUser): CallQuota {
  const allowed = db.familySettings.isOn && familyOf(db, _id) !== undefined
  return { allowed, remaining: remainingOf(db, _id, clock.now()), limit: A_DAY }
}

type Where = Pick<FamilyCall, 'roomId' | 'roomName'> & { openMs: number }

/** Tells those members of it. */
export function tellOfCall(
  { clock, push }: Service,
  { name, emblem }: StoredFamily,
  caller: SessionUser,
  userIds: string[],
  { openMs, ...room }: Where,
): void {
  const expiresAt = new Date(clock.now() + openMs).toISOString()
  const call = { ...room, familyName: name, familyEmblem: emblem, callerName: caller.username, expiresAt }
  for (const userId of userIds) push.toUser(userId, 'family:call', call)
}

/** Calls all members who are elsewhere into the room that the caller is in. */
export function callFamily(service: Service, caller: SessionUser, roomId: string) {
  const { clock, connections, db } = service
  refuseWhileOff(db)
  const family = ownFamily(db, caller)
  const room = findInside(db, roomId, caller)
  if (!isListed(room) || room.password !== undefined) refuse('ROOM_NOT_OPEN', 'Not everybody can come into this room.')
  // This is what is left after this call: the first of the day gives 2, the third 0, and a fourth
  // would give -1 and is refused.
  const remaining = remainingOf(db, caller._id, clock.now()) - 1
  if (remaining < 0) refuse('NO_CALLS_LEFT', 'You have called your family often enough today.', 403)
  // Written only after the last refusal, so a refused call costs nothing.
  db.familyCalls.set(caller._id, { day: dayOf(clock.now()), times: A_DAY - remaining })

  const elsewhere = membersOf(family).flatMap(({ userId }) => (room.people.has(userId) ? [] : userId))
  const simulated = elsewhere.filter((userId) => isSimulated(service, userId))
  // Real members without a connection are neither told nor counted in `notified`.
  const online = elsewhere.filter((userId) => connections.of(userId).length > 0)
  tellOfCall(service, family, caller, online, { roomId, roomName: room.roomName, openMs: OPEN_MS })
  bringSome(service, room, simulated)
  return { notified: online.length + simulated.length, remaining }
}

function bringSome(service: Service, room: Room, userIds: string[]): void {
  const { bots, clock, db } = service
  for (let i = 1; bots.isAwake() && i <= COMING; i++) {
    // The steps come after 3, 6 and 9 seconds. Each chooses only when its time has come, because
    // by then people may have entered or the room may have closed; if nobody fits, that step
    // brings nobody.
    clock.at(clock.now() + i * COMING_MS, () => {
      // Hosts stay in their own rooms.
      const free = userIds.filter((userId) => !room.people.has(userId) && !ownRoom(db, userId))
      const next = anyOf(free.filter((userId) => isWelcome(service, room, userId)))
      if (next && room.isActive) bringIn(service, room, next)
    })
  }
}
