import { useLayoutEffect } from 'react'
import { isTyping } from '@/platform/screen/isTyping'
import { pause } from './pause'

/** What people are busy with. */
type Activity = 'game' | 'film' | 'card' | 'payment' | 'typing' | 'notice' | 'familyCall'
type Popup = 'roomCard' | 'familyCall' | 'rocketReward' | 'friendRequest' | 'levelUp'

/** What comes by itself, and what it waits for. */
const waitsFor: Record<Popup, readonly Activity[]> = {
  roomCard: ['typing'],
  familyCall: ['game', 'film', 'notice'],
  rocketReward: ['film', 'typing'],
  friendRequest: ['game', 'film', 'payment', 'typing', 'notice', 'familyCall'],
  levelUp: ['game', 'film', 'card', 'payment', 'typing', 'notice', 'familyCall'],
}

/** In a busy room films never end. */
const FILMS_MS = 15_000
const LOOK_AGAIN_MS = 1000

const running = new Set<{ activity: Activity }>()

/** Until the returned function is called. Widgets take `useBusy`. Whoever types needn't say so: the keyboard does. */
export function begin(activity: Exclude<Activity, 'typing'>): () => void {
  const mine = { activity }
  running.add(mine)
  return () => void running.delete(mine)
}

/** With the drawing itself, so that nothing slips in between one activity and the next. */
export function useBusy(activity: Parameters<typeof begin>[0], isOn: boolean): void {
  useLayoutEffect(() => (isOn ? begin(activity) : undefined), [activity, isOn])
}

/** Ends at once when nothing is in the way. */
export async function untilFree(what: Popup): Promise<void> {
  const start = Date.now()
  const isOn = (activity: Activity) =>
    activity === 'typing' ? isTyping() : [...running].some((one) => one.activity === activity)
  const isInTheWay = (activity: Activity) => isOn(activity) && (activity !== 'film' || Date.now() - start < FILMS_MS)
  while (waitsFor[what].some(isInTheWay)) await pause(LOOK_AGAIN_MS)
}
