import { untilQuiet } from '@/core/pause'
import { getUnreadCount } from '@/features/chat/chatApi'
import { oncePerMessage } from '@/features/chat/messages/oncePerMessage'
import { onRoomResync } from '@/features/visit/line/onRoomResync'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { watchDealerHolds } from './dealerPending'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Messages and friend requests that came meanwhile. */
    unread: number
  }
}

addRoomState({ unread: 0 })

/** Since the start of the app. */
let arrived = 0

function countOne(): void {
  arrived++
  useRoom.setState(({ unread }) => ({ unread: unread + 1 }))
}
addRoomEvents({
  // Own ones come from another device.
  chat_message_receive: oncePerMessage(({ senderId }) => senderId !== useRoom.getState().me.id && countOne()),
  friend_request_received: countOne,
})
onRoomResync(countUnread)

export async function countUnread(): Promise<void> {
  const { signal } = visit
  const before = arrived
  const answer = await getUnreadCount().catch(() => null)
  if (!answer || signal.aborted) return
  useRoom.setState({ unread: (answer.unreadCount ?? 0) + arrived - before })
  if (before === arrived) return
  // The answer may have known of those that came meanwhile.
  await untilQuiet(() => arrived)
  if (!signal.aborted) await countUnread()
}

/** While people see the room. Gives back how to stop. */
export function watchLetterbox(): () => void {
  countUnread()
  return watchDealerHolds()
}
