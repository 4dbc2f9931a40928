import { startTransition, useEffect, useState } from 'react'
import { markDrawn } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'

/** So long each new line stands before others may push it on: nobody could read faster. */
const PER_LINE_MS = 100
/** In a flood, or on a slow phone, they would wait longer and longer, until some were never drawn. */
const LONGEST_MS = 1000

/**
 * The chat's lines, drawn after whatever else there is to draw. The next ones are taken only when the last ones are
 * on the screen: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 * What the viewer has said, and answers to it, wait for nothing.
 */
export function useChatLines(): readonly RoomChatMessage[] {
  const [drawn, setDrawn] = useState(() => ({ lines: messagesStore.get(), fresh: 0 }))

  useEffect(() => {
    markDrawn(drawn.lines)
    let isResting = true
    const fresh = () => messagesStore.get().filter((line) => !drawn.lines.includes(line))
    const take = () => setDrawn({ lines: messagesStore.get(), fresh: fresh().length })
    const look = () => {
      if (fresh().some((line) => 'staysUntil' in line)) take()
      else if (!isResting && messagesStore.get() !== drawn.lines) {
        isResting = true
        startTransition(take)
        timer = setTimeout(take, LONGEST_MS)
      }
    }
    const off = messagesStore.subscribe(look)
    const goOn = () => {
      isResting = false
      look()
    }
    let timer = setTimeout(goOn, Math.min(drawn.fresh * PER_LINE_MS, LONGEST_MS))
    return () => {
      clearTimeout(timer)
      off()
    }
  }, [drawn])

  return drawn.lines
}
