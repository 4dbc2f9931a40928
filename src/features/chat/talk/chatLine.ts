import type { AppSocket } from '@/core/connection/socket'
import { attachEvents, type SocketHandlers } from '@/core/connection/useSocketEvents'
import type { Talk } from './talk'

type Ends = {
  /** The conversation is joined and listened to. */
  joined(): void
  /** Before it is left, as long as something can be sent. */
  leaving(): void
  /** What was asked on the old connection gets no answer any more. */
  lost(): void
}

/** A conversation's place on the live connection. */
export function createChatLine(talk: Talk, events: SocketHandlers, ends: Ends) {
  let lineId: string | undefined
  let stopListening: (() => void) | null = null

  /** Only while a page shows it: of what comes then, the server sends no notification. */
  function join(): void {
    if (!talk.line?.connected || stopListening) return
    stopListening = attachEvents(talk.line, events)
    talk.line.emit('join_chat_room', { friendId: talk.partnerId })
    ends.joined()
  }

  function leave(): void {
    if (!stopListening) return
    ends.leaving()
    stopListening()
    stopListening = null
    if (talk.line?.connected) talk.line.emit('leave_chat_room', { friendId: talk.partnerId })
  }

  return {
    follow(socket: AppSocket | null): void {
      const line = socket?.connected ? socket : null
      // The same socket may have been gone for a moment: then it has another id.
      if (line === talk.line && line?.id === lineId) return
      leave()
      talk.line = line
      lineId = line?.id
      ends.lost()
    },
    join,
    leave,
  }
}
