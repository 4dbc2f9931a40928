import type { SessionUser } from '@protocol/auth'
import { createStore, type StoreApi } from 'zustand'
import type { AppSocket } from '@/core/connection/socket'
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
  line: AppSocket | null
  /** Nobody looks any more, or their session has ended. Late answers change nothing. */
  over: AbortController
  change(news: ThreadNews): void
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
  return {
    familyId,
    me,
    state,
    line: null,
    over: new AbortController(),
    change: (news) => state.setState(({ thread }) => ({ thread: changeThread(thread, news) })),
  }
}
