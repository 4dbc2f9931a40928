/*
 * Gives the operator controls for seats, reactions, roles and themes. `fields` offers the choices
 * and their defaults, and the run function gets what was chosen, with the room as a name that
 * `find` turns into the room. Most handlers change the room or person first and then tell the
 * room, so messages built from the record carry the new state. They check no rights themselves,
 * unlike the events the apps send.
 */
import type { RoomTheme } from '@protocol/room'
import type { Area } from '../../core/service'
import { emojiIds, react } from '../chat/reactions'
import { changeTheme } from '../looks/themes'
import { namedRooms } from '../namedRooms'
import { announce, enterRoom, leaveRoom } from '../places'
import { lookOf, roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { freeSeat, seatPerson, setMicrophone } from './seating'
import { findSeat, resizeSeats } from './seats'

const themes: Record<string, RoomTheme | null> = {
  picture: { _id: 'night', name: 'Night', imageUrl: '/art/themes/night.webp' },
  'bright picture': { _id: 'day', name: 'Day', imageUrl: '/art/themes/day.webp' },
  'video of 3 s': { _id: 'waves', name: 'Waves', imageUrl: null, animationUrl: '/art/themes/waves.mp4' },
  'video of 0.5 s': { _id: 'flash', name: 'Flash', imageUrl: null, animationUrl: '/art/themes/flash.mp4' },
  none: null,
}

const ways = ['sit', 'get up', 'enter', 'leave', 'reserve the seat', 'mute themselves', 'unmute themselves'] as const

/** What the operator does with people on seats, and with the seats. */
export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'Seats',
    label: 'In a room',
    fields: () => ({ room: names(), way: ways, seat: 2 }),
    runFor(user, { room: name, way, seat }) {
      const { _id } = user
      const room = find(name)
      // Has to come before `enterRoom`, or somebody would be brought in just to leave.
      if (way === 'leave') return leaveRoom(service, room, _id)
      // All the other ways pass through here, so even 'get up' or a microphone change first enters
      // the person.
      enterRoom(service, room, _id)
      announce(service, room, _id)
      // The last argument is `mayOpenLocks`, granted here without asking for a role.
      if (way === 'sit') seatPerson(service, room, _id, seat, true)
      if (way === 'get up') freeSeat(service, room, _id)
      // Both microphone ways end in 'themselves'; another way with that ending would unmute
      // people.
      if (way.endsWith('themselves')) setMicrophone(service, room, _id, way === 'mute themselves')
      if (way !== 'reserve the seat') return
      // Only marks the seat; nobody sits down. `freeSeat` ends the reservation, and closing the
      // room clears it.
      findSeat(room, seat).keptFor = _id
      tellRoom(service, room, 'voice:seat_pending', { seatNumber: seat, user: roomUser(user) })
    },
  })
  control.add({
    area: 'Seats',
    label: 'React',
    fields: () => ({ room: names(), with: emojiIds(db), face: 4 }),
    runFor: ({ _id }, { room, with: emojiId, face }) => react(service, find(room), _id, emojiId, face),
  })
  control.add({
    area: 'Seats',
    label: 'Change a name or frame',
    fields: () => ({ room: names(), name: 'Yeni isim', hasFrame: false }),
    runFor(user, { room, name, hasFrame }) {
      // Written to the person's own record before `lookOf` reads it. For somebody who hides, the
      // message still carries no name and no frame.
      user.username = name
      user.equippedFrameUrl = hasFrame ? '/art/frames/laurel.webp' : null
      tellRoom(service, find(room), 'room:participant_updated', lookOf(user))
    },
  })
  control.add({
    area: 'Seats',
    label: 'Change a seat',
    fields: () => ({ room: names(), seat: 2, isLocked: false, isMuted: false }),
    run({ room: name, seat: seatNumber, isLocked, isMuted }) {
      const room = find(name)
      Object.assign(findSeat(room, seatNumber), { isLocked, isSeatMuted: isMuted })
      tellRoom(service, room, 'voice:seat_lock_toggled', { seatNumber, isLocked })
      // Both messages go out even if just one of the two settings has changed.
      tellRoom(service, room, 'voice:seat_mute_toggled', { seatNumber, seatMuted: isMuted })
    },
  })
  control.add({
    area: 'Seats',
    label: 'Number of seats',
    fields: () => ({ room: names(), seats: 8 }),
    run({ room: name, seats }) {
      const room = find(name)
      // Held between 2 and 30: 1 becomes 2, and 40 becomes 30.
      const kickedUserIds = resizeSeats(room, Math.min(Math.max(seats, 2), 30))
      // Whoever lost their seat with the change must not go on speaking, so this comes before the
      // room is told.
      for (const userId of kickedUserIds) service.voice.allowPublishing(room._id, userId, false)
      tellRoom(service, room, 'voice:mic_mode_changed', { maxSeats: room.maxSeats, kickedUserIds })
    },
  })
  control.add({
    area: 'Rooms',
    label: 'Role in a room',
    fields: () => ({ room: names(), role: ['admin', 'guest', 'host'] }),
    runFor(user, { room: name, role }) {
      const room = find(name)
      const { _id: roomId, admins } = room
      const { _id: userId } = user
      const who = { roomId, user: roomUser(user) }
      if (role === 'admin') {
        admins.add(userId)
        return tellRoom(service, room, 'room:admin_added', who)
      }
      // Reached by 'guest' and 'host'. The room hears of a removal only if the person was an
      // admin, and a host made 'guest' stays the host.
      if (admins.delete(userId)) tellRoom(service, room, 'room:admin_removed', { ...who, userId })
      if (role === 'guest') return
      // A new host is no longer listed among the admins, and the former host gets no other role in
      // exchange.
      room.host = user
      tellRoom(service, room, 'room:updated', { room: { host: who.user } })
    },
  })
  control.add({
    area: 'Rooms',
    label: 'Theme',
    fields: () => ({ room: names(), theme: Object.keys(themes) }),
    // 'none' stands for null, which is passed on as no theme.
    run: ({ room, theme }) => changeTheme(service, find(room), themes[theme] ?? null),
  })
}
