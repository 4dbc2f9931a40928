import { startTransition, useEffect, useState } from 'react'
import { MAX_LINES, staysNow } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'

/** So long each new line stands before others may push it on: nobody could read faster. */
const PER_LINE_MS = 150
/** Together with so many others, a new line comes without what its sender wears: nobody could look at it. */
const FLOOD = 3

type Lines = readonly RoomChatMessage[]
/** `from`: the chat as it was then. `fresh`: so many lines have come with it. */
type Drawn = { from: Lines; lines: Lines; fresh: number }

/**
 * The chat's lines, drawn after whatever else there is to draw. The next ones are taken only when the last ones are
 * on the screen: each change begins the drawing anew, and slow phones in a busy room would never come to its end.
 * What the viewer has said, and answers to it, wait for nothing.
 */
export function useChatLines(): Lines {
  const [drawn, setDrawn] = useState<Drawn>(() => ({ from: messagesStore.get(), lines: messagesStore.get(), fresh: 0 }))

  useEffect(() => {
    let isAsked = false
    const draw = () => setDrawn(drawNext)
    const look = () => {
      const now = messagesStore.get()
      const newest = now.at(-1)
      if (now === drawn.from) return
      if (newest && staysNow(newest)) draw()
      else if (!isAsked && !timer) {
        isAsked = true
        startTransition(draw)
      }
    }
    let timer: ReturnType<typeof setTimeout> | null = setTimeout(() => {
      timer = null
      look()
    }, drawn.fresh * PER_LINE_MS)
    const off = messagesStore.subscribe(look)
    return () => {
      if (timer) clearTimeout(timer)
      off()
    }
  }, [drawn])

  return drawn.lines
}

/** For good: nothing that somebody reads changes its height. */
function drawNext({ lines: before }: Drawn): Drawn {
  const known = new Map(before.map((line) => [line.id, line]))
  const from = messagesStore.get()
  const fresh = from.filter(({ id }) => !known.has(id)).length
  // Whoever has just come reads all of them.
  const isFlood = before.length >= MAX_LINES && fresh > FLOOD
  const isPlain = ({ id }: RoomChatMessage) => (known.has(id) ? isUndressed(known.get(id)) : isFlood)
  return { from, lines: from.map((line) => (isPlain(line) ? undress(line) : line)), fresh }
}

const isUndressed = (line: RoomChatMessage | undefined): boolean => line?.type === 'message' && line.isPlain === true

/** The same line always gives the same one, which isn't drawn again. */
const undressed = new WeakMap<RoomChatMessage, RoomChatMessage>()

function undress(line: RoomChatMessage): RoomChatMessage {
  const plain = undressed.get(line) ?? (line.type === 'message' ? { ...line, isPlain: true } : line)
  undressed.set(line, plain)
  return plain
}
