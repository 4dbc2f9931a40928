import { go } from '@/core/navigation'
import { getUserActiveRoom, openRoom } from '@/features/room/session/roomsApi'
import { enterRoom } from '@/features/room/session/roomVisit'
import { unlessMoved } from '@/features/room/session/unlessMoved'
import { isSilent } from '@/ui/failureText'

/** Leads into the own room, opened again if need be. Whoever has none, or can't reach it, gets the form for a new one. */
export async function openOwnRoom(): Promise<void> {
  try {
    const { hasActiveRoom, room } = await unlessMoved(getUserActiveRoom)
    if (!hasActiveRoom || !room) return go('CreateRoom')
    if (room.isActive === false) await unlessMoved(() => openRoom(room._id))
    await enterRoom(room._id, room.roomName, room.coverImage)
  } catch (error) {
    if (!isSilent(error)) go('CreateRoom')
  }
}
