import type { KeepAwake } from './keepAwake.types'

let isWanted = false
let lock: WakeLockSentinel | null = null

async function take(): Promise<void> {
  if (!isWanted || document.hidden) return
  // Only there with HTTPS or on localhost, and refused when the battery is low.
  const taken = await navigator.wakeLock?.request('screen').catch(() => null)
  lock?.release()
  lock = taken ?? null
  if (!isWanted) lock?.release()
}

export const keepAwake: KeepAwake = (isOn) => {
  isWanted = isOn
  // Browsers take it away whenever the tab is hidden.
  if (isOn) document.addEventListener('visibilitychange', take)
  else document.removeEventListener('visibilitychange', take)
  if (isOn) take()
  else lock?.release()
}
