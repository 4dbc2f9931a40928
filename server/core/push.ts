import type { ServerEventName, ServerEvents } from '@protocol/events'
import { shortName } from '../people/samplePeople'
import type { Connections } from './connections'
import type { Db } from './db'

/** An event without a payload is sent without one. */
type Payload<E extends ServerEventName> = undefined extends ServerEvents[E] ? [] : [data: ServerEvents[E]]

/** Sends events to people, wherever they are connected. */
export function createPush(db: Db, { all, of, send }: Connections) {
  const rooms = new Map<string, Set<string>>()

  return {
    toUser<E extends ServerEventName>(userId: string, event: E, ...data: Payload<E>) {
      const user = db.people.get(userId)
      send(user ? shortName(user) : userId, of(userId), event, data)
    },

    toAll<E extends ServerEventName>(event: E, ...data: Payload<E>) {
      send('everybody', all(), event, data)
    },

    /** To everybody who has entered the room. */
    toRoom<E extends ServerEventName>(roomId: string, event: E, ...data: Payload<E>) {
      send(`room ${roomId}`, [...(rooms.get(roomId) ?? [])].flatMap(of), event, data)
    },

    enterRoom(roomId: string, userId: string) {
      rooms.set(roomId, (rooms.get(roomId) ?? new Set()).add(userId))
    },

    leaveRoom(roomId: string, userId: string) {
      rooms.get(roomId)?.delete(userId)
    },
  }
}

export type Push = ReturnType<typeof createPush>
