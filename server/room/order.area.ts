/*
 * Registers the HTTP routes, socket events and control panel entries that keep a room in order:
 * admins, settings, removals, blocks, seat counts and invitations. A handler that needs a right
 * gets its room through findOwned or findModerated, or asks rightsIn itself, then changes the room
 * and tells those it concerns. A refusal throws, so checks stand before the first change.
 * Invitations live in the seat's keptFor and in timers on the service's clock. The control entries
 * call the same functions without asking for rights.
 */
import type { SessionUser } from '@protocol/auth'
import { Refusal, refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { refuseOtherSeats } from './contests/battles'
import { orSayWhy } from './hostCommands'
import { rightsIn, settingsOf } from './liveRecord'
import { namedRooms } from './namedRooms'
import { block, blockedBy, removePerson, unblock } from './order'
import { findOwned } from './owners'
import { closeByForce, findRoom, type Room, tellHomes } from './rooms'
import { roomUser } from './roomUser'
import { removeFromSeat, seatPerson } from './seats/seating'
import { findSeat, giveUpKept, resizeSeats } from './seats/seats'
import { tellRoom } from './tellRoom'

const MOST_ADMINS = 13
/**
 * A new room cannot start with 10 or 30 seats, but it can change to them here.
 */
const SEAT_COUNTS = [2, 5, 8, 9, 10, 12, 15, 20, 30]
const INVITATION_MS = 30_000
/** Simulated people think about it for a moment. */
const ACCEPT_MS = 2000

/** Those that are answered. */
const commands = [
  'voice:kick_from_room',
  'voice:kick_from_seat',
  'voice:invite_to_seat',
  'voice:toggle_seat_lock',
  'voice:toggle_seat_mute',
] as const

/** What hosts and admins do to keep a room in order. */
export const area: Area = (service) => {
  const { clock, control, db, faults, onEvent, push, route, seed } = service
  // From the blocker's id to a map of blocked ids, each with the time of the block in
  // milliseconds.
  seed('blocks', () => new Map())

  // The moderator has to be in the room: even the host is refused from outside. The null asks for
  // rights that concern no particular person.
  const findModerated = (roomId: string, user: SessionUser): Room => {
    const room = findRoom(db, roomId)
    const isModerator = room.people.has(user._id) && rightsIn(db, room, user, null).lock
    return isModerator ? room : refuse('ERROR_PERMISSION', 'Only the host and admins can do this.', 403)
  }
  const findUser = (id: string): SessionUser => db.people.get(id) ?? refuse('USER_NOT_FOUND', 'There is no such user.')

  route('POST /voice/rooms/:id/admins', ({ user, params, body }) => {
    const room = findOwned(db, params.id, user)
    const admin = findUser(body.targetUserId)
    // Counted before adding: with 12 admins a thirteenth still gets in, with 13 the call is
    // refused, even for somebody who is an admin already.
    if (room.admins.size >= MOST_ADMINS) refuse('TOO_MANY_ADMINS', `A room has at most ${MOST_ADMINS} admins.`)
    room.admins.add(admin._id)
    tellRoom(service, room, 'room:admin_added', { roomId: room._id, user: roomUser(admin) })
  })
  route('DELETE /voice/rooms/:id/admins/:userId', ({ user, params }) => {
    const room = findOwned(db, params.id, user)
    // Nothing was deleted, so there is no news for the room.
    if (!room.admins.delete(params.userId)) return
    const { userId } = params
    tellRoom(service, room, 'room:admin_removed', { roomId: room._id, user: roomUser(findUser(userId)), userId })
  })

  route('PUT /voice/rooms/:id/settings', ({ user, params, body }) => {
    const room = findOwned(db, params.id, user)
    const { password, isPublic, isHidden, allowImages } = body
    // Judged by the password from before this request, so an open room has to be locked in one
    // request and hidden in the next.
    if (isHidden && room.password === undefined) refuse('ROOM_NOT_LOCKED', 'Lock the room before hiding it.')
    // Blank text becomes '' after trimming and is refused before anything is assigned. Null or a
    // missing password leaves the old one.
    if (typeof password === 'string') room.password = password.trim() || refuse('VALIDATION_ERROR', 'No password.')
    // A room is open when it has no password, so false does nothing here: locking takes a
    // password.
    if (isPublic) {
      room.password = undefined
      room.isHidden = false
    }
    // False is a wish too, and only undefined leaves the setting as it is.
    if (isHidden !== undefined) {
      room.isHidden = isHidden
      tellHomes(service, { type: isHidden ? 'hidden' : 'visible', roomId: room._id })
    }
    if (allowImages !== undefined) room.allowImages = allowImages
    // Read after all changes, so that the room and the caller get the new state.
    const settings = settingsOf(room)
    tellRoom(service, room, 'room:updated', { settings, room: { isPublic: room.password === undefined } })
    return { settings }
  })

  onEvent('voice:kick_from_room', (user, { roomId, targetUserId }) => {
    const room = findRoom(db, roomId)
    if (!room.people.has(user._id) || !rightsIn(db, room, user, targetUserId).kickRoom) {
      // This one says it in fields of its own.
      return { ok: false, error: 'ERROR_PERMISSION', message: 'You may not remove this user.' }
    }
    // Also keeps them out for a minute. If they are not in the room it does nothing, and the
    // answer is still ok.
    removePerson(service, room, targetUserId, user)
    return { ok: true }
  })
  const tellBlocked = (user: SessionUser) =>
    push.toUser(user._id, 'voice:banned_users', { bannedUsers: blockedBy(service, user) })
  onEvent('voice:get_banned_users', (user, { roomId }) => {
    // Called for its refusal alone. The list that follows holds the caller's own blocks, not those
    // of the room.
    findOwned(db, roomId, user)
    tellBlocked(user)
  })
  onEvent('voice:unban_user', (user, { roomId, targetUserId }) => {
    findOwned(db, roomId, user)
    unblock(service, user, targetUserId)
    // Another owner may still keep them out: then the room hears nothing.
    tellBlocked(user)
  })

  onEvent('voice:change_mic_mode', (user, { roomId, maxSeats }) =>
    orSayWhy(service, user, () => {
      const room = findModerated(roomId, user)
      if (!SEAT_COUNTS.includes(maxSeats)) refuse('VALIDATION_ERROR', 'Rooms cannot have this number of seats.')
      refuseOtherSeats(db, room, maxSeats)
      // Comes after all checks, because it takes seats away. From 12 seats to 8, somebody on seat
      // 11 is among the returned ids; they stay in the room but may no longer publish sound.
      const kickedUserIds = resizeSeats(room, maxSeats)
      for (const userId of kickedUserIds) service.voice.allowPublishing(room._id, userId, false)
      tellRoom(service, room, 'voice:mic_mode_changed', { maxSeats, kickedUserIds })
    }),
  )

  // The latest invitation from any room, kept so that the control panel can send it again.
  let lastInvitation: Parameters<typeof push.toUser<'voice:seat_invitation'>>[2] | undefined
  function invite(room: Room, by: SessionUser, targetUserId: string, seatNumber: number) {
    const target = findUser(targetUserId)
    const seat = findSeat(room, seatNumber)
    if (!room.people.has(targetUserId)) refuse('NOT_IN_ROOM', 'This user has left the room.')
    if (seat.userId) refuse('SEAT_OCCUPIED', 'Seat is already occupied')
    // One seat is kept for them at a time.
    decline(room, targetUserId)
    // Has to follow decline, which would otherwise give up this seat as well.
    seat.keptFor = targetUserId
    tellRoom(service, room, 'voice:seat_pending', { seatNumber, user: roomUser(target) })
    // One moment serves both the expiresAt sent to the client and the timer.
    const end = clock.now() + INVITATION_MS
    const invitation = { seatNumber, invitedBy: roomUser(by), expiresAt: new Date(end).toISOString() }
    push.toUser(targetUserId, 'voice:seat_invitation', invitation)
    lastInvitation = invitation
    clock.at(end, () => decline(room, targetUserId))
    // Only simulated people accept by themselves, 2 seconds into the 30.
    if (db.crowd.has(targetUserId)) clock.at(clock.now() + ACCEPT_MS, () => accept(room, targetUserId, seatNumber))
  }
  // Serves a refusal, the end of the time and a newer invitation alike. When giveUpKept returns no
  // seats, the room hears nothing.
  function decline(room: Room, userId: string) {
    for (const seatNumber of giveUpKept(room, userId)) {
      tellRoom(service, room, 'voice:seat_pending_cleared', { seatNumber })
    }
  }
  function accept(room: Room, userId: string, seatNumber: number) {
    try {
      // They may have left in the meantime. This runs from a timer with no caller to answer, so a
      // refusal ends here and other errors go on.
      if (room.people.has(userId)) seatPerson(service, room, userId, seatNumber, true)
    } catch (error) {
      // Somebody else has it by now.
      if (!(error instanceof Refusal)) throw error
    }
  }

  onEvent('voice:invite_to_seat', (user, { roomId, targetUserId, seatNumber }) => {
    invite(findModerated(roomId, user), user, targetUserId, seatNumber)
    return { ok: true }
  })
  // Gives up what is kept for the caller in this room, whatever seat number the app sends along.
  onEvent('voice:decline_seat_invitation', (user, { roomId }) => decline(findRoom(db, roomId), user._id))
  onEvent('voice:request_mic', (user, { roomId }) => askForMicrophone(findRoom(db, roomId), user))

  const askForMicrophone = (room: Room, user: SessionUser) =>
    tellRoom(service, room, 'voice:mic_request', { user: { ...roomUser(user), userId: user._id } })

  const { names, find } = namedRooms(db)
  const deeds = ['remove from the seat', 'remove from the room', 'ban', 'ask for the microphone', 'invite'] as const

  control.add({
    area: 'Order',
    label: 'Keep order',
    fields: () => ({ room: names(), how: deeds, seat: 6 }),
    // The chosen person is the one it happens to, and the host counts as the one who does it.
    runFor(user, { room: name, how, seat }) {
      const room = find(name)
      const { _id: userId } = user
      if (how === 'remove from the seat') removeFromSeat(service, room, userId)
      if (how === 'remove from the room') removePerson(service, room, userId, room.host)
      // Reaches beyond the chosen room: they are sent out of all rooms the host owns or co-owns,
      // except one they host themselves.
      if (how === 'ban') block(service, room.host, userId)
      if (how === 'ask for the microphone') askForMicrophone(room, user)
      if (how === 'invite') invite(room, room.host, userId, seat)
    },
  })
  control.add({
    area: 'Order',
    label: 'Same invitation again',
    // Sends the old expiresAt, which may have passed, and keeps no seat. Before the first
    // invitation it does nothing.
    runFor: ({ _id }) => lastInvitation && push.toUser(_id, 'voice:seat_invitation', lastInvitation),
  })
  control.add({
    area: 'Order',
    label: 'Slow down',
    fields: () => ({ retryAfterMs: 1200 }),
    // Only tells the app to wait; no limit is set here.
    runFor: ({ _id }, { retryAfterMs }) =>
      push.toUser(_id, 'voice:rate_limited', { retryAfterMs, event: 'voice:send_message' }),
  })
  control.add({
    area: 'Faults',
    label: 'Next command of a moderator',
    fields: () => ({ command: commands, answer: ['refusal', 'empty', 'none'] }) as const,
    run({ command, answer }) {
      // A refusal of these commands travels as a normal answer with status 200 and ok: false in
      // its body, so the fault imitates just that.
      const refusal = JSON.stringify({ ok: false, error: 'ERROR_PERMISSION', message: 'The operator refuses.' })
      if (answer === 'none') faults.add(command, 1, { kind: 'never' })
      else faults.add(command, 1, { kind: 'instead', status: 200, body: answer === 'refusal' ? refusal : '' })
    },
  })
  control.add({
    area: 'Order',
    label: 'Close a room by force',
    fields: () => ({ room: names() }),
    run: ({ room }) => closeByForce(service, find(room)),
  })
}
