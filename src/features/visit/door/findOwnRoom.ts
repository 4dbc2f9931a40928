import type { RoomRecord } from '@protocol/rooms'
import { getUserActiveRoom, openRoom } from '../roomsApi'
import { unlessMoved } from '../unlessMoved'

/** The own room, opened again if need be. Null: they have none. */
export async function findOwnRoom(): Promise<RoomRecord | null> {
  const { hasActiveRoom, room } = (await unlessMoved(getUserActiveRoom)) ?? {}
  if (!hasActiveRoom || !room) return null
  if (room.isActive === false) await unlessMoved(() => openRoom(room._id))
  return room
}
