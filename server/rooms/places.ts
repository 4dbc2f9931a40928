import type { Service } from '../core/service'
import { type Room, tellHomes } from './rooms'

/** Coming again changes nothing but the device. */
export function enterRoom(service: Service, room: Room, userId: string, device?: string): void {
  const isNew = !room.people.has(userId)
  room.people.set(userId, device)
  room.peakListeners = Math.max(room.peakListeners, room.people.size)
  if (isNew) tellCount(service, room, userId)
}

export function leaveRoom(service: Service, room: Room, userId: string): void {
  service.push.leaveRoom(room._id, userId)
  if (room.people.delete(userId)) tellCount(service, room, userId)
}

function tellCount(service: Service, { _id, people }: Room, userId: string) {
  tellHomes(service, { type: 'count_updated', roomId: _id, count: people.size }, service.db.crowd.has(userId))
}
