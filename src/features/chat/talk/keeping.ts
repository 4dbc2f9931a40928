import { getUserId } from '@protocol/rules/roomRoles'
import { getUser } from '@/core/session'
import { CACHED_MESSAGES, getCachedMessages, setCachedMessages } from './messageCache'
import type { ThreadMessage } from './messageList'
import { isStored, recordOf } from './messageRecords'
import { type PairRecord, readPair, savePair } from './pairRecord'
import type { Talk } from './talk'

const PAUSE_MS = 600

export type Keeping = ReturnType<typeof createKeeping>

/** What of a conversation lies on this phone. */
export function createKeeping(talk: Talk) {
  let caughtUpTo: string | undefined
  let saved = ''
  let lastSave: Promise<void> = Promise.resolve()
  let timer: ReturnType<typeof setTimeout> | undefined
  /** What the last write was about. */
  let cached: readonly ThreadMessage[] = []
  /** Of the partner, on this phone. */
  let heldIds: string[] = []
  /** Of those, what the server was told on this connection. */
  let toldIds = new Set<string>()

  function saveRecord(): void {
    if (!talk.ownId) return
    const { conversationId, thread } = talk.state.get()
    const unsent = thread.messages.filter((message) => !isStored(message)).map(recordOf)
    const record: PairRecord = { conversationId, caughtUpTo, unsent }
    const text = JSON.stringify(record)
    if (text === saved) return
    saved = text
    lastSave = savePair(talk.ownId, talk.partnerId, record)
  }

  async function writeCache(): Promise<void> {
    clearTimeout(timer)
    timer = undefined
    const { conversationId, thread } = talk.state.get()
    if (!conversationId) return
    const newest = thread.messages.filter(isStored).slice(-CACHED_MESSAGES)
    // Whoever reads up brings only older ones, and a write would make them wait.
    if (newest.length === cached.length && newest.every((message, i) => message === cached[i])) return
    cached = newest
    const written = await setCachedMessages(conversationId, newest.map(recordOf))
    const received = written.filter(({ senderId }) => ![talk.ownId, ''].includes(getUserId(senderId)))
    if (written.length > 0) heldIds = received.map(({ _id }) => _id)
    else cached = []
    acknowledge()
  }

  /** The sender's second tick. */
  function acknowledge(): void {
    const messageIds = heldIds.filter((id) => !toldIds.has(id))
    if (messageIds.length === 0 || !talk.line?.connected) return
    talk.line.emit('chat_message_ack', { messageIds })
    toldIds = new Set(heldIds)
  }

  return {
    /** What was here when the conversation was last open. */
    async read(knownId?: string) {
      const ownId = getUserId(await getUser())
      const pair = await readPair(ownId, talk.partnerId)
      const conversationId = pair.conversationId ?? knownId
      const messages = conversationId ? await getCachedMessages(conversationId) : []
      caughtUpTo = pair.caughtUpTo
      return { ownId, conversationId, messages, unsent: pair.unsent }
    },

    changed(): void {
      saveRecord()
      clearTimeout(timer)
      timer = setTimeout(writeCache, PAUSE_MS)
    },

    saved: () => lastSave,
    caughtUpTo: () => caughtUpTo,
    setCaughtUpTo(time: string | undefined): void {
      caughtUpTo = time
      saveRecord()
    },

    /** A new connection hears once more of all that is here. */
    acknowledgeAll(): void {
      toldIds = new Set()
      acknowledge()
    },

    /** What changed last doesn't wait for a pause. */
    flush: () => (timer ? writeCache() : undefined),
  }
}
