import { create } from 'zustand'
import { authEvents, banEvents } from '@/core/buses'
import { begin } from '@/core/busy'
import { logger } from '@/core/faults/logger'
import { pause } from '@/core/pause'
import { sessionNumber } from '@/core/session'
import { waitForNativePresentationIdle, waitForWindowGone } from '@/platform/screen/presentation'
import { colors } from '../theme'
import { type AlertOptions, type Arrival, alertNotice, type ConfirmOptions, confirmNotice, type Notice } from './notice'
import { shieldPresses } from './pressShield'

type Shown = Notice & { session: number }

type AlertState = { phase: 'hidden' | 'open' | 'closing'; notice: Shown; waiting: readonly Shown[] }

export const CLOSING_MS = 140

/** One notice at a time. The others wait until it has been read. */
export const useAlertStore = create<AlertState>(() => ({
  phase: 'hidden',
  notice: { title: '', iconColor: colors.warning, buttons: [], session: 0 },
  waiting: [],
}))

/** One is open, or about to be. */
export const useHasNotice = (): boolean =>
  useAlertStore(({ phase, waiting }) => phase !== 'hidden' || waiting.length > 0)

/** Shows the notice as soon as those before it are gone. News come last. */
export function showNotice(notice: Notice): Notice {
  const shown = { ...notice, session: sessionNumber() }
  if (notice.until?.aborted) {
    notice.onUnanswered?.()
    return shown
  }
  notice.until?.addEventListener('abort', () => withdraw((other) => other === shown), { once: true })
  useAlertStore.setState(({ waiting }) => {
    const news = notice.isNews ? [] : waiting.filter(({ isNews }) => isNews)
    return { waiting: [...waiting.filter((other) => !news.includes(other)), shown, ...news] }
  })
  showWaiting()
  return shown
}

/** One that says the same and is still to be read. */
export function unreadNotice({ title, message, until }: Pick<Notice, 'title' | 'message' | 'until'>): Notice | null {
  const { phase, notice, waiting } = useAlertStore.getState()
  const unread = phase === 'open' ? [notice, ...waiting] : waiting
  const isSame = (other: Shown) =>
    other.title === title && other.message === message && other.until === until && other.session === sessionNumber()
  return unread.find(isSame) ?? null
}

let isShowing = false
/** Ends the notice that is open. */
let finish: (next?: () => void) => void = () => {}

async function showWaiting(): Promise<void> {
  if (isShowing) return
  isShowing = true
  // Up to what follows from the last answer: what comes by itself doesn't get in between.
  const beFree = begin('notice')
  while (true) {
    await waitForNativePresentationIdle()
    const [notice] = useAlertStore.getState().waiting
    if (!notice) break
    const finished = new Promise<(() => void) | undefined>((resolve) => {
      finish = resolve
    })
    useAlertStore.setState(({ waiting }) => ({ phase: 'open', notice, waiting: waiting.slice(1) }))
    const next = await finished
    await pause(CLOSING_MS)
    useAlertStore.setState({ phase: 'hidden' })
    await waitForWindowGone()
    try {
      next?.()
    } catch (error) {
      logger.error(error)
    }
    // What follows from the answer comes before what waits.
    await pause(0)
  }
  isShowing = false
  beFree()
}

/**
 * Fades the notice out, then runs what follows: the pressed button's action, else `onUnanswered`.
 * Presses that arrive while it fades do nothing.
 */
export function closeNotice(next = useAlertStore.getState().notice.onUnanswered): void {
  if (useAlertStore.getState().phase !== 'open') return
  useAlertStore.setState({ phase: 'closing' })
  shieldPresses()
  finish(next)
}

/** Takes notices away unanswered, also those that still wait. */
function withdraw(isOver: (notice: Shown) => boolean): void {
  const { phase, notice, waiting } = useAlertStore.getState()
  const over = waiting.filter(isOver)
  useAlertStore.setState({ waiting: waiting.filter((other) => !over.includes(other)) })
  for (const { onUnanswered } of over) onUnanswered?.()
  if (phase === 'open' && isOver(notice)) closeNotice()
}

// What one person was asked is nothing for the next. The notice that tells why a session ended comes after it.
const withdrawOld = () => withdraw(({ session, outlivesSession }) => !outlivesSession && session !== sessionNumber())
authEvents.on('AUTH_LOGOUT', withdrawOld)
banEvents.on('BAN_DETECTED', ({ type }) =>
  type === 'SESSION_REPLACED' ? withdrawOld() : withdraw(({ outlivesSession }) => !outlivesSession),
)

export function showAlert({ until, ...options }: AlertOptions & Pick<Arrival, 'until'>): void {
  showNotice({ ...alertNotice(options), until })
}

export function showConfirm(options: ConfirmOptions): void {
  showNotice(confirmNotice(options))
}

/** Takes the notice away without any of its actions. */
export async function dismissAlert(): Promise<void> {
  // Showing waits too: in this order a notice shown and dismissed in one breath is gone.
  await waitForNativePresentationIdle()
  closeNotice()
}
