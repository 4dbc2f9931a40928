import { go } from '@/core/pages/navigation'
import { findOwnRoom } from '@/features/visit/door/findOwnRoom'
import { enterRoom } from '@/features/visit/roomVisit'
import { isSilent } from '@/ui/sheets/failureText'

/** Leads into the own room, opened again if need be. Whoever has none, or can't reach it, gets the form for a new one. */
export async function openOwnRoom(): Promise<void> {
  try {
    const room = await findOwnRoom()
    if (!room) return go('CreateRoom')
    await enterRoom(room._id, room.roomName, room.coverImage)
  } catch (error) {
    if (!isSilent(error)) go('CreateRoom')
  }
}
