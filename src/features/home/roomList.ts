import type { RoomListUpdate, RoomRecord } from '@protocol/rooms'
import { formatRoomData, getRoomColor, type RoomSummary } from '@/features/visit/roomSummary'

type Rooms = readonly RoomSummary[]

/** So many rooms come at a time. */
export const ROOM_PAGE = 20

/** Where the list goes on, on page `next` at the latest. Each room that closes moves the later ones up. */
export const pageAfter = (rooms: Rooms, next: number) => Math.min(next, Math.floor(rooms.length / ROOM_PAGE) + 1)

/**
 * What an event does to a list of rooms. The same list when nobody could see a difference.
 * New rooms come in by `insertBelowPinned`: whether one belongs here is for the list to say.
 */
export function nextRooms(rooms: Rooms, event: RoomListUpdate): Rooms {
  switch (event.type) {
    case 'created': {
      const room = event.room && formatRoomData(event.room)
      return room ? change(rooms, room._id, () => room) : rooms
    }
    case 'closed':
    case 'hidden':
      return isListed(rooms, event.roomId) ? rooms.filter(({ _id }) => _id !== event.roomId) : rooms
    case 'count_updated':
      return change(rooms, event.roomId, () => ({ participants: event.count }))
    case 'updated':
      return change(rooms, event.roomId, (room) => {
        const tag = event.roomTag ?? room.tag
        return {
          name: event.roomName ?? room.name,
          image: event.coverImage ?? room.image,
          tag,
          color: getRoomColor(tag),
        }
      })
    case 'pouch':
      return change(rooms, event.roomId, () => ({ hasActivePouch: Boolean(event.active) }))
    default:
      return rooms
  }
}

export const isListed = (rooms: Rooms, id: string): boolean => rooms.some(({ _id }) => _id === id)

/** A pinned room comes first of all, any other right after the pinned ones. */
export function insertBelowPinned(rooms: Rooms, room: RoomSummary): Rooms {
  const firstPlain = rooms.findIndex(({ pinnedTop }) => !pinnedTop)
  const place = room.pinnedTop ? 0 : firstPlain < 0 ? rooms.length : firstPlain
  return [...rooms.slice(0, place), room, ...rooms.slice(place)]
}

/** Whether a room belongs under a country. One that names none, or no country at all, may be from there. */
export const isFrom = (country: string | null, { location }: RoomRecord, isCountry: (name: string) => boolean) =>
  !country || !location || location === country || !isCountry(location)

function change(rooms: Rooms, id: string, edit: (room: RoomSummary) => Partial<RoomSummary>): Rooms {
  return isListed(rooms, id) ? rooms.map((room) => (room._id === id ? { ...room, ...edit(room) } : room)) : rooms
}
