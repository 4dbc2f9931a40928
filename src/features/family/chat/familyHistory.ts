import { ApiError } from '@protocol/apiError'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { pause } from '@/core/pause'
import { timeOf } from '@/features/chat/talk/messageList'
import { isStored } from '@/features/chat/talk/messageRecords'
import { getFamilyChatHistory } from '../familyApi'
import { renewMyFamily } from '../useMyFamily'
import { newsOfNewest, readFamilyPage } from './familyMessages'
import type { FamilyTalk } from './familyTalk'

/** So long the newest page waits for the chat to be joined, since what is written between the two would be missing. */
const JOIN_MS = 2000
const AGAIN_MS = 3000
const unanswered = ['TIMEOUT', 'NO_CONNECTION', 'NO_SOCKET']

/** What the server holds of a family's chat. */
export function createFamilyHistory(talk: FamilyTalk) {
  const { state, me } = talk
  /** Up to this moment nothing is missing in the list. Endless while the chat is joined. */
  let wholeUpTo = 0
  /** The time of the oldest one that was loaded. */
  let oldest: string | undefined
  let last: Promise<unknown> = Promise.resolve()
  let isWaiting = false

  const storedNow = () => state.getState().thread.messages.filter(isStored)

  async function load(): Promise<void> {
    if (talk.over.signal.aborted) return
    const newest = storedNow().at(-1)
    wholeUpTo = Math.min(wholeUpTo, newest ? timeOf(newest) : 0)
    state.setState({ isFetching: true })
    const options = { timeoutMs: JOIN_MS, attachRequestId: false }
    const joined = await emitWithAck(talk.line, 'family:join_chat', undefined, options)
    const stored = storedNow()
    const data = await getFamilyChatHistory()
    if (talk.over.signal.aborted) return
    if (data?.familyId !== undefined && String(data.familyId) !== talk.familyId) throw new ApiError('refused', '')

    const page = readFamilyPage(data, me._id)
    const news = newsOfNewest(page, stored, wholeUpTo)
    for (const one of news) talk.change(one)
    if (!page.hasMore || news[0]?.type === 'cut') {
      oldest = page.messages[0]?.sentAt
      state.setState({ hasMore: page.hasMore })
    }
    state.setState({ isLoaded: true, isFetching: false, error: null })
    // Whoever writes something else goes on with that.
    if (!talk.field.get()) talk.returnWords()
    // Refused, they hear nothing of what is written from now on. Some services don't answer at all.
    if (joined.ok || unanswered.includes(joined.code ?? '')) wholeUpTo = Number.POSITIVE_INFINITY
    else void tryAgain()
  }

  function fail(error: unknown): void {
    if (talk.over.signal.aborted) return
    state.setState({ isFetching: false, error })
    // They may have been removed while there was no line to tell them.
    if (error instanceof ApiError && error.kind === 'refused') void renewMyFamily()
    if (state.getState().isLoaded) tryAgain()
  }

  /** Nobody would see what is missing above messages that go on coming. A new line brings a run of its own. */
  async function tryAgain(): Promise<void> {
    if (isWaiting) return
    isWaiting = true
    await pause(AGAIN_MS)
    isWaiting = false
    if (talk.line?.connected) catchUp()
  }

  /** Joins the chat, and asks for what the list lacks. One run follows the other. */
  function catchUp(): Promise<unknown> {
    last = last.then(load).catch(fail)
    return last
  }

  return {
    catchUp,

    /** All that was written is on show. */
    isWhole: () => wholeUpTo === Number.POSITIVE_INFINITY && talk.line?.connected === true,

    async loadOlder(): Promise<void> {
      const { hasMore, isLoadingOlder } = state.getState()
      const before = oldest
      if (!before || !hasMore || isLoadingOlder) return
      state.setState({ isLoadingOlder: true })
      // Whoever scrolls to the end again asks again.
      const page = await getFamilyChatHistory(before).then(
        (data) => readFamilyPage(data, me._id),
        () => null,
      )
      // The newest page may have taken the list's place meanwhile.
      if (page && before === oldest) {
        talk.change({ type: 'history', messages: page.messages })
        oldest = page.messages[0]?.sentAt
        state.setState({ hasMore: page.hasMore })
      }
      state.setState({ isLoadingOlder: false })
    },
  }
}
