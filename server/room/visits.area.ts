import { setTimeout as wait } from 'node:timers/promises'
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { battleRecord } from './contests/battleRecord'
import { liveRecord, pendingSeats, seatRecords } from './liveRecord'
import { musicNews } from './media/music'
import { videoState } from './media/videos'
import { refuseUnwanted } from './order'
import { isOwner } from './owners'
import { announce, enterRoom, leaveRoom } from './places'
import { findRoom, type Room } from './rooms'
import { ownRecord } from './roomUser'
import { standUpElsewhere } from './seats/seating'
import { seatNumberOf } from './seats/seats'

/** So long a place is kept for somebody whose connection is gone. */
const KEPT_MS = 30_000

declare module '../core/db' {
  interface Db {
    /** Rooms whose joins are carried out late, by id, in milliseconds. */
    lateJoins: Map<string, number>
  }
}

export const area: Area = (service) => {
  const { clock, connections, control, db, onEvent, route, seed } = service
  seed('lateJoins', () => new Map())
  let statesKeptBack = 0

  /** User id → calls off the end of their places. */
  const endings = new Map<string, () => void>()

  /** User id → how often they have asked for a place. */
  const knocks = new Map<string, number>()

  /** Places end unless a connection claims them in time. */
  function keepForAWhile(userId: string) {
    endings.get(userId)?.()
    const end = () => {
      endings.delete(userId)
      for (const room of db.rooms.values()) {
        if (room.people.has(userId) && !service.push.isInRoom(room._id, userId)) leaveRoom(service, room, userId)
      }
    }
    endings.set(userId, clock.at(clock.now() + KEPT_MS, end))
  }

  connections.io.on('connection', (socket) => {
    socket.on('disconnect', () => keepForAWhile(socket.data.user._id))
  })

  route('POST /voice/rooms/:id/join', async ({ user, params, body }) => {
    const knock = (knocks.get(user._id) ?? 0) + 1
    knocks.set(user._id, knock)
    const delay = db.lateJoins.get(params.id)
    if (delay) await wait(delay)

    const room = findRoom(db, params.id)
    if (!room.isActive) refuse('ROOM_CLOSED', 'This room is closed.')
    if (room.host !== user) refuseUnwanted(service, room, user._id)
    if (!isOwner(room, user) && !room.people.has(user._id)) checkPassword(room, body.password)
    // Carried out late, it leaves them the seat they have taken in another room since.
    const isNewest = knocks.get(user._id) === knock
    if (isNewest && !room.people.has(user._id)) standUpElsewhere(service, room, user._id)
    enterRoom(service, room, user._id)
    if (endings.has(user._id) || connections.of(user._id).length === 0) keepForAWhile(user._id)
    return answerTo(user, room)
  })

  route('POST /voice/rooms/:id/leave', ({ user, params }) => leave(user._id, params.id))

  // The room's own events go to those who have a place in it.
  onEvent('voice:join_room', (user, { roomId }, socket) => {
    const room = db.rooms.get(roomId)
    // Apps send it again and again, also behind a closed door.
    if (!room?.people.has(user._id)) return refuse('NOT_IN_ROOM', 'Join the room first.')
    // Another page of theirs may be in another room.
    socket.join(roomId)
    if (statesKeptBack > 0) statesKeptBack--
    else {
      const state = {
        room: liveRecord(db, room, user),
        seats: seatRecords(db, room),
        pendingSeats: pendingSeats(db, room),
        battle: battleRecord(db, room),
        ...videoState(db, room),
      }
      service.push.toUser(user._id, 'voice:room_state', state)
      const { fight, duration, hostTeam } = db.battles.get(roomId) ?? {}
      if (duration && !fight) service.push.toUser(user._id, 'battle:prepare', { roomId, duration, hostTeam })
    }
    service.push.toUser(user._id, 'voice:music_updated', musicNews(db, room))
    announce(service, room, user._id)
    if (room.unaware.delete(user._id)) service.push.toUser(user._id, 'voice:kicked_from_seat', { userId: user._id })
    return { ok: true }
  })
  onEvent('voice:leave_room', (user, { roomId }) => {
    leave(user._id, roomId)
    return { ok: true }
  })

  control.add({
    area: 'Rooms',
    label: 'Keep back "voice:room_state"',
    fields: () => ({ times: 1 }),
    run: ({ times }) => {
      statesKeptBack = times
    },
  })

  /** Also from rooms that are gone, and twice. */
  function leave(userId: string, roomId: string) {
    const room = db.rooms.get(roomId)
    if (!room) return
    leaveRoom(service, room, userId)
    // Whoever leaves by themselves doesn't come back for their seat.
    room.unaware.delete(userId)
  }

  function answerTo(user: SessionUser, room: Room) {
    const seatNumber = seatNumberOf(room, user._id)
    const { isSeatMuted: seatMuted = false } = room.seats[seatNumber - 1] ?? {}
    return {
      room: liveRecord(db, room, user),
      member: { user: ownRecord(user), role: seatNumber ? 'speaker' : 'listener' },
      seat: seatNumber ? { seatNumber, seatMuted } : null,
      voice: service.voice.configFor(room._id, user._id, seatNumber > 0 && !user.micBanned),
    }
  }
}

function checkPassword({ password }: Room, given?: string) {
  if (password === undefined || given?.trim() === password) return
  if (given) refuse('INVALID_PASSWORD', 'The password is wrong.')
  refuse('PASSWORD_REQUIRED', 'This room has a password.')
}
