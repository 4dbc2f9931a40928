import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from '@/core/buses'
import { pause } from '@/core/pause'
import { serverNow } from '@/core/serverClock'
import { createValueStore } from '@/core/valueStore'
import {
  changeThread,
  emptyThread,
  isUnsent,
  type Thread,
  type ThreadNews,
  timeOf,
} from '@/features/chat/talk/messageList'
import { isStored } from '@/features/chat/talk/messageRecords'
import { createReadMarks } from './readMarks'
import { readNews, readPage, type SupportSide } from './supportLines'
import { createSupportSending, type SupportDraft } from './supportSending'

const AGAIN_MS = 3000

/** A part of a chat as the server lists it: the newest line first. */
type Page = { messages?: readonly unknown[]; hasMore?: boolean }

export type SupportCalls<Answer extends Page> = {
  own: SupportSide
  /** The newest lines, with whatever else the page needs. */
  load: () => Promise<Answer>
  /** Hears of it before its lines are taken in. */
  loaded?: (answer: Answer) => void
  older: (before: string) => Promise<Page>
  /** Gives what the server has made of it, the oldest line first. A transcript has none. */
  send?: (draft: SupportDraft) => Promise<readonly unknown[] | undefined>
  sendFailed?: (error: unknown) => unknown
  /** Somebody has had lines of the other side before their eyes. */
  markRead: () => Promise<unknown>
}

export type SupportThreadState = {
  thread: Thread
  /** The newest lines have come. */
  isLoaded: boolean
  isFetching: boolean
  /** Why they couldn't be had. */
  error: unknown
  hasMore: boolean
  isLoadingOlder: boolean
}

const nothingYet: SupportThreadState = {
  thread: emptyThread,
  isLoaded: false,
  isFetching: true,
  error: null,
  hasMore: false,
  isLoadingOlder: false,
}

export type SupportThread = ReturnType<typeof createSupportThread>

/** The lines of a chat with support, for the page that shows them. */
export function createSupportThread<Answer extends Page>(calls: SupportCalls<Answer>) {
  const { own } = calls
  const state = createValueStore(nothingYet)
  const ended = new Set<string>()
  /** Late answers change nothing once nobody looks any more, or their session has ended. */
  let over = false
  /** So many pages show it: some lead to a second one of their kind. */
  let pages = 0
  let stopWaiting: (() => void) | undefined
  /** What the list held when a gap may have opened behind it. */
  let held: ReadonlySet<string> | null = null
  /** Changes when the list begins anew. An older page that was asked for before belongs to another one. */
  let beginning = 0
  let last: Promise<unknown> = Promise.resolve()
  /** A run that hasn't begun. */
  let next: Promise<unknown> | null = null

  const isOver = () => over
  const update = (part: Partial<SupportThreadState>) => {
    if (!isOver()) state.set((now) => ({ ...now, ...part }))
  }
  const change = (news: ThreadNews) => {
    const { thread } = state.get()
    const next = changeThread(thread, news)
    if (next !== thread) update({ thread: next })
  }
  const isOpen = ({ conversationId = '' }) => !ended.has(conversationId)
  const idsNow = () =>
    new Set(
      state
        .get()
        .thread.messages.filter(isStored)
        .map(({ _id }) => _id),
    )

  async function load(): Promise<void> {
    if (isOver()) return
    const before = held ?? idsNow()
    held = null
    update({ isFetching: true })
    try {
      takePage(await calls.load(), before)
    } catch (error) {
      held = before
      update({ isFetching: false, error })
      // Without a network, the next connection brings a run of its own.
      const isOffline = error instanceof ApiError && error.kind === 'network'
      if (state.get().isLoaded && !isOffline) tryAgain()
    }
  }

  function takePage(answer: Answer, before: ReadonlySet<string>): void {
    if (isOver()) return
    const lines = readPage(answer?.messages, own).filter(isOpen)
    calls.loaded?.(answer)
    const [first] = lines
    // A page that touches nothing of the list takes its place, or a gap would stay between them.
    if (!lines.some(({ _id }) => before.has(_id))) {
      beginning += 1
      if (first) change({ type: 'cut', before: timeOf(first) })
      update({ hasMore: answer?.hasMore === true })
    }
    change({ type: 'history', messages: lines })
    update({ isLoaded: true, isFetching: false, error: null })
  }

  /** Nobody would see what is missing above lines that go on coming. */
  async function tryAgain(): Promise<void> {
    await pause(AGAIN_MS)
    if (pages > 0 && state.get().error) catchUp()
  }

  /** Asks for what the list lacks. One run follows the other, and wishes that come meanwhile share the next one. */
  function catchUp(): Promise<unknown> {
    held ??= idsNow()
    next ??= last = last.then(() => {
      next = null
      return load()
    })
    return next
  }

  /** What an event or an answer has brought. `key` names the own line that it answers. */
  function take(records: unknown, key?: string): void {
    for (const line of readNews(records, own, serverNow(), key)) {
      if (isOpen(line)) change({ type: 'history', messages: [line] })
      else if (line.tempMessageId) change({ type: 'dropped', key: line.tempMessageId })
    }
  }

  const sending = createSupportSending({
    ...calls,
    threadNow: () => state.get().thread,
    change,
    take,
    isOver,
  })

  const see = createReadMarks({
    markRead: calls.markRead,
    marked: (ids) => change({ type: 'read', ids }),
    isOver,
  })

  function end(): void {
    over = true
    stopWaiting?.()
    stopWaiting = undefined
    sending.end()
  }

  return {
    own,
    state,
    catchUp,
    change,
    take,
    see,
    ...sending,

    /** A page shows it, until the function it gets is called. With the last one it ends. */
    open(): () => void {
      over = false
      pages += 1
      stopWaiting ??= onSessionEnd(end)
      return () => {
        pages -= 1
        // What hasn't arrived is still there when they come back.
        if (pages === 0 && !state.get().thread.messages.some(isUnsent)) end()
      }
    },

    async loadOlder(): Promise<void> {
      const { thread, hasMore, isLoadingOlder } = state.get()
      const before = thread.messages.find(isStored)?._id
      if (!before || !hasMore || isLoadingOlder) return
      const asked = beginning
      update({ isLoadingOlder: true })
      // Whoever scrolls there again asks again.
      const page = await calls.older(before).catch(() => null)
      if (page && asked === beginning) {
        change({ type: 'history', messages: readPage(page.messages, own).filter(isOpen) })
        update({ hasMore: page.hasMore === true })
      }
      update({ isLoadingOlder: false })
    },

    /** A chat is over: its lines leave, and late ones stay out. */
    endChat(id: string): void {
      ended.add(id)
      beginning += 1
      change({ type: 'ended', conversationId: id })
      update({ hasMore: false })
    },
    hasEnded: (id: string): boolean => ended.has(id),

    /** The server has the own line of this name. */
    holds: (key: string): boolean => state.get().thread.messages.some((line) => line.key === key && !isUnsent(line)),
  }
}
