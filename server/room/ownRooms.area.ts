/*
 * Lets people open, close and reopen a room of their own, one for each host, and clears up after a
 * deleted person. A new room goes from the checked form through its cover to openRoom. Later calls
 * only switch it on and off.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { isVip5 } from '../people/isVip5'
import { receiveCover, takeCover } from './looks/covers'
import { leaveRoom } from './places'
import { closeRoom, findRoom, newRoom, openRoom, ownRoom, recordOf } from './rooms'

const TAGS = ['happy', 'gaming', 'music', 'chat', 'party', 'study', 'fitness', 'cooking', 'art', 'tech']
/** Only here: later on everybody's cover may move. */
const SEAT_COUNTS = [2, 5, 8, 9, 12, 15, 20]

/** A form brings everything as text. */
function readRoom(body: Record<string, unknown>) {
  // Missing fields fail the checks below: the name becomes '', the tag 'undefined' and the seat
  // count NaN.
  const roomName = String(body.roomName ?? '').trim()
  const roomTag = String(body.roomTag)
  const maxSeats = Number(body.maxSeats)
  // Undefined stands for an open room. Anything but 'true' makes it private, so a form without
  // isPublic needs a password.
  const password = String(body.isPublic) === 'true' ? undefined : String(body.password ?? '').trim()
  if (roomName.length < 3 || roomName.length > 50) refuse('VALIDATION_ERROR', 'Room names have 3 to 50 characters.')
  if (!TAGS.includes(roomTag)) refuse('VALIDATION_ERROR', 'There is no such room category.')
  if (!SEAT_COUNTS.includes(maxSeats)) refuse('VALIDATION_ERROR', 'Rooms cannot have this number of seats.')
  if (password !== undefined && password.length < 4) {
    refuse('VALIDATION_ERROR', 'Private rooms need a password of at least 4 characters.')
  }
  return { roomName, roomTag, maxSeats, password }
}

export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('coversWait', () => ({ on: false }))
  onDeletion(service, ({ _id }) => {
    // They leave wherever they are before their own room is closed, and its record goes last.
    for (const room of db.rooms.values()) if (room.people.has(_id)) leaveRoom(service, room, _id)
    const own = ownRoom(db, _id)
    if (own?.isActive) closeRoom(service, own)
    if (own) db.rooms.delete(own._id)
  })

  route('POST /voice/rooms', async ({ user, body, files }) => {
    // Comes first, so that a faulty form is refused before its picture is received.
    const details = readRoom(body)
    const cover = files.coverImage && (await receiveCover(files.coverImage, body, isVip5(user)))
    // After all waiting, so that two requests at once make one room.
    if (ownRoom(db, user._id)) refuse('ROOM_EXISTS', 'You already have a room.')
    const room = newRoom({ ...details, host: user })
    const isPending = takeCover(service, room, cover)
    openRoom(service, room)
    return { room: recordOf(room), coverPendingApproval: isPending }
  })

  route('PUT /voice/rooms/:id', ({ user, params, body }) => {
    const room = findRoom(db, params.id)
    // Stricter than findOwned: co-owners are refused too.
    if (room.host !== user) refuse('NOT_HOST', 'Only the host can do this.', 403)
    if (body.isActive && !room.isActive) openRoom(service, room)
    // Compared with false, so that a body without isActive closes nothing. Closing a closed room
    // does nothing either.
    if (body.isActive === false && room.isActive) closeRoom(service, room)
  })
}
