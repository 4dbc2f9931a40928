import type { DirectMessage } from '@protocol/chat'
import { inTurn } from '@/core/inTurn'
import { kv } from '@/platform/storage/kv'
import { readMessages } from './messageRecords'

/** Of each conversation. */
export const CACHED_MESSAGES = 500
const keyOf = (conversationId: string) => `@yuvolive_dm_cache_v1_${conversationId}`
const timeOf = ({ sentAt }: DirectMessage) => Date.parse(sentAt ?? '') || 0

/** What this phone holds of a conversation, the oldest first. Never fails: a damaged entry counts as empty. */
export const getCachedMessages = (conversationId: string): Promise<DirectMessage[]> =>
  inTurn(keyOf(conversationId), () => read(conversationId))

async function read(conversationId: string): Promise<DirectMessage[]> {
  try {
    return readMessages(JSON.parse((await kv.get(keyOf(conversationId))) ?? '[]'))
  } catch {
    return []
  }
}

/** Adds messages that the server holds, and gives what the phone holds now; nothing when it could not be written. */
export function setCachedMessages(conversationId: string, messages: readonly DirectMessage[]) {
  return inTurn(keyOf(conversationId), async (): Promise<DirectMessage[]> => {
    if (messages.length === 0) return []
    const merged = mergeCached(conversationId, await read(conversationId), messages)
    try {
      await kv.set({ [keyOf(conversationId)]: JSON.stringify(merged) })
      return merged
    } catch {
      return []
    }
  })
}

/** The newest of both. New copies win, and what belongs to another conversation goes. */
export function mergeCached(
  conversationId: string,
  held: readonly DirectMessage[],
  messages: readonly DirectMessage[],
): DirectMessage[] {
  const own = held.filter((message) => !message.conversationId || message.conversationId === conversationId)
  const byId = new Map([...own, ...messages.slice(-CACHED_MESSAGES)].map((message) => [message._id, message]))
  return [...byId.values()].sort((one, other) => timeOf(one) - timeOf(other)).slice(-CACHED_MESSAGES)
}

export const clearCachedMessages = (conversationId: string): Promise<void> =>
  inTurn(keyOf(conversationId), () => kv.remove(keyOf(conversationId)).catch(() => {}))
