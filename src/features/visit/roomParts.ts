import type { BattleServerEvents } from '@protocol/battles'
import type { LiveRoomRecord, LiveRoomServerEvents } from '@protocol/room'
import type { RoomOrderServerEvents } from '@protocol/roomOrder'
import type { HiddenPerson } from './roomTypes'
import type { RoomState } from './useRoom'

export type ChangingEvents = LiveRoomServerEvents & BattleServerEvents & RoomOrderServerEvents

export type RoomChanges = {
  [Name in keyof ChangingEvents]?: (room: RoomState, data: ChangingEvents[Name]) => Partial<RoomState>
}

/** What becomes of the fields that an area has added to the room. */
export type RoomPart = {
  /** With events. */
  changes?: RoomChanges
  /** With the record of a room that has just been loaded. */
  load?: (record: LiveRoomRecord) => Partial<RoomState>
  /** When somebody hides. The same values when nothing names them. */
  mask?: (room: RoomState, hidden: readonly HiddenPerson[]) => Partial<RoomState>
}

export const roomParts: RoomPart[] = []

/** Beside `addRoomState`, in the same file: whoever has the fields has this too. */
export const addRoomPart = (part: RoomPart): void => void roomParts.push(part)
