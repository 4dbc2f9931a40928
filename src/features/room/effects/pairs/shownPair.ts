import type { ServerEvents } from '@protocol/events'
import { fieldsOf, textIn } from '@/core/records'
import { isHiddenName } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import { knownIn } from '../../admin/memberPerson'

type Named = NonNullable<ServerEvents['room:cp_enter']['user']>

export type ShownUser = { userId: string; username: string; profilePicture?: string; equippedFrameUrl?: string }

/** Somebody whom all may see; null for those who hide, whatever the event calls them. */
export function shownUser(user: Named | undefined): ShownUser | null {
  const { userId } = fieldsOf(user)
  const username = textIn(user, 'username')
  if (!userId || !username || isHiddenName(username)) return null
  const room = useRoom.getState()
  const isHidden = knownIn(room, String(userId))?.isInvisible || room.hidden.some(({ id }) => id === String(userId))
  if (isHidden) return null
  return {
    userId: String(userId),
    username,
    profilePicture: textIn(user, 'profilePicture'),
    equippedFrameUrl: textIn(user, 'equippedFrameUrl'),
  }
}

/** Whether one of them has begun to hide since. */
export const useAreHidden = (...ids: string[]): boolean =>
  useRoom(({ hidden }) => hidden.some(({ id }) => ids.includes(id)))

/** A missing room is never this one, and 7 is the room "7". */
export function isThisRoom(roomId: unknown): boolean {
  const here = useRoom.getState().room?._id
  return here !== undefined && roomId !== undefined && roomId !== null && String(roomId) === String(here)
}
