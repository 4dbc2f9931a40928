import type { RoomListUpdate } from '@protocol/rooms'
import type { RoomSummary } from '@/features/room/session/roomSummary'

/** What an event does to a list of rooms. The same list when nobody could see a difference. */
export function nextRooms(rooms: readonly RoomSummary[], _event: RoomListUpdate): readonly RoomSummary[] {
  return rooms
}
