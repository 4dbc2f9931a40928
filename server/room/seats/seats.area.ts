/*
 * Answers what the apps ask and send about seats: looking at a room, taking and leaving seats,
 * locks, mutes, removals, microphones and reactions. Most handlers find the room with the caller
 * inside it, check the rights, change the seat and then tell the room. `refuse` ends a handler on
 * the spot, so the checks have to stand before the first change. The one state kept here is a flag
 * that the operator sets and the next request for a seat uses up.
 */
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { usable } from '../../mall/holdings'
import { ownEmojis, react } from '../chat/reactions'
import { liveRecord, pendingSeats, rightsIn, seatRecords, settingsOf } from '../liveRecord'
import { enterRoom } from '../places'
import { findInside, findRoom, type Room } from '../rooms'
import { ownRecord, roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { freeSeat, removeFromSeat, seatPerson, setMicrophone, standUpElsewhere } from './seating'
import { findSeat, seatNumberOf } from './seats'

/** Seats, and who may do what with them. */
export const area: Area = (service) => {
  const { clock, control, db, onEvent, route, voice } = service
  // One flag for all rooms: the next request for a seat uses it, whichever room that is for.
  let isSomebodyFaster = false

  // The order decides: a host on a seat is still 'host', and an admin on a seat still 'admin'.
  const roleIn = (room: Room, userId: string) => {
    if (room.host._id === userId) return 'host'
    if (room.admins.has(userId)) return 'admin'
    return seatNumberOf(room, userId) ? 'speaker' : 'listener'
  }

  route('GET /voice/rooms/:id', ({ user, params }) => {
    const room = findRoom(db, params.id)
    const isInside = room.people.has(user._id)
    // Those inside see everything, also in a private room. Those outside see the seats only if
    // there is no password, and never the members.
    const isOpen = isInside || room.password === undefined
    const people = [...room.people].flatMap((id) => db.people.get(id) ?? [])
    return {
      room: liveRecord(db, room, user),
      settings: settingsOf(room),
      // Who only looks through the door hears no names.
      seats: isOpen ? seatRecords(db, room) : [],
      pendingSeats: isOpen ? pendingSeats(db, room) : [],
      members: isInside ? people.map((person) => ({ user: roomUser(person), role: roleIn(room, person._id) })) : [],
      ...(isInside && { member: { user: ownRecord(user), role: roleIn(room, user._id) } }),
    }
  })

  route('POST /voice/rooms/:id/seats/take', ({ user, params, body }) => {
    const room = findInside(db, params.id, user)
    const seatNumber = Number(body.seatNumber)
    if (isSomebodyFaster) {
      // Reset first, so that it works once even if something below fails.
      isSomebodyFaster = false
      // Somebody from the crowd without a seat in this room takes the very seat that was asked
      // for, so the real request below meets a seat that isn't free.
      const rival = [...db.crowd.keys()].findLast((id) => !seatNumberOf(room, id)) ?? ''
      enterRoom(service, room, rival)
      seatPerson(service, room, rival, seatNumber)
    }
    // The right to `take` doesn't decide whether the request is allowed; it is handed on as
    // `mayOpenLocks`.
    seatPerson(service, room, user._id, seatNumber, rightsIn(db, room, user, null).take)
    // Only after the seat here is theirs: if taking it fails, they keep the one in the other room.
    standUpElsewhere(service, room, user._id)
    const { isSeatMuted: seatMuted = false } = findSeat(room, seatNumber)
    return { voice: voice.configFor(room._id, user._id, !user.micBanned), seat: { seatNumber, seatMuted } }
  })

  route('POST /voice/rooms/:id/seats/leave', ({ user, params }) => {
    // Doesn't ask that they are inside. Giving up a seat that was merely kept for them counts as
    // success too.
    if (!freeSeat(service, findRoom(db, params.id), user._id)) refuse('NO_SEAT', 'You are on no seat.', 404)
  })

  route('POST /voice/rooms/:id/listener-credentials', ({ user, params }) => {
    // The false stands where taking a seat passes `!user.micBanned`, so these credentials don't
    // allow publishing, not even for somebody on a seat.
    const config = voice.configFor(findInside(db, params.id, user)._id, user._id, false)
    return config ?? refuse('NO_VOICE', 'Voice is not available.', 503)
  })

  onEvent('voice:toggle_seat_lock', (user, { roomId, seatNumber, isLocked }) => {
    const room = findInside(db, roomId, user)
    const seat = findSeat(room, seatNumber)
    // Rights are judged against whoever sits there, or null for an empty seat.
    if (!rightsIn(db, room, user, seat.userId ?? null).lock) refuse('PERMISSION_DENIED', 'You may not lock this seat.')
    // Anything but true unlocks. The room is told the stored value, not the one that was sent.
    seat.isLocked = isLocked === true
    // Apps show a seat that was opened as an empty one.
    if (!seat.isLocked && !seat.userId) seat.isSeatMuted = false
    tellRoom(service, room, 'voice:seat_lock_toggled', { seatNumber, isLocked: seat.isLocked })
    return { ok: true }
  })

  onEvent('voice:toggle_seat_mute', (user, { roomId, seatNumber, seatMuted }) => {
    const room = findInside(db, roomId, user)
    const seat = findSeat(room, seatNumber)
    if (!rightsIn(db, room, user, seat.userId ?? null).mute) refuse('PERMISSION_DENIED', 'You may not mute this seat.')
    // Concerns the seat, not the person: their own `isMuted` stays as it was.
    seat.isSeatMuted = seatMuted === true
    tellRoom(service, room, 'voice:seat_mute_toggled', { seatNumber, seatMuted: seat.isSeatMuted })
    return { ok: true }
  })

  onEvent('voice:kick_from_seat', (user, { roomId, targetUserId }) => {
    const room = findInside(db, roomId, user)
    if (!rightsIn(db, room, user, targetUserId).kickSeat) refuse('PERMISSION_DENIED', 'You may not remove this user.')
    removeFromSeat(service, room, targetUserId)
    return { ok: true }
  })

  // Without a target it is about the sender's own microphone.
  onEvent('voice:toggle_mic', (user, { roomId, isMuted, targetUserId = user._id }) => {
    const room = findInside(db, roomId, user)
    const isOwn = targetUserId === user._id
    // The same right covers muting others and unmuting them.
    if (!isOwn && !rightsIn(db, room, user, targetUserId).mute)
      refuse('PERMISSION_DENIED', 'You may not mute this user.')
    // Without a seat the number is 0, so index -1 finds nothing and the request is refused below.
    const seat = room.seats[seatNumberOf(room, targetUserId) - 1]
    if (!seat) refuse('NO_SEAT', isOwn ? 'Take a seat first.' : 'This user sits on no seat.')
    // This check and the next stop only unmuting; muting is possible at any time.
    if (!isMuted && seat.isSeatMuted) refuse('SEAT_MUTED', 'The host has muted this seat.')
    if (!isMuted && db.people.get(targetUserId)?.micBanned) refuse('MIC_BANNED', 'This microphone is restricted.')
    setMicrophone(service, room, targetUserId, isMuted)
    return { ok: true }
  })

  onEvent('voice:emoji_reaction', (user, { roomId, emojiId }) => {
    const room = findInside(db, roomId, user)
    // Either a holding that is usable at this moment or one of their own emojis is enough.
    const isTheirs =
      usable(db, user._id, 'emoji', emojiId, clock.now()) || ownEmojis(db, user._id).some(({ _id }) => _id === emojiId)
    if (!isTheirs) refuse('EMOJI_NOT_OWNED', 'This emoji is not yours, or has run out.', 403)
    react(service, room, user._id, emojiId)
  })

  control.add({
    area: 'Seats',
    label: 'Somebody is faster at the next seat',
    run: () => {
      // Nothing happens yet: the rival appears with the next request for a seat.
      isSomebodyFaster = true
    },
  })

  // Older servers wanted to hear it from the app.
  onEvent('voice:seat_taken', () => undefined)
}
