import { keepAwake } from '../screen/keepAwake'
import type { RecordOptions } from './recordSound.types'

export const microphoneFailure = (code: 'NO_ACCESS' | 'BLOCKED' | 'NO_MICROPHONE') =>
  Object.assign(new Error(`No recording: ${code}`), { code })

const LOOK_MS = 200

/** Tells how a recording goes on. `position` gives its milliseconds, and null once nothing is heard any more. */
export function followRecording(position: () => number | null, { maxMs, onSecond, onEnd }: RecordOptions): () => void {
  let last = 0
  // Whoever speaks touches nothing, and with the screen the recording would end.
  keepAwake('recording', true)
  const timer = setInterval(() => {
    const now = position()
    const seconds = Math.floor(Math.min(now ?? 0, maxMs) / 1000)
    if (seconds > last) {
      last = seconds
      onSecond(seconds)
    }
    if (now !== null && now < maxMs) return
    clearInterval(timer)
    onEnd()
  }, LOOK_MS)
  return () => {
    clearInterval(timer)
    keepAwake('recording', false)
  }
}
