import type { ServerEventName, ServerEvents } from '@protocol/events'
import type { Socket } from 'socket.io'
import type { Connections } from './connections'
import type { Db } from './db'
import { shortName } from './shortName'

/** An event without a payload is sent without one. */
type Payload<E extends ServerEventName> = undefined extends ServerEvents[E] ? [] : [data: ServerEvents[E]]

/** Sends events to people, wherever they are connected. */
export function createPush(db: Db, { all, of, send }: Connections) {
  return {
    toUser<E extends ServerEventName>(userId: string, event: E, ...data: Payload<E>) {
      const user = db.people.get(userId)
      send(user ? shortName(user) : userId, of(userId), event, data)
    },

    toAll<E extends ServerEventName>(event: E, ...data: Payload<E>) {
      send('everybody', all(), event, data)
    },

    /** The connections that have entered the room. Each has to do so by itself, also after a break. */
    inRoom: (roomId: string): Socket[] => all().filter(({ rooms, data }) => rooms.has(roomId) && !data.isReplaced),
    isInRoom: (roomId: string, userId: string): boolean => of(userId).some(({ rooms }) => rooms.has(roomId)),

    leaveRoom(roomId: string, userId: string) {
      for (const socket of of(userId)) socket.leave(roomId)
    },
  }
}

export type Push = ReturnType<typeof createPush>
