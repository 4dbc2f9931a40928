import type { KeepAwake } from './keepAwake.types'

const wishes = new Set<string>()
let lock: WakeLockSentinel | null = null

async function take(): Promise<void> {
  if (wishes.size === 0 || document.hidden) return
  // Only there with HTTPS or on localhost, and refused when the battery is low.
  const taken = await navigator.wakeLock?.request('screen').catch(() => null)
  lock?.release()
  lock = taken ?? null
  if (wishes.size === 0) lock?.release()
}

export const keepAwake: KeepAwake = (who, isOn) => {
  if (isOn) wishes.add(who)
  else wishes.delete(who)
  // Browsers take it away whenever the tab is hidden.
  const isWanted = wishes.size > 0
  if (isWanted) document.addEventListener('visibilitychange', take)
  else document.removeEventListener('visibilitychange', take)
  if (isWanted) take()
  else lock?.release()
}
