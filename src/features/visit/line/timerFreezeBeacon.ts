import { AppState } from 'react-native'
import { logger } from '@/core/faults/logger'
import { isRoomKeepAliveActive } from '@/platform/roomKeepAlive'

const TICK_MS = 5000
/** Shorter absences tell nothing. */
const MIN_BACKGROUND_MS = 30_000
const MIN_GAP_MS = 20_000

let isArmed = false
let stopTicking: (() => void) | null = null
/** When the app went to the background, and each tick since. */
let ticks: number[] = []

AppState.addEventListener('change', (state) => {
  if (state === 'active') report()
  else if (isArmed && !stopTicking) tick()
})

/** During a room visit, timers that stood still while the app was in the background are reported: voice will have broken off. */
export function setTimerFreezeBeaconRoomActive(isActive: boolean): void {
  isArmed = isActive
  if (!isActive) stopTicking?.()
}

function tick(): void {
  ticks = [Date.now()]
  const timer = setInterval(() => ticks.push(Date.now()), TICK_MS)
  stopTicking = () => {
    clearInterval(timer)
    stopTicking = null
  }
}

function report(): void {
  if (!stopTicking) return
  stopTicking()
  const times = [...ticks, Date.now()]
  const gaps = times.slice(1).map((time, i) => time - (times[i] ?? time))
  const maxGapMs = Math.max(...gaps)
  const backgroundMs = gaps.reduce((sum, gap) => sum + gap, 0)
  if (backgroundMs < MIN_BACKGROUND_MS || maxGapMs < MIN_GAP_MS) return

  const seconds = (ms: number) => `${Math.round(ms / 1000)}s`
  logger.error(new Error(`JS timers froze in background: max gap ${seconds(maxGapMs)} over ${seconds(backgroundMs)}`), {
    kind: 'timer_freeze',
    maxGapMs,
    backgroundMs,
    keepAliveActive: isRoomKeepAliveActive(),
  })
}
