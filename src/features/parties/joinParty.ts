import type { Party } from '@protocol/parties'
import { enterRoom } from '@/features/visit/roomVisit'

/** Into the room where it takes place, if there is one. */
export function joinParty({ room }: Party): void {
  if (room) void enterRoom(room.id, room.name, room.cover)
}
