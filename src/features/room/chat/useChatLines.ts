import { startTransition, useEffect, useState } from 'react'
import { staysNow } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoom } from '@/features/visit/useRoom'

/**
 * The chat's lines, drawn right after the room's next changes. Only once they are on the screen the next ones are
 * asked for: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 * What the viewer has said, and answers to it, wait for nothing.
 */
export function useChatLines(): readonly RoomChatMessage[] {
  const [drawn, setDrawn] = useState(messagesStore.get)

  useEffect(() => {
    let isAsked = false
    const draw = () => setDrawn(messagesStore.get())
    const look = () => {
      const newest = messagesStore.get().at(-1)
      if (newest && staysNow(newest)) draw()
      else if (!isAsked && messagesStore.get() !== drawn) {
        isAsked = true
        useRoom.joinNext(() => startTransition(draw))
      }
    }
    look()
    return messagesStore.subscribe(look)
  }, [drawn])

  return drawn
}
