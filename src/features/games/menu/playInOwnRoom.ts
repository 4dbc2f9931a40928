import { getUser } from '@/core/session'
import { findOwnRoom } from '@/features/visit/door/findOwnRoom'
import { createRoom } from '@/features/visit/roomsApi'
import { clearPendingRoomGame, currentRoomId, enterRoom, queueRoomGame } from '@/features/visit/roomVisit'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { gameRoomName } from './gameRoomName'

/** Leads into the own room, a new one if need be, and opens the game there for everybody. */
export async function playInOwnRoom(gameId: string): Promise<void> {
  const room = (await findOwnRoom()) ?? (await unlessMoved(createGameRoom)).room
  queueRoomGame(room._id, gameId)
  await enterRoom(room._id, room.roomName, room.coverImage)
  // They stayed where they were: the game must not surprise them another time.
  if (currentRoomId() !== room._id) clearPendingRoomGame()
}

async function createGameRoom() {
  const user = await getUser()
  return createRoom({ roomName: gameRoomName(user?.username), roomTag: 'gaming', isPublic: true, maxSeats: 8 })
}
