import { startTransition, useEffect, useState } from 'react'
import { isWaiting, MAX_CHAT_MESSAGES, markDrawn } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'

/** So long each new line stands before others may push it on: nobody could read faster. */
const PER_LINE_MS = 120

/** So many lines gone within so long, and nobody looks at what their senders wear. */
const LIVELY = 8
const LIVELY_MS = 5000

type Drawn = { lines: readonly RoomChatMessage[]; fresh: number; times: readonly number[]; isLively: boolean }

/**
 * The chat's lines, drawn after whatever else there is to draw. The next ones are taken only when the last ones are
 * on the screen: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 * What the viewer has said, and answers to it, wait for nothing.
 */
export function useChatLines(): Drawn {
  const [drawn, setDrawn] = useState<Drawn>(() => ({
    lines: messagesStore.get(),
    fresh: 0,
    times: [],
    isLively: false,
  }))

  useEffect(() => {
    markDrawn(drawn.lines)
    let isResting = true
    const take = () => setDrawn(nextLines(drawn))
    const look = () => {
      if (messagesStore.get().some(isUrgent)) take()
      else if (!isResting && messagesStore.get() !== drawn.lines) {
        isResting = true
        startTransition(take)
      }
    }
    const off = messagesStore.subscribe(look)
    const goOn = () => {
      isResting = false
      look()
    }
    const timer = setTimeout(goOn, drawn.fresh * PER_LINE_MS)
    const calm = setTimeout(() => drawn.isLively && setDrawn({ ...drawn, isLively: false }), LIVELY_MS)
    return () => {
      clearTimeout(timer)
      clearTimeout(calm)
      off()
    }
  }, [drawn])

  return drawn
}

const isUrgent = (line: RoomChatMessage): boolean => isWaiting(line) && 'staysUntil' in line

/** Up to the next few words that wait, or to what the viewer has said. */
function nextLines({ lines: before, times: earlier }: Drawn): Drawn {
  const all = messagesStore.get()
  const waiting = all.filter(isWaiting)
  const next = waiting[Math.max(waiting.findLastIndex(isUrgent) + 1, MAX_CHAT_MESSAGES)]
  const lines = next ? all.slice(0, all.indexOf(next)) : all
  const fresh = lines.filter((line) => !before.includes(line)).length
  // By their ids: after a break, what was said before comes anew.
  const gone = before.filter(({ id }) => !lines.some((line) => line.id === id)).length
  const now = performance.now()
  const times = [...earlier, ...Array<number>(gone).fill(now)].slice(-LIVELY)
  return { lines, fresh, times, isLively: times.length === LIVELY && now - (times[0] ?? 0) < LIVELY_MS }
}
