import type { SessionUser } from '@protocol/auth'
import { createStore, type StoreApi } from 'zustand'
import type { AppSocket } from '@/core/connection/socket'
import { draftText } from '@/core/keptForSession'
import type { ValueStore } from '@/core/valueStore'
import { changeThread, emptyThread, type Thread, type ThreadNews } from '@/features/chat/talk/messageList'

type FamilyTalkState = {
  thread: Thread
  /** The newest messages have come. */
  isLoaded: boolean
  /** They are being asked for. */
  isFetching: boolean
  /** Why they couldn't be had. */
  error: unknown
  /** The server may hold older ones. */
  hasMore: boolean
  isLoadingOlder: boolean
  /** The last text waits for its answer. */
  isSendingText: boolean
  isSendingPhoto: boolean
}

export type FamilyMe = Pick<SessionUser, '_id' | 'username' | 'profilePicture'>

/** What the parts of a family's chat share. */
export type FamilyTalk = {
  readonly familyId: string
  readonly me: FamilyMe
  readonly state: StoreApi<FamilyTalkState>
  /** What is being written. */
  readonly field: ValueStore<string>
  line: AppSocket | null
  /** Nobody looks any more, or their session has ended. Late answers change nothing. */
  over: AbortController
  change(news: ThreadNews): void
  /** Words that never arrived stand in the field again, before what is typed there. */
  returnWords(): void
}

export function createFamilyTalk(familyId: string, me: FamilyMe): FamilyTalk {
  const state = createStore<FamilyTalkState>(() => ({
    thread: emptyThread,
    isLoaded: false,
    isFetching: true,
    error: null,
    hasMore: false,
    isLoadingOlder: false,
    isSendingText: false,
    isSendingPhoto: false,
  }))
  // Taken now: what fails late must not reach the next person's field.
  const field = draftText(`family ${familyId}`)
  const change = (news: ThreadNews) => state.setState(({ thread }) => ({ thread: changeThread(thread, news) }))
  return {
    familyId,
    me,
    state,
    field,
    line: null,
    over: new AbortController(),
    change,
    returnWords() {
      const { messages } = state.getState().thread
      const lost = messages.filter(({ status, messageType }) => status === 'failed' && messageType === 'text')
      field.set((typed) => [...lost.map(({ content }) => content), typed].filter(Boolean).join('\n'))
      for (const { key } of lost) change({ type: 'dropped', key })
    },
  }
}
