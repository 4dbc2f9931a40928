/*
 * Gives the staff a searchable list of all rooms, and admins a closer look with the power to
 * close, open and clear them. Two gates share the 'rooms' right, and the second also asks for an
 * admin. Everything is read from the live rooms in db.rooms, so the counts are those of the
 * moment.
 */
import type { StaffRoom, StaffSeat } from '@protocol/staff'
import { plainText } from '@/ui/text/plainText'
import { numberedPage } from '../core/pages'
import type { Area } from '../core/service'
import { comeBack } from '../room/order'
import { closeByForce, findRoom, openRoom, type Room } from '../room/rooms'
import { gate, worksIn } from './gate'
import { removeByStaff } from './removeByStaff'

/** All rooms, also those that nobody finds. Admins switch them off and on, and see who sits there. */
export const area: Area = (service) => {
  const { db } = service
  const worksInRooms = worksIn('rooms')
  const onRooms = gate(service, worksInRooms)
  // Being an admin is not enough: one whose listed areas leave out 'rooms' is refused as well.
  const onSwitch = gate(service, (rights) => rights.isAdmin && worksInRooms(rights))

  onRooms('GET /admin/voice/rooms', ({ params }) => {
    // Search text and room name both go through plainText, which is how 'cati' finds 'Çatı'.
    const wanted = plainText(params.search ?? '')
    // Only the exact text 'true' narrows the list to live rooms; 'false' or nothing shows all. The
    // fullest rooms come first.
    const found = [...db.rooms.values()]
      .filter((room) => plainText(room.roomName).includes(wanted) && (params.isLive !== 'true' || isLive(room)))
      .toSorted((one, other) => other.people.size - one.people.size)
    const { rows, pagination } = numberedPage(found, params)
    // The pager's own field names are changed here into the ones this answer uses.
    const { page, pages: totalPages, total: totalRooms } = pagination
    return { rooms: rows.map(recordOf), pagination: { page, totalPages, totalRooms } }
  })

  onSwitch('GET /admin/voice/rooms/:id', ({ params }) => {
    const room = findRoom(db, params.id)
    // Empty seats drop out, but seatNumber stays the index in room.seats, counted from 0: if only
    // the third seat is taken, there is one entry with seatNumber 2.
    const currentSeats = room.seats.flatMap(({ userId }, seatNumber): StaffSeat[] => {
      const user = db.people.get(userId ?? '')
      if (!user) return []
      const { _id, username, fullName, profilePicture } = user
      // The room id and the seat's index together make an id that differs for each seat.
      return [{ _id: `${room._id} ${seatNumber}`, seatNumber, user: { _id, username, fullName, profilePicture } }]
    })
    return { room: recordOf(room), currentSeats, stats: { currentOnlineMembers: room.people.size } }
  })

  onSwitch('POST /admin/voice/rooms/:id/toggle-status', ({ params }) => {
    const room = findRoom(db, params.id)
    // The present state decides, not the caller: sending the same call twice closes the room and
    // opens it again.
    if (room.isActive) return closeByForce(service, room)
    openRoom(service, room)
    comeBack(service, room, room.host._id)
  })
  // Refused with USER_LEFT when that person is no longer in the room.
  onSwitch('POST /admin/voice/rooms/:id/kick/:userId', ({ user, params }) =>
    removeByStaff(service, findRoom(db, params.id), params.userId, user),
  )
}

/**
 * An open room with nobody inside is active but not live.
 */
const isLive = ({ isActive, people }: Room): boolean => isActive && people.size > 0

/**
 * The full record for both the list and the single room. A room is public only if it has no
 * password and is not hidden, and it counts as flagged as soon as a reason is set.
 */
const recordOf = (room: Room): StaffRoom => ({
  _id: room._id,
  roomName: room.roomName,
  coverImage: room.coverImage,
  host: { username: room.host.username, fullName: room.host.fullName },
  currentStats: { currentMembers: room.people.size, currentSeats: room.seats.filter(({ userId }) => userId).length },
  isLive: isLive(room),
  isActive: room.isActive,
  isPublic: room.password === undefined && !room.isHidden,
  maxSeats: room.maxSeats,
  createdAt: new Date(room.createdAt).toISOString(),
  isFlagged: room.flagReason !== undefined,
  flagReason: room.flagReason,
})
