import { setTimeout as wait } from 'node:timers/promises'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { enterRoom, leaveRoom } from './places'
import { findRoom, type Room, recordOf } from './rooms'

/** So long a place is kept for somebody whose connection is gone. */
const KEPT_MS = 30_000

declare module '../core/db' {
  interface Db {
    /** Rooms whose joins are carried out late, by id, in milliseconds. */
    lateJoins: Map<string, number>
  }
}

export const area: Area = (service) => {
  const { clock, connections, db, onEvent, route, seed } = service
  seed('lateJoins', () => new Map())

  /** User id → calls off the end of their places. */
  const endings = new Map<string, () => void>()

  /** Places taken with a device that is no longer there end, unless it comes back in time. */
  function keepForAWhile(userId: string) {
    endings.get(userId)?.()
    const end = () => {
      endings.delete(userId)
      const device = connections.of(userId).length > 0 ? db.auth.signIns.deviceOf(userId) : undefined
      for (const room of db.rooms.values()) {
        if (!device || room.people.get(userId) !== device) leaveRoom(service, room, userId)
      }
    }
    endings.set(userId, clock.at(clock.now() + KEPT_MS, end))
  }

  connections.io.on('connection', (socket) => {
    socket.on('disconnect', () => keepForAWhile(socket.data.user._id))
  })

  route('POST /voice/rooms/:id/join', async ({ user, params, body, device }) => {
    const delay = db.lateJoins.get(params.id)
    if (delay) await wait(delay)

    const room = findRoom(db, params.id)
    if (!room.isActive) refuse('ROOM_CLOSED', 'This room is closed.')
    if (room.host !== user && !room.people.has(user._id)) checkPassword(room, body.password)
    enterRoom(service, room, user._id, device)
    if (connections.of(user._id).length === 0) keepForAWhile(user._id)
    return { room: recordOf(room) }
  })

  route('POST /voice/rooms/:id/leave', ({ user, params }) => leave(user._id, params.id))

  // The room's own events go to those who have a place in it.
  onEvent('voice:join_room', (user, { roomId }) => {
    if (!db.rooms.get(roomId)?.people.has(user._id)) refuse('NOT_IN_ROOM', 'Join the room first.')
    service.push.enterRoom(roomId, user._id)
    return { ok: true }
  })
  onEvent('voice:leave_room', (user, { roomId }) => {
    leave(user._id, roomId)
    return { ok: true }
  })

  /** Also from rooms that are gone, and twice. */
  function leave(userId: string, roomId: string) {
    const room = db.rooms.get(roomId)
    if (room) leaveRoom(service, room, userId)
  }
}

function checkPassword({ password }: Room, given?: string) {
  if (password === undefined || given?.trim() === password) return
  if (given) refuse('INVALID_PASSWORD', 'The password is wrong.')
  refuse('PASSWORD_REQUIRED', 'This room has a password.')
}
