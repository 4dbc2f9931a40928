import { onSessionEnd, socketLifecycleEvents } from '@/core/buses'
import type { AppSocket } from '@/core/connection/socket'
import { queryClient } from '@/core/queryClient'
import { createValueStore } from '@/core/valueStore'
import { getUserProfile } from '@/features/people/usersApi'
import { createMediaSending, type Draft } from '../media/sendMedia'
import type { MediaKind } from '../media/uploads'
import { createCatchingUp } from './catchingUp'
import { createChatLine } from './chatLine'
import { conversationEvents } from './conversationEvents'
import { createHistory } from './history'
import { createKeeping } from './keeping'
import { clearCachedMessages } from './messageCache'
import { changeThread, type ThreadMessage } from './messageList'
import { createOwnChanges } from './ownChanges'
import { createOwnTyping } from './ownTyping'
import { createReadMarks } from './readMarks'
import { createSending } from './sendTexts'
import { emptyTalk, type Talk, tellFailure } from './talk'

export type Conversation = ReturnType<typeof startConversation>

const conversations = new Map<string, Conversation>()

/** What was written belongs to whoever was signed in. */
onSessionEnd(() => {
  for (const conversation of conversations.values()) conversation.end()
  conversations.clear()
})

/** What was sent before its page closed still has to arrive. */
const goOn = () => {
  for (const conversation of conversations.values()) conversation.goOn()
}
socketLifecycleEvents.on('SOCKET_CONNECTED', goOn)
socketLifecycleEvents.on('SOCKET_RECONNECTED', goOn)

/** One conversation for all pages that show it. It ends with the last of them, once nothing is under way. */
export function openConversation(userId: string, conversationId?: string, name = '') {
  const conversation = conversations.get(userId) ?? startConversation(userId, conversationId, name)
  conversations.set(userId, conversation)
  return { conversation, close: conversation.join() }
}

/** Takes off this phone what was said. Pages that still show it would write it back. */
export const forgetConversation = (userId: string, conversationId: string): Promise<void> =>
  conversations.get(userId)?.forget(conversationId) ?? clearCachedMessages(conversationId)

function startConversation(partnerId: string, knownId: string | undefined, partnerName: string) {
  const state = createValueStore(emptyTalk)
  const talk: Talk = {
    partnerId,
    partnerName,
    ownId: '',
    state,
    line: null,
    isOver: false,
    isShown: () => pages > 0 && !talk.isOver,
    update: (part) => state.set((now) => ({ ...now, ...part })),
    change(news) {
      const { thread } = state.get()
      const next = changeThread(thread, news)
      if (talk.isOver || next === thread) return
      talk.update({ thread: next })
      keeping.changed()
      // The list of conversations may be in front by now, without what has just arrived.
      if (endIfIdle()) void queryClient.invalidateQueries({ queryKey: ['conversations'] })
    },
    saved: () => keeping.saved(),
    async adopt(id) {
      if (!id || id === state.get().conversationId || talk.isOver) return
      await catching.enter(id)
      if (!talk.isShown()) return
      // The room of a first message is a new one.
      line.leave()
      line.join()
    },
    catchUp: () => catching.catchUp(),
    checkAgain: () => catching.checkAgain(),
  }

  const keeping = createKeeping(talk)
  const history = createHistory(talk)
  const sending = createSending(talk)
  const media = createMediaSending(talk)
  const changes = createOwnChanges(talk)
  const typing = createOwnTyping(talk)
  const marks = createReadMarks(talk)

  async function restore(): Promise<void> {
    const { ownId, conversationId, messages, unsent } = await keeping.read(knownId)
    talk.update({ conversationId, isLoading: messages.length + unsent.length === 0 })
    talk.change({ type: 'history', messages })
    sending.resume(unsent.filter(({ upload }) => !upload))
    media.resume(unsent.filter(({ upload }) => upload))
    // Before all is here, nothing may be written in its place.
    talk.ownId = ownId
  }
  const ready = restore()

  const catching = createCatchingUp(talk, {
    history,
    keeping,
    ready,
    caughtUp() {
      notice?.abort()
      notice = null
      sending.sendMissing()
      media.caughtUp()
      marks.markAll()
    },
    failed() {
      if (notice || pages === 0 || state.get().thread.messages.length > 0) return
      notice = new AbortController()
      tellFailure('failedLoadMessages', { isNews: true, until: notice.signal })
    },
  })

  /** Nobody tells who came or went while the line was down. */
  async function lookForPartner(): Promise<void> {
    const known = state.get().isOnline
    const answer = await getUserProfile(partnerId).catch(() => null)
    // What has been told meanwhile is newer.
    if (answer?.user && state.get().isOnline === known) talk.update({ isOnline: answer.user.isOnline === true })
  }

  const line = createChatLine(talk, conversationEvents(talk, marks), {
    joined() {
      keeping.acknowledgeAll()
      talk.catchUp()
      lookForPartner()
    },
    leaving: typing.stop,
    lost() {
      sending.lineLost()
      changes.lineLost()
      talk.update({ isTyping: false })
    },
  })

  let pages = 0
  /** As the pages knew it last. */
  let socket: AppSocket | null = null
  /** Says that nothing could be loaded, until something was. */
  let notice: AbortController | null = null

  function leave(): void {
    line.leave()
    notice?.abort()
    notice = null
    keeping.flush()
    endIfIdle()
  }

  /** The answer to the last text may come when the page has gone. */
  function endIfIdle(): boolean {
    if (talk.isOver || pages > 0 || state.get().thread.messages.some(isUnderWay)) return false
    end()
    return conversations.delete(partnerId)
  }

  function end(): void {
    line.leave()
    talk.isOver = true
    sending.end()
    media.end()
    marks.end()
    keeping.flush()
  }

  return {
    state,
    /** A page shows it, until the function it gets is called. */
    join(): () => void {
      pages += 1
      let isHere = true
      return () => {
        if (isHere) pages -= 1
        if (isHere && pages === 0) leave()
        isHere = false
      }
    },
    /** The live connection, also while it doesn't stand. */
    connect(next: AppSocket | null, isConnected = true): void {
      socket = next
      ready.then(() => {
        if (!talk.isShown()) return
        line.follow(isConnected ? next : null)
        line.join()
      })
    },
    /** The line is back: pages follow it by themselves. */
    goOn(): void {
      if (pages > 0) return
      line.follow(socket)
      talk.catchUp()
    },
    /** Somebody looks at it, until the function they get is called. */
    view: marks.view,
    reach: marks.reach,
    catchUp: talk.catchUp,
    forget: catching.forget,
    loadOlder: history.loadOlder,
    send(text: string): boolean {
      const isTaken = sending.send(text)
      if (isTaken) typing.stop()
      return isTaken
    },
    /** Shows files at once, and ends with true when the server has them. */
    async sendMedia(kind: MediaKind, drafts: readonly Draft[], caption?: string): Promise<boolean> {
      await ready
      return media.send(kind, drafts, caption)
    },
    /** True when its files have arrived. */
    retry: async (message: ThreadMessage) => (message.upload ? media.retry(message) : sending.retry(message)),
    drop: ({ key }: ThreadMessage) => media.drop(key),
    edit: changes.edit,
    recall: changes.recall,
    setTyping: typing.setTyping,
    /** Of several pages that show it, one plays a gift. */
    playGift: () => talk.update({ announced: undefined }),
    end,
  }
}

/** Of a clip that has arrived, the partner may still have to hear. */
const isUnderWay = ({ status, before, upload }: ThreadMessage) =>
  status === 'sending' || before || (upload && status !== 'failed')
