import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { knownNumber } from '@/core/records'
import { isAuthenticated } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { getUnreadCount } from './notificationsApi'

/** How many notifications nobody has read yet. */
export const useUnreadCount = create<number>(() => 0)

/** Grows with all that the count was told of. */
let changes = 0

function change(next: (count: number) => number): void {
  changes++
  useUnreadCount.setState(next, true)
}

export const resetUnreadCount = (): void => change(() => 0)
onSessionEnd(resetUnreadCount)

/** One more has come. */
export const countNotification = (): void => change((count) => count + 1)

/** Takes what the server says, which may be a text. False when it is no count. */
export function takeUnreadCount(said: unknown): boolean {
  const count = knownNumber(said)
  if (count === undefined || !Number.isInteger(count) || count < 0) return false
  change(() => count)
  return true
}

/** Set while the live connection is up. */
let askLive: (() => void) | undefined

/** Reads the count from the server. Never fails: without an answer it stays as it was. */
export async function refreshUnreadCount(): Promise<void> {
  if (!(await isAuthenticated())) return
  const before = changes
  const answer = await whileSignedIn(getUnreadCount).catch(() => null)
  // It may be older than what came meanwhile.
  if (before === changes) takeUnreadCount(answer?.unreadCount)
  // Or newer than an event that is still on its way, and would be counted twice.
  askLive?.()
}

/** The live connection answers in the order of its events, so it has the last word. Gives back how to stop. */
export function countLive(ask: () => void): () => void {
  askLive = ask
  ask()
  return () => {
    if (askLive === ask) askLive = undefined
  }
}
