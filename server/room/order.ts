import type { SessionUser } from '@protocol/auth'
import type { BannedUser } from '@protocol/roomOrder'
import { isBannedAt } from '../core/bans'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { hasBlocked } from '../people/blocks'
import { writeLog } from './log'
import { roomsOwnedBy } from './owners'
import { enterRoom, leaveRoom } from './places'
import type { Room } from './rooms'
import { roomUser } from './roomUser'
import { tellRoom } from './tellRoom'

/** So long nobody gets in again after having been sent out. */
const OUT_MS = 60_000

const isBlocked = ({ db }: Service, { coOwners, host }: Room, userId: string) =>
  [host._id, ...(coOwners ?? [])].some((id) => hasBlocked(db, id, userId))
const isLockedOut = ({ clock }: Service, { removed }: Room, userId: string) => clock.now() < (removed.get(userId) ?? 0)

/** Whoever one of its owners has blocked, and whoever was sent out a moment ago, stays outside. */
export function refuseUnwanted(service: Service, room: Room, userId: string): void {
  if (isBlocked(service, room, userId)) refuse('USER_BANNED', 'You are banned from this room.', 403)
  if (isLockedOut(service, room, userId)) {
    refuse('REJOINING_NOT_ALLOWED', 'You were removed from this room a moment ago.', 403)
  }
}

/** For simulated people, whom no call refuses. */
export function isWelcome(service: Service, room: Room, userId: string): boolean {
  const { clock, db } = service
  const user = db.people.get(userId)
  const isBanned = user !== undefined && isBannedAt(user, clock.now())
  return !isBanned && !isBlocked(service, room, userId) && !isLockedOut(service, room, userId)
}

/** Simulated people return to a room that lets them in again. */
export function comeBack(service: Service, room: Room, userId: string): void {
  const { crowd, rooms } = service.db
  const isElsewhere = [...rooms.values()].some(({ people }) => people.has(userId))
  if (crowd.has(userId) && room.isActive && !isElsewhere && isWelcome(service, room, userId)) {
    enterRoom(service, room, userId)
  }
}

/** Sends somebody out. The room hears of it while they are still among the others. */
export function removePerson(
  service: Service,
  room: Room,
  userId: string,
  by?: SessionUser,
  { isBan = false, message }: { isBan?: boolean; message?: string } = {},
): void {
  const { clock } = service
  if (!room.people.has(userId)) return
  const at = clock.now()
  const until = at + OUT_MS
  room.removed.set(userId, until)
  clock.at(until, () => comeBack(service, room, userId))
  // The block itself stands in the log.
  if (!isBan) writeLog(service, room, { userId, byId: by?._id, at, until })
  tellRoom(service, room, isBan ? 'voice:banned_from_room' : 'voice:kicked_from_room', {
    userId,
    targetUserId: userId,
    message,
  })
  leaveRoom(service, room, userId)
}

export const blockedBy = ({ db }: Service, by: SessionUser): BannedUser[] =>
  [...(db.blocks.get(by._id) ?? [])].flatMap(([id, at]) => {
    const user = db.people.get(id)
    return user
      ? { kickedUser: roomUser(user), kickedBy: roomUser(by), reason: '', createdAt: new Date(at).toISOString() }
      : []
  })

const blocks = createHook<{ by: SessionUser; user: SessionUser }>()

/** `onBlock(service, listener)`: whoever blocks somebody. */
export const onBlock = blocks.on

/** Ends all that the two were to each other. Whoever is blocked leaves the other's rooms, which keep a record of it. */
export function block(service: Service, by: SessionUser, userId: string): void {
  const { clock, db } = service
  const at = clock.now()
  const blocked = db.blocks.get(by._id) ?? new Map<string, number>()
  db.blocks.set(by._id, blocked.set(userId, at))
  const user = db.people.get(userId)
  if (user) blocks.tell(service, { by, user })
  for (const room of roomsOwnedBy(db, by)) {
    writeLog(service, room, { userId, byId: by._id, at })
    if (room.host !== user) removePerson(service, room, userId, by, { isBan: true })
  }
}

/** The rooms that let them in again hear of it. */
export function unblock(service: Service, by: SessionUser, userId: string): void {
  const { db } = service
  const user = db.people.get(userId)
  db.blocks.get(by._id)?.delete(userId)
  for (const room of roomsOwnedBy(db, by)) {
    if (isBlocked(service, room, userId)) continue
    room.removed.delete(userId)
    tellRoom(service, room, 'voice:user_unbanned', { targetUserId: userId, user: user && roomUser(user) })
  }
}
