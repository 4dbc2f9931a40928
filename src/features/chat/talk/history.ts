import type { DirectMessage } from '@protocol/chat'
import type { RouteData } from '@protocol/routes'
import { getConversationMessages, getConversations } from '../chatApi'
import { type ThreadMessage, timeOf } from './messageList'
import { isStored, readMessages } from './messageRecords'
import type { Talk } from './talk'

const PAGE = 100
const SHORT_PAGE = 50

const text = (time: number) => new Date(time).toISOString()

/**
 * From when on the list may lack something: since the last complete catch-up, and in any case the newest 50 once more,
 * for edits, recalls and ticks. Undefined when nothing is there yet.
 */
export function missingSince(messages: readonly ThreadMessage[], caughtUpTo?: string): string | undefined {
  const times = messages.filter(isStored).map(timeOf).filter(Boolean)
  const first = times.at(-SHORT_PAGE) ?? times[0]
  if (first === undefined) return undefined
  // Before the first complete catch-up, the server may have an own file that left before all that is here.
  const files = timesOf(messages.filter(({ upload }) => upload))
  return text(Math.min(first - 1, Date.parse(caughtUpTo ?? '') || Math.min(...files) - 1))
}

/** One without a time belongs between those that the server lists it with: without them it would lead the list. */
export function withTimes(messages: readonly DirectMessage[]): DirectMessage[] {
  return messages.map((message, i) => {
    if (timeOf(message)) return message
    const before = messages.slice(0, i).findLast(timeOf) ?? message
    const around = timesOf([before, messages.slice(i).find(timeOf) ?? message])
    if (around.length === 0) return message
    return { ...message, sentAt: text(around.reduce((sum, time) => sum + time, 0) / around.length) }
  })
}

/** The conversation with somebody; undefined before the first message. */
export async function findConversation(partnerId: string): Promise<string | undefined> {
  for (let page = 1; ; page++) {
    const { conversations, hasNext } = await getConversations(page, PAGE)
    const row = conversations.find(({ friend, hasConversation }) => friend._id === partnerId && hasConversation)
    if (row) return row.conversation?._id
    if (!hasNext || conversations.length === 0) return undefined
  }
}

type Data = RouteData<'GET /chat/conversations/:id/messages'>

const timesOf = (messages: readonly DirectMessage[]) => messages.map(timeOf).filter(Boolean)

export type History = ReturnType<typeof createHistory>

/** What the server holds of a conversation. */
export function createHistory(talk: Talk) {
  /** From here on the list is whole; older ones are still to be asked for. */
  let oldest = Number.POSITIVE_INFINITY
  let olderPage = 1
  let deletions = 0

  /** Null when nobody wants the answer any more: all is over, or was deleted before it came. */
  async function ask(...part: Parameters<typeof getConversationMessages>): Promise<Data | null> {
    const known = deletions
    const data = await getConversationMessages(...part)
    return talk.isOver || known !== deletions ? null : data
  }

  function take(data: Data): DirectMessage[] {
    const messages = withTimes(readMessages(data.messages))
    const recalls = Array.isArray(data.recalls) ? data.recalls.filter(Boolean) : []
    talk.update({ canReply: data.canReply !== false })
    talk.change({ type: 'history', messages })
    talk.change({ type: 'recalled', ids: recalls })
    if (recalls.length > 0) talk.line?.emit('chat_recall_ack', { messageIds: recalls })
    return messages
  }

  async function loadNewest(id: string): Promise<string | undefined> {
    const data = await ask(id, { limit: SHORT_PAGE })
    if (!data) return
    const times = timesOf(take(data))
    oldest = Math.min(...times)
    talk.update({ hasMore: data.hasMore === true })
    return times.length > 0 ? text(Math.max(...times)) : undefined
  }

  return {
    /** All since then, or the newest ones. Gives the newest time that the server knows, once all is there. */
    async loadMissing(id: string, after: string | undefined): Promise<string | undefined> {
      if (!after) return loadNewest(id)
      if (oldest === Number.POSITIVE_INFINITY) {
        oldest = Math.min(...timesOf(talk.state.get().thread.messages.filter(isStored)))
        talk.update({ hasMore: true })
      }

      const seen = new Set<string>()
      let newest = after
      for (let page = 1; ; page++) {
        const data = await ask(id, { page, limit: PAGE, after })
        if (!data) return
        const news = take(data).filter(({ _id }) => !seen.has(_id))
        for (const { _id } of news) seen.add(_id)
        newest = text(Math.max(...timesOf(news), Date.parse(newest)))
        if (!data.hasMore || news.length === 0) return newest
      }
    },

    async loadOlder(): Promise<void> {
      const { conversationId, hasMore, isLoadingOlder } = talk.state.get()
      if (!conversationId || !hasMore || isLoadingOlder) return
      talk.update({ isLoadingOlder: true })
      try {
        // The oldest one comes once more: others may be of the same moment.
        const before = text(oldest + 1)
        const data = await ask(conversationId, { page: olderPage, limit: SHORT_PAGE, before })
        if (!data) return
        const messages = take(data)
        const first = Math.min(oldest, ...timesOf(messages))
        olderPage = first < oldest ? 1 : olderPage + 1
        oldest = first
        talk.update({ hasMore: data.hasMore === true && messages.length > 0 })
      } catch {
        // Whoever scrolls to the end again asks again.
      } finally {
        talk.update({ isLoadingOlder: false })
      }
    },

    forget(): void {
      deletions += 1
      oldest = Number.POSITIVE_INFINITY
    },
  }
}
