import { ApiError } from '@protocol/apiError'
import type { RoomDetails } from '@protocol/room'
import { onSessionEnd } from '@/core/buses'
import { i18n } from '@/i18n/i18n'
import { getRoomDetails } from '../roomsApi'

/** Kept for whoever goes in right afterwards. */
let seen: RoomDetails | null = null
onSessionEnd(() => {
  seen = null
})

/** Looks at a room from outside. Fails when nobody can enter, with a message that can be shown. */
export async function lookInto(roomId: string): Promise<void> {
  const details = await getRoomDetails(roomId)
  if (details.room.isActive === false) {
    throw new ApiError('refused', i18n.t('liveRoom:room.roomClosedMessage'), { error: 'ROOM_CLOSED' })
  }
  seen = details
}

/** The room somebody is about to enter, as it looks from outside. Null: there is nothing to see. */
export async function seenRoom(roomId: string): Promise<RoomDetails | null> {
  const known = seen
  seen = null
  return known?.room._id === roomId ? known : getRoomDetails(roomId).catch(() => null)
}
