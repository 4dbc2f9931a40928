import type { DirectMessage } from '@protocol/chat'
import { pause } from '@/core/pause'
import { serverNow } from '@/core/serverClock'
import { type ThreadMessage, timeOf } from './messageList'
import { offerUnblock } from './offerUnblock'
import { isReachable, newMessage, type Talk, tellFailure, tellUnsent } from './talk'

const ANSWER_MS = 15_000
const LOOK_MS = 3000

type Answer = { success?: boolean; messageId?: string; conversationId?: string; error?: string } | null | undefined

/** Own texts on their way to the server, which stores each `tempMessageId` once, however often it comes. */
export function createSending(talk: Talk) {
  const timers = new Map<string, ReturnType<typeof setTimeout>>()
  /** They left on the present line. An answer can only come on the same one. */
  const gone = new Set<string>()

  function failLater(key: string, afterMs = ANSWER_MS): void {
    clearTimeout(timers.get(key))
    const timer = setTimeout(async () => {
      // Once its page has gone, the history alone can tell that it has arrived without an answer.
      if (!talk.isShown()) await Promise.race([talk.catchUp(), pause(LOOK_MS)])
      // By then it may have gone out once more.
      if (timers.get(key) !== timer) return
      timers.delete(key)
      fail(key)
    }, afterMs)
    timers.set(key, timer)
  }

  function fail(key: string): void {
    const { thread } = talk.state.get()
    talk.change({ type: 'failed', key })
    const hasFailed = thread !== talk.state.get().thread
    // Its page has gone, so nobody would see it.
    if (hasFailed && !talk.isShown()) tellUnsent(talk)
  }

  function transmit({ key, content = '' }: ThreadMessage): void {
    const { line, partnerId } = talk
    if (!line?.connected || gone.has(key)) return
    gone.add(key)
    failLater(key)
    const text = { recipientId: partnerId, message: content, messageType: 'text', tempMessageId: key } as const
    try {
      // Without a time limit of the connection's own: a late answer counts too.
      line.emit('chat_message_send', { ...text, mediaUrl: null, mediaType: null }, (answer) => {
        take(key, answer as Answer)
      })
    } catch {
      talk.change({ type: 'failed', key })
      tellFailure('failedSendMessage')
    }
  }

  function take(key: string, answer: Answer): void {
    if (answer?.success && answer.messageId) {
      const { messageId: id, conversationId } = answer
      talk.change({ type: 'confirmed', key, id, conversationId })
      talk.adopt(conversationId)
    } else if (answer?.error) {
      fail(key)
      if (answer.error === 'USER_BLOCKED' && talk.isShown()) void offerUnblock(talk.partnerId)
    }
  }

  function begin(record: DirectMessage, key: string): void {
    talk.change({ type: 'added', message: record })
    failLater(key)
  }

  return {
    /** False when it wasn't taken: the text stays in its field. */
    send(text: string): boolean {
      const content = text.trim()
      if (!content || !talk.ownId || !isReachable(talk)) return false
      const key = `temp_${Date.now()}_${Math.random()}`
      const record = newMessage(talk, key, 'text', content)
      begin(record, key)
      // It lies on this phone before it leaves, so that an end of the app doesn't lose it.
      talk.saved().then(() => transmit({ ...record, key }))
      return true
    },

    /** Once more, if the server turns out not to have it. */
    retry({ key, content = '' }: ThreadMessage): void {
      if (!isReachable(talk)) return
      gone.delete(key)
      begin(newMessage(talk, key, 'text', content), key)
      talk.catchUp()
    },

    /** After a complete catch-up: whatever still waits, the server lacks. */
    sendMissing(): void {
      const { messages } = talk.state.get().thread
      const waiting = messages.filter(({ status, messageType }) => status === 'sending' && messageType === 'text')
      for (const message of waiting) {
        transmit(message)
        // It counted as sent by a wrong guess while its time ran out.
        if (!timers.has(message.key)) failLater(message.key)
      }
    },

    /** Texts of an earlier visit have what is left of their time. */
    resume(messages: readonly DirectMessage[]): void {
      for (const message of messages) {
        const key = message.tempMessageId ?? message._id
        const leftMs = timeOf(message) + ANSWER_MS - serverNow()
        talk.change({ type: 'added', message: leftMs > 0 ? message : { ...message, status: 'failed' } })
        if (leftMs > 0) failLater(key, Math.min(leftMs, ANSWER_MS))
      }
    },

    lineLost: () => gone.clear(),

    end(): void {
      for (const timer of timers.values()) clearTimeout(timer)
    },
  }
}
