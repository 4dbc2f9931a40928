import { saysGone } from '@/core/stillThere'
import { findConversation, type History, missingSince } from './history'
import type { Keeping } from './keeping'
import { clearCachedMessages, getCachedMessages } from './messageCache'
import type { Talk } from './talk'

const AGAIN_MS = 3000

type Parts = {
  history: History
  keeping: Keeping
  /** What the phone had is on show. */
  ready: Promise<void>
  caughtUp(): void
  failed(): void
}

/** Brings a conversation up to what the server holds, one run at a time. */
export function createCatchingUp(talk: Talk, { history, keeping, ready, caughtUp, failed }: Parts) {
  let last: Promise<unknown> = ready
  let next: Promise<boolean> | null = null
  let isRunning = false
  let failures = 0
  let again: ReturnType<typeof setTimeout> | undefined

  async function load(): Promise<void> {
    const known = talk.state.get().conversationId
    const id = known ?? (await findConversation(talk.partnerId))
    if (id && !known) await enter(id)
    const since = missingSince(talk.state.get().thread.messages, keeping.caughtUpTo())
    // Until all is there. What comes meanwhile would hide what the next run has to ask for.
    keeping.setCaughtUpTo(since)
    const upTo = id && (await history.loadMissing(id, since))
    if (!talk.isOver) keeping.setCaughtUpTo(upTo)
  }

  /** What this phone holds under that name belongs here. */
  async function enter(conversationId: string): Promise<void> {
    talk.update({ conversationId })
    talk.change({ type: 'history', messages: await getCachedMessages(conversationId) })
  }

  /** The conversation has been deleted. There may be a new one. */
  function forget(conversationId: string): Promise<void> {
    talk.change({ type: 'forgotten' })
    talk.update({ conversationId: undefined })
    keeping.setCaughtUpTo(undefined)
    history.forget()
    return clearCachedMessages(conversationId)
  }

  async function loadAnew(error: unknown): Promise<void> {
    const { conversationId } = talk.state.get()
    if (talk.isOver || !conversationId || !saysGone(error)) throw error
    forget(conversationId)
    await load()
  }

  async function run(): Promise<boolean> {
    if (talk.isOver) return false
    isRunning = true
    const isWhole = await load()
      .catch(loadAnew)
      .then(
        () => true,
        () => false,
      )
    isRunning = false
    if (talk.isOver) return false
    clearTimeout(again)
    failures = isWhole ? 0 : failures + 1
    if (isWhole) {
      talk.update({ isLoading: false })
      caughtUp()
    } else {
      failed()
      // Nobody would see what is missing above messages that go on coming.
      again = setTimeout(catchUp, AGAIN_MS * failures)
    }
    return isWhole
  }

  /** Wishes that come before a run has begun share it. Later ones are one more run. */
  function catchUp(): Promise<boolean> {
    next ??= last.then(() => {
      next = null
      const running = run()
      last = running
      return running
    })
    return next
  }

  return {
    enter,
    forget,
    catchUp,
    checkAgain(): void {
      if (isRunning) catchUp()
    },
  }
}
