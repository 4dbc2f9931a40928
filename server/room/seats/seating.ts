import type { Service } from '../../core/service'
import type { Room } from '../rooms'
import { roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { giveUpKept, seatNumberOf, sitDown, standUp } from './seats'

/** Seats somebody and tells the room. Fails when the seat isn't free. */
export function seatPerson(service: Service, room: Room, userId: string, seatNumber: number, mayOpenLocks = false) {
  const user = service.db.people.get(userId)
  if (!user) return
  const before = sitDown(room, userId, seatNumber, mayOpenLocks)
  room.unaware.delete(userId)
  // Before anybody hears of it: then the microphone may open at once.
  service.voice.allowPublishing(room._id, userId, !user.micBanned)
  const isQuiet = service.db.crowd.has(userId)
  const { isSeatMuted: seatMuted = false, isLocked = false, isMuted } = room.seats[seatNumber - 1] ?? {}
  const data = { seatNumber, user: { ...roomUser(user), isMuted }, seatMuted, isLocked }
  if (before) {
    tellRoom(service, room, 'room:seat_left', { seatNumber: before, userId, reason: 'moved' }, isQuiet)
    tellRoom(service, room, 'room:seat_moved', { ...data, fromSeatNumber: before }, isQuiet)
  } else tellRoom(service, room, 'room:seat_taken', data, isQuiet)
}

/** Also ends what was kept for them. False when they had neither. */
export function freeSeat(service: Service, room: Room, userId: string, reason?: string): boolean {
  const kept = giveUpKept(room, userId)
  for (const seatNumber of kept) tellRoom(service, room, 'voice:seat_pending_cleared', { seatNumber })
  const seatNumber = standUp(room, userId)
  if (!seatNumber) return kept.length > 0
  service.voice.allowPublishing(room._id, userId, false)
  tellRoom(service, room, 'room:seat_left', { seatNumber, userId, reason }, service.db.crowd.has(userId))
  return true
}

/** Takes their seat away. Whoever isn't there to hear of it does so as they come back. */
export function removeFromSeat(service: Service, room: Room, userId: string): void {
  const isRemoved = freeSeat(service, room, userId, 'kicked')
  if (isRemoved && !service.push.isInRoom(room._id, userId)) room.unaware.add(userId)
  tellRoom(service, room, 'voice:kicked_from_seat', { userId })
}

/** Somebody in two rooms speaks in one. */
export function standUpElsewhere(service: Service, here: Room, userId: string): void {
  for (const room of service.db.rooms.values()) if (room !== here) freeSeat(service, room, userId)
}

/** Somebody's own microphone, or what a moderator makes of it. */
export function setMicrophone(service: Service, room: Room, userId: string, isMuted: boolean): void {
  const seat = room.seats[seatNumberOf(room, userId) - 1]
  if (seat) seat.isMuted = isMuted
  tellRoom(service, room, 'voice:mic_toggled', { userId, isMuted }, service.db.crowd.has(userId))
}
