import { getUnreadCount } from '@/features/chat/chatApi'
import { addRoomEvents } from '../session/roomSocket'
import { addRoomState, useRoom } from '../session/useRoom'
import { visit } from '../session/visit'

declare module '../session/useRoom' {
  interface RoomState {
    /** Messages and friend requests that came meanwhile. */
    unread: number
  }
}

addRoomState({ unread: 0 })

const countOne = () => useRoom.setState(({ unread }) => ({ unread: unread + 1 }))
addRoomEvents({ chat_message_receive: countOne, friend_request_received: countOne })

export async function countUnread(): Promise<void> {
  const { signal } = visit
  const answer = await getUnreadCount().catch(() => null)
  if (answer && !signal.aborted) useRoom.setState({ unread: answer.unreadCount ?? 0 })
}
