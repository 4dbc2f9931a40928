import { getUserId } from '@protocol/rules/roomRoles'
import { markConversationAsRead } from '../chatApi'
import type { Talk } from './talk'

const EVERY_MS = 2000

/** Tells the server what somebody has had before their eyes. */
export function createReadMarks(talk: Talk) {
  let viewers = 0
  let isAtEnd = true
  /** Something came while somebody read further up. */
  let isOwed = false
  let timer: ReturnType<typeof setTimeout> | undefined
  let lastRead: { at: number; newest?: string } | undefined

  /** The newest message of the partner. */
  const newest = () =>
    talk.state.get().thread.messages.findLast(({ senderId }) => getUserId(senderId) === talk.partnerId)?._id

  function isSeen(): boolean {
    if (viewers > 0 && !isAtEnd) isOwed = true
    return viewers > 0 && isAtEnd
  }

  /** All of it, at most every two seconds. What comes meanwhile follows when they are over. */
  function markAll(): void {
    const { conversationId } = talk.state.get()
    if (!isSeen() || !conversationId || talk.isOver) return
    const waitMs = lastRead ? lastRead.at + EVERY_MS - Date.now() : 0
    // It is longer when somebody has set the clock back.
    if (waitMs > 0 && waitMs <= EVERY_MS) {
      clearTimeout(timer)
      timer = setTimeout(() => lastRead?.newest !== newest() && markAll(), waitMs)
      return
    }
    lastRead = { at: Date.now(), newest: newest() }
    markConversationAsRead(conversationId).catch(() => {})
  }

  return {
    markAll,

    /** Somebody looks at the conversation until `off` is called. Only what is on the phone then counts as read. */
    view(): () => void {
      viewers += 1
      talk.catchUp()
      return () => {
        viewers -= 1
      }
    },

    isViewed: () => viewers > 0,

    /** Whether the newest message is in view. Whoever reads further up hasn't seen it. */
    reach(isEnd: boolean): void {
      isAtEnd = isEnd
      if (!isEnd || !isOwed) return
      isOwed = false
      markAll()
    },

    markOne(messageId: string, senderId: string): void {
      if (isSeen()) talk.line?.emit('chat_message_read', { messageId, senderId })
    },

    end: () => clearTimeout(timer),
  }
}
