import type { DirectMessage } from '@protocol/chat'
import { inTurn } from '@/core/inTurn'
import { isRecord, textIn } from '@/core/records'
import { kv } from '@/platform/storage/kv'
import type { ThreadMessage } from './messageList'
import { readMessages } from './messageRecords'

/** An own message, with its file if it has one. */
export type Unsent = DirectMessage & Pick<ThreadMessage, 'upload'>

/** What a phone remembers of two people, beside their messages. */
export type PairRecord = {
  conversationId?: string
  /** The newest time that a complete catch-up has brought. */
  caughtUpTo?: string
  /** Own texts that the server doesn't have yet, for all that is known. */
  unsent: readonly Unsent[]
}

/** Both ids: nobody else who signs in on this phone sends these texts. */
const keyOf = (ownId: string, partnerId: string) => `@yuvolive_dm_pair_v1_${ownId}_${partnerId}`

export function readPair(ownId: string, partnerId: string): Promise<PairRecord> {
  const key = keyOf(ownId, partnerId)
  return inTurn(key, async () => {
    try {
      const stored: unknown = JSON.parse((await kv.get(key)) ?? 'null')
      return {
        conversationId: textIn(stored, 'conversationId'),
        caughtUpTo: textIn(stored, 'caughtUpTo'),
        unsent: isRecord(stored) ? readMessages(stored.unsent) : [],
      }
    } catch {
      return { unsent: [] }
    }
  })
}

/** Ends when it is written, or can't be. */
export function savePair(ownId: string, partnerId: string, record: PairRecord): Promise<void> {
  const key = keyOf(ownId, partnerId)
  return inTurn(key, () => kv.set({ [key]: JSON.stringify(record) })).catch(() => {})
}
