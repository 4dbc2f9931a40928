import type { LiveRoomServerEvents } from '@protocol/room'
import type { RoomState } from './useRoom'

/** An event of the room with its payload: `{ name: 'room:seat_left', data: { seatNumber: 3 } }`. */
export type RoomChange = {
  [Name in keyof LiveRoomServerEvents]: { name: Name; data: LiveRoomServerEvents[Name] }
}[keyof LiveRoomServerEvents]

/** Who looks at the room: their own seat is masked while they hide. */
export type Viewer = { id: string; isInvisible: boolean }

/** What an event does to the room's people and seats. The same object when nobody could see a difference. */
export function changeRoom(room: RoomState, _change: RoomChange, _viewer: Viewer): RoomState {
  return room
}
