import { concernsRoom } from '@/core/connection/useSocketEvents'
import { maskPeople } from './people/maskPeople'
import { changeRoom, type RoomChange } from './roomChanges'
import type { ChangingEvents } from './roomParts'
import { useRoomVisit } from './roomVisit'
import { useRoom } from './useRoom'

/**
 * The one way by which events change the room. Lines, notices and sounds that come with them stand in
 * the areas' `.room.ts` files. False: the event belongs to another room, and nobody should hear of it.
 */
export function applyChange<Name extends keyof ChangingEvents>(name: Name, data: ChangingEvents[Name]): boolean {
  if (!concernsRoom(data, useRoomVisit.getState().activeRoomId)) return false
  useRoom.setState((room) => maskPeople(changeRoom(room, { name, data } as RoomChange), room))
  return true
}
