import { ApiError } from '@protocol/apiError'
import type { LiveRoomRecord } from '@protocol/room'
import { onSessionEnd } from '@/core/buses'
import { i18n } from '@/i18n/i18n'
import { getRoomDetails } from '../roomsApi'

/** Kept for whoever goes in right afterwards. */
let seen: LiveRoomRecord | null = null
onSessionEnd(() => {
  seen = null
})

/** Loads a room's record. Fails when nobody can enter, with a message that can be shown. */
export async function lookInto(roomId: string): Promise<void> {
  const { room } = await getRoomDetails(roomId)
  if (room.isActive === false) {
    throw new ApiError('refused', i18n.t('liveRoom:room.roomClosedMessage'), { error: 'ROOM_CLOSED' })
  }
  seen = room
}

/** The record of the room somebody is about to enter. */
export async function seenRoom(roomId: string): Promise<LiveRoomRecord> {
  const known = seen
  seen = null
  return known?._id === roomId ? known : (await getRoomDetails(roomId)).room
}
