import type { SessionUser } from '@protocol/auth'
import { createHook } from '../core/hook'
import type { Service } from '../core/service'
import { type Room, tellHomes } from './rooms'
import { hiddenIdOf, isHidden, roomUser } from './roomUser'
import { freeSeat } from './seats/seating'
import { tellRoom } from './tellRoom'

const BETWEEN_CARS_MS = 60_000

const entries = createHook<{ room: Room; userId: string }>()

/** `onEntry(service, listener)`: whoever comes into a room. */
export const onEntry = entries.on

const arrivals = createHook<{ room: Room; user: SessionUser }>()

/** `onArrival(service, listener)`: whoever the room has just been told of. */
export const onArrival = arrivals.on

/** Coming again changes nothing. */
export function enterRoom(service: Service, room: Room, userId: string): void {
  if (room.people.has(userId)) return
  room.people.add(userId)
  room.peakListeners = Math.max(room.peakListeners, room.people.size)
  tellCount(service, room, userId)
  entries.tell(service, { room, userId })
  // Apps say themselves when they are ready to hear it.
  if (service.db.crowd.has(userId)) announce(service, room, userId)
}

/** From wherever they are. */
export function bringIn(service: Service, room: Room, userId: string): void {
  for (const other of service.db.rooms.values()) {
    if (other !== room && other.people.has(userId)) leaveRoom(service, other, userId)
  }
  enterRoom(service, room, userId)
}

/** Tells the room of somebody new, once for each place. */
export function announce(service: Service, room: Room, userId: string): void {
  const user = service.db.people.get(userId)
  if (!user || room.announced.has(userId)) return
  room.announced.add(userId)
  const memberCount = room.people.size
  const hiddenUser = { userId, hiddenId: hiddenIdOf(user) }
  const data = isHidden(user)
    ? { anonymousJoin: true, hiddenUser, memberCount }
    : { user: arriving(service, room, user), memberCount }
  tellRoom(service, room, 'room:user_joined', data, service.db.crowd.has(userId))
  arrivals.tell(service, { room, user })
}

/** Simulated people would never stop driving in: of theirs, a room sees one vehicle a minute, and none in tests. */
function arriving({ bots, clock, db }: Service, room: Room, user: SessionUser) {
  const shown = roomUser(user)
  if (!shown.equippedCarUrl || !db.crowd.has(user._id)) return shown
  const now = clock.now()
  if (!bots.isAwake() || now < (room.freeForCarsAt ?? 0))
    return { ...shown, equippedCarUrl: null, equippedCarAnimationUrl: null }
  room.freeForCarsAt = now + BETWEEN_CARS_MS
  return shown
}

export function leaveRoom(service: Service, room: Room, userId: string): void {
  const user = service.db.people.get(userId)
  if (user && room.people.has(userId)) {
    const isQuiet = service.db.crowd.has(userId)
    freeSeat(service, room, userId)
    room.people.delete(userId)
    room.announced.delete(userId)
    tellRoom(service, room, 'room:user_left', { userId, user: roomUser(user), memberCount: room.people.size }, isQuiet)
    tellCount(service, room, userId)
  }
  service.voice.remove(room._id, userId)
  service.push.leaveRoom(room._id, userId)
}

function tellCount(service: Service, { _id, people }: Room, userId: string) {
  tellHomes(service, { type: 'count_updated', roomId: _id, count: people.size }, service.db.crowd.has(userId))
}
