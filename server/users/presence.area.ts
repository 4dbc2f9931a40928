import type { SessionUser } from '@protocol/auth'
import type { UserServerEvents } from '@protocol/users'
import { partnersOf } from '../chat/conversations'
import type { Area } from '../core/service'
import { shortName } from '../core/shortName'
import { anyOf } from '../room/guests'
import { enterRoom, leaveRoom } from '../room/places'
import { presenceOf, roomToFind } from '../room/presence'
import { isListed } from '../room/rooms'

const CHECK_MS = 300

type Seen = { isOnline: boolean; roomId?: string }

/**
 * Tells people when their friends, those they write with, and those whose page they look at, come and go. What is true
 * now is compared with what each was told: so many things lead somebody into a room or out of it, or hide them, that one
 * would be forgotten.
 */
export const area: Area = (service) => {
  const { clock, connections, control, db, onEvent } = service
  /** By viewer, then by whom they know it of. */
  const told = new Map<string, Map<string, Seen>>()
  let wereOnline = new Set<SessionUser>()
  let timer: NodeJS.Timeout | undefined

  /** Whose pages a device has open. One may lie there twice. */
  const pagesOf = (data: { openPages?: string[] }): string[] => {
    data.openPages ??= []
    return data.openPages
  }

  const seenBy = (viewer: SessionUser, person: SessionUser): Seen => ({
    isOnline: presenceOf(service, person, viewer).isOnline,
    roomId: roomToFind(service, person, viewer)?._id,
  })

  /** Without `before`, everything is news. */
  function tell(viewer: SessionUser, person: SessionUser, before?: Seen): Seen {
    const room = roomToFind(service, person, viewer)
    const { isOnline, lastActive } = presenceOf(service, person, viewer)
    const now = { isOnline, roomId: room?._id }
    const send = <Event extends keyof UserServerEvents>(event: Event, data: UserServerEvents[Event]) =>
      connections.send(shortName(viewer), connections.of(viewer._id), event, [data], db.crowd.has(person._id))

    if (now.isOnline !== before?.isOnline) {
      if (now.isOnline) send('user_online', { userId: person._id })
      else send('user_offline', { userId: person._id, lastActive })
    }
    if (!before || now.roomId !== before.roomId) {
      const shown = room && { _id: room._id, roomName: room.roomName, coverImage: room.coverImage }
      send('user_room_status_changed', { userId: person._id, hasActiveRoom: Boolean(room), room: shown ?? null })
    }
    return now
  }

  function noteWhoLeft() {
    const inRooms = [...db.rooms.values()].flatMap(({ people }) => [...people].flatMap((id) => db.people.get(id) ?? []))
    const areOnline = new Set<SessionUser>([...inRooms, ...connections.all().map(({ data }) => data.user)])
    for (const person of wereOnline) if (!areOnline.has(person)) db.lastActive.set(person._id, clock.now())
    wereOnline = areOnline
  }

  function check() {
    noteWhoLeft()
    const viewers = new Set<SessionUser>(connections.all().map(({ data }) => data.user))
    for (const id of told.keys()) if (![...viewers].some(({ _id }) => _id === id)) told.delete(id)
    for (const viewer of viewers) {
      const pages = connections.of(viewer._id).flatMap(({ data }) => pagesOf(data))
      const known = told.get(viewer._id)
      const next = new Map<string, Seen>()
      for (const id of new Set([...(db.friends.get(viewer._id) ?? []), ...partnersOf(db, viewer._id), ...pages])) {
        const person = db.people.get(id)
        const before = known?.get(id)
        // Of new friends their app has just heard.
        if (person) next.set(id, before ? tell(viewer, person, before) : seenBy(viewer, person))
      }
      told.set(viewer._id, next)
    }
    if (viewers.size > 0) return
    clearInterval(timer)
    timer = undefined
  }
  connections.io.on('connection', () => {
    timer ??= setInterval(check, CHECK_MS).unref()
    check()
  })

  onEvent('subscribe:user_presence', (user, { userId }, socket) => {
    const person = db.people.get(userId)
    if (!person) return { ok: false }
    pagesOf(socket.data).push(userId)
    // Something may have changed since their app asked for the profile.
    told.get(user._id)?.set(userId, tell(user, person))
    return { ok: true }
  })
  onEvent('unsubscribe:user_presence', (_user, { userId }, socket) => {
    const pages = pagesOf(socket.data)
    const place = pages.indexOf(userId)
    if (place >= 0) pages.splice(place, 1)
    return { ok: true }
  })

  /** A friend who hosts no room goes into one, or out of it. */
  function moveSomeFriend(user: SessionUser) {
    const rooms = [...db.rooms.values()].filter((room) => isListed(room) && room.password === undefined)
    const hosts = new Set([...db.rooms.values()].map(({ host }) => host._id))
    const friend = anyOf([...(db.friends.get(user._id) ?? [])].filter((id) => db.crowd.has(id) && !hosts.has(id)))
    if (!friend) return
    const present = rooms.filter(({ people }) => people.has(friend))
    for (const room of present) leaveRoom(service, room, friend)
    const next = present.length === 0 && anyOf(rooms)
    if (next) enterRoom(service, next, friend)
    check()
  }

  let moving: NodeJS.Timeout | undefined
  control.add({
    area: 'People',
    label: 'Friends come and go',
    fields: () => ({ perSecond: 10, seconds: 60 }),
    runFor(user, { perSecond, seconds }) {
      clearInterval(moving)
      let left = perSecond * seconds
      if (left <= 0) return
      moving = setInterval(() => {
        moveSomeFriend(user)
        if (--left <= 0) clearInterval(moving)
      }, 1000 / perSecond).unref()
    },
  })
}
