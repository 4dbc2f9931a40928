/*
 * Moves people into and out of rooms and tells those concerned. Entering adds the person and sends
 * out the new count; the room hears who it is through announce, at once for simulated people and
 * by a separate call for others. Leaving clears both marks, so somebody who comes back is counted
 * and announced again.
 */
import type { Service } from '../core/service'
import { type Room, tellHomes } from './rooms'
import { hiddenIdOf, isHidden, roomUser } from './roomUser'
import { freeSeat } from './seating'
import { tellRoom } from './tellRoom'

/** Coming again changes nothing. */
export function enterRoom(service: Service, room: Room, userId: string): void {
  if (room.people.has(userId)) return
  room.people.add(userId)
  // Read after the person is added, so the peak includes them: a fifth person raises a peak of 4
  // to 5.
  room.peakListeners = Math.max(room.peakListeners, room.people.size)
  tellCount(service, room, userId)
  // Apps say themselves when they are ready to hear it.
  if (service.db.crowd.has(userId)) announce(service, room, userId)
}

/** Tells the room of somebody new, once for each place. */
export function announce(service: Service, room: Room, userId: string): void {
  const user = service.db.people.get(userId)
  if (!user || room.announced.has(userId)) return
  room.announced.add(userId)
  const memberCount = room.people.size
  const hiddenUser = { userId, hiddenId: hiddenIdOf(user) }
  // Somebody hidden is told of by two ids, without the roomUser record.
  const data = isHidden(user) ? { anonymousJoin: true, hiddenUser, memberCount } : { user: roomUser(user), memberCount }
  tellRoom(service, room, 'room:user_joined', data, service.db.crowd.has(userId))
}

export function leaveRoom(service: Service, room: Room, userId: string): void {
  const user = service.db.people.get(userId)
  if (user && room.people.has(userId)) {
    const isQuiet = service.db.crowd.has(userId)
    freeSeat(service, room, userId)
    room.people.delete(userId)
    room.announced.delete(userId)
    // The count is read after the removal: when one of five leaves, the room hears 4.
    tellRoom(service, room, 'room:user_left', { userId, user: roomUser(user), memberCount: room.people.size }, isQuiet)
    tellCount(service, room, userId)
  }
  // Runs even for somebody without a place in the room, so leftover voice and push connections end
  // too.
  service.voice.remove(room._id, userId)
  service.push.leaveRoom(room._id, userId)
}

function tellCount(service: Service, { _id, people }: Room, userId: string) {
  tellHomes(service, { type: 'count_updated', roomId: _id, count: people.size }, service.db.crowd.has(userId))
}
