/*
 * Lets owners edit the name, tag, announcement and cover of a room. The texts are checked first,
 * then the cover is received, then the room changes, and only what differs is told to the people
 * inside and to the home screens. A cover that waits for approval is told by the time it has been
 * waiting since. A control also makes somebody a co-owner.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { liveRecord } from './liveRecord'
import { receiveCover, takeCover } from './looks/covers'
import { namedRooms } from './namedRooms'
import { findOwned } from './owners'
import { type Room, tellHomes } from './rooms'
import { roomUser } from './roomUser'
import { tellRoom } from './tellRoom'

const TAGS = ['any', 'chat', 'party', 'sing', 'radio', 'poetry', 'game', 'soccer', 'birthday', 'emotion', 'dj']
const LONGEST_ANNOUNCEMENT = 300

/** A form brings everything as text. */
function readEdit(room: Room, body: Record<string, unknown>) {
  // A missing field becomes an empty text. For the name that fails the length check below, while a
  // missing announcement clears the old one.
  const roomName = String(body.roomName ?? '').trim()
  const roomTag = String(body.roomTag ?? '')
  const announcement = String(body.announcement ?? '')
  if (roomName.length < 3 || roomName.length > 50) refuse('VALIDATION_ERROR', 'Room names have 3 to 50 characters.')
  // Rooms begin with a tag of another list, and may keep it.
  if (!TAGS.includes(roomTag) && roomTag !== room.roomTag) refuse('VALIDATION_ERROR', 'There is no such tag.')
  if (announcement.length > LONGEST_ANNOUNCEMENT) refuse('VALIDATION_ERROR', 'This announcement is too long.')
  return { roomName, roomTag, announcement }
}

/** How owners change their room while it is open. */
export const area: Area = (service) => {
  const { control, db, route } = service

  route('PUT /voice/rooms/:id/edit', async ({ user, params, body, files }) => {
    const room = findOwned(db, params.id, user)
    // Comes before the cover, so that a refused text ends the request without any picture being
    // received.
    const wanted = readEdit(room, body)
    const cover = files.coverImage && (await receiveCover(files.coverImage, body))

    // These old values must be read before takeCover and Object.assign touch the room, or the
    // comparison would find no change. Reading them after the await also brings in whatever
    // changed in the meantime.
    const { roomName, roomTag, announcement = '', coverImage } = room
    const isPending = takeCover(service, room, cover)
    Object.assign(room, wanted)
    // Apps send all three texts each time. Told again, an old announcement would be announced again.
    const updates = changed({ roomName, roomTag, announcement, coverImage }, { ...wanted, coverImage: room.coverImage })
    // A waiting cover is told even if `updates` is empty, since nothing else shows that it waits.
    if (isPending) {
      const { coverPendingSince } = liveRecord(db, room)
      tellRoom(service, room, 'room:updated', { updates, room: { coverPendingSince }, updatedBy: roomUser(user) })
    } else if (Object.keys(updates).length > 0) {
      tellRoom(service, room, 'room:updated', { updates, updatedBy: roomUser(user) })
    }
    // Home screens get no announcements. If that alone changed, they are told nothing.
    const { announcement: _, ...shown } = updates
    if (Object.keys(shown).length > 0) tellHomes(service, { type: 'updated', roomId: room._id, ...shown })
    return { room: liveRecord(db, room, user), coverPendingApproval: isPending }
  })

  const { find, names } = namedRooms(db)
  control.add({
    area: 'Order',
    label: 'Make co-owner',
    fields: () => ({ room: names() }),
    runFor({ _id }, { room: name }) {
      const room = find(name)
      // Being a set, it holds somebody who is chosen twice only once.
      room.coOwners = new Set([...(room.coOwners ?? []), _id])
    },
  })
}

/**
 * Goes by the fields of `after` and compares with !==, so it suits plain values, not objects. From
 * chat to party under the same name, only roomTag is left.
 */
function changed<Fields extends object>(before: Fields, after: Fields): Partial<Fields> {
  const names = Object.keys(after) as (keyof Fields)[]
  return Object.fromEntries(
    names.filter((name) => after[name] !== before[name]).map((name) => [name, after[name]]),
  ) as Partial<Fields>
}
