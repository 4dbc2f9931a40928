import type { SupportHours, SupportSession } from '@protocol/support'
import { unlessDone } from '@/core/calls/unlessDone'
import type { SocketHandlers } from '@/core/connection/useSocketEvents'
import { keptForSession } from '@/core/keptForSession'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { createValueStore } from '@/core/valueStore'
import { countAgain } from '@/features/chat/inbox/countAgain'
import {
  askSupportFaq,
  closeSupportChat,
  connectSupportAgent,
  getSupportChat,
  getSupportMessages,
  markSupportRead,
  rateSupportSession,
  type SupportNews,
  sendSupportFaqFeedback,
  sendSupportMessage,
} from '../supportApi'
import { endedCard, nextSession, type ShownChat } from './nextSession'
import type { SupportLine } from './supportLines'
import { newTempId } from './supportSending'
import { createSupportThread } from './supportThread'
import { tellNotSent } from './tellNotSent'

type SupportChatState = ShownChat & {
  hours?: SupportHours
  /** What went wrong with a purchase. It goes out with the next message. */
  context?: PaymentSupportContext
}

export type SupportChat = ReturnType<typeof createSupportChat>

/** The signed-in user's own chat with support. The server alone moves it on. What they write outlives the page. */
export function createSupportChat() {
  const state = createValueStore<SupportChatState>({ session: null, ended: null })
  const update = (part: Partial<SupportChatState>) => state.set((now) => ({ ...now, ...part }))
  const stageNow = () => state.get().session?.stage
  /** What the open pages have brought, the newest last. */
  let contexts: readonly PaymentSupportContext[] = []
  const keepContexts = (next: typeof contexts) => {
    contexts = next
    update({ context: next.at(-1) })
  }
  const detach = (gone: PaymentSupportContext | undefined) => {
    if (gone) keepContexts(contexts.filter((each) => each !== gone))
  }

  /** The chat they belong to. Read marks for another one would hide what nobody has seen there. */
  async function markRead(): Promise<void> {
    await markSupportRead(state.get().session?._id)
    countAgain('supportAnswers')
  }

  const thread = createSupportThread({
    own: 'user',
    load: getSupportChat,
    loaded({ session, hours, unread }) {
      const before = state.get()
      update({ hours })
      takeSession(session, 'news')
      if (session && session === state.get().session) update({ ended: endedCard(before, session, Number(unread) > 0) })
    },
    older: getSupportMessages,
    async send({ text, tempId, photo }) {
      const { context } = state.get()
      const lines = await act(
        () => sendSupportMessage(text, tempId, photo, context),
        () => thread.holds(tempId),
      )
      detach(context)
      return lines
    },
    sendFailed: tellNotSent,
    markRead,
  })

  /** Gives the lines it has brought. After a lost answer the chat itself tells whether it is done. */
  async function act(send: () => Promise<SupportNews>, isDone: () => boolean): Promise<SupportNews['messages']> {
    const { messages, session } = await send().catch((error) =>
      unlessDone(error, async (): Promise<SupportNews | null> => {
        await thread.catchUp()
        return isDone() ? { messages: [] } : null
      }),
    )
    takeSession(session, 'answer')
    return messages
  }

  function takeSession(told: SupportSession | null | undefined, way: 'answer' | 'news'): void {
    if (!told?._id) return
    const now = state.get().session
    const isNewEnd = told.stage === 'closed' && !thread.hasEnded(told._id)
    const session = nextSession(now, told, way, thread.hasEnded(told._id))
    if (isNewEnd) thread.endChat(told._id)
    if (session === now) return
    update({ session })
    if (isNewEnd) update({ ended: { id: told._id, isUnread: false } })
    else if (told.stage !== 'closed') update({ ended: null })
  }

  const events: SocketHandlers = {
    'support:message': (message) => {
      thread.take([message])
      const { ended } = state.get()
      const isReply = message.from === 'staff' && message.type !== 'system' && !message.readByUser
      if (isReply && ended && ended.id === message.session) update({ ended: { ...ended, isUnread: true } })
    },
    'support:session': (session) => takeSession(session, 'news'),
    'support:read': () => {
      const own = thread.state
        .get()
        .thread.messages.filter(({ senderId, status }) => senderId === 'user' && status === 'sent')
      thread.change({ type: 'read', ids: own.map(({ _id }) => _id) })
    },
  }

  return {
    state,
    thread,
    events,

    async ask(faqId: string, lang: string): Promise<void> {
      const tempId = newTempId()
      const lines = await act(
        () => askSupportFaq(faqId, tempId, lang),
        () => thread.holds(tempId),
      )
      thread.take(lines)
    },

    /** Asks for a person. */
    async connect(): Promise<void> {
      const { context } = state.get()
      const lines = await act(
        () => connectSupportAgent(context),
        () => stageNow() === 'queue' || stageNow() === 'human',
      )
      thread.take(lines)
      detach(context)
    },

    end: () => act(closeSupportChat, () => stageNow() === 'closed'),

    /** Shows the verdict at once. It stays, though the server may not hear of it. */
    async judge(line: SupportLine, isHelpful: boolean): Promise<void> {
      const judged: SupportLine = { ...line, feedback: isHelpful ? 'up' : 'down' }
      thread.change({ type: 'history', messages: [judged] })
      thread.take([await sendSupportFaqFeedback(line._id, isHelpful)])
    },

    /** Without stars they would rather not say. Whether it arrives or not, nobody is asked again now. */
    async rate(stars: number | null, comment: string): Promise<boolean> {
      const { session } = state.get()
      if (!session) return false
      const rated = await rateSupportSession(session._id, stars, comment).catch(() => null)
      const isStill = state.get().session?._id === session._id
      if (isStill) update({ session: rated ?? { ...session, canRate: false } })
      return rated !== null
    },

    /** Until the function it gives is called: it comes and goes with its page. */
    attachContext(context: PaymentSupportContext): () => void {
      keepContexts([...contexts, context])
      return () => detach(context)
    },
    dropContext: () => detach(state.get().context),
    seeEnded: () => state.set((now) => ({ ...now, ended: now.ended && { ...now.ended, isUnread: false } })),
  }
}

export const ownSupportChat = keptForSession(createSupportChat)
