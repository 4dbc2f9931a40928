import { startTransition, useEffect, useState } from 'react'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'

/** So long each new line stands before others may push it on: nobody could read faster. */
const PER_LINE_MS = 100

/**
 * The chat's lines, drawn after whatever else there is to draw. The next ones are taken only when the last ones are
 * on the screen: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 */
export function useChatLines(): readonly RoomChatMessage[] {
  const [drawn, setDrawn] = useState(() => ({ lines: messagesStore.get(), fresh: 0 }))

  useEffect(() => {
    let off = () => {}
    const take = () => {
      off()
      const lines = messagesStore.get()
      const fresh = lines.filter((line) => !drawn.lines.includes(line)).length
      startTransition(() => setDrawn({ lines, fresh }))
    }
    const timer = setTimeout(() => {
      if (messagesStore.get() === drawn.lines) off = messagesStore.subscribe(take)
      else take()
    }, drawn.fresh * PER_LINE_MS)
    return () => {
      clearTimeout(timer)
      off()
    }
  }, [drawn])

  return drawn.lines
}
