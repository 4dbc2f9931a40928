import { useDeferredValue, useEffect, useState } from 'react'
import type { RoomChatMessage } from './chatTypes'
import { messagesStore } from './roomChat'

/** Nobody could read lists that follow each other faster. */
const PAUSE_MS = 100

/**
 * The chat's lines, drawn after whatever else there is to draw. The next ones are taken only when the last ones are
 * on the screen: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 */
export function useChatLines(): readonly RoomChatMessage[] {
  const [lines, setLines] = useState(messagesStore.get)
  const drawn = useDeferredValue(lines)

  useEffect(() => {
    let off = () => {}
    const take = () => {
      off()
      setLines(messagesStore.get())
    }
    const timer = setTimeout(() => {
      if (messagesStore.get() === drawn) off = messagesStore.subscribe(take)
      else take()
    }, PAUSE_MS)
    return () => {
      clearTimeout(timer)
      off()
    }
  }, [drawn])

  return drawn
}
