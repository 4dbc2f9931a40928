import { addSample, offsetOf } from './videoSync'

/** It runs on evenly when somebody sets the phone's clock. Where it starts doesn't matter. */
const localClock = () => performance.now()

let samples: readonly number[] = []

/** Of every message that brings it. Outlives rooms. */
export function noteServerTime(serverTs: unknown): void {
  if (typeof serverTs !== 'number' || !Number.isFinite(serverTs) || serverTs === 0) return
  samples = addSample(samples, serverTs - localClock())
}

/** The server's time to some hundredths of a second, where `serverNow` only knows whole ones. */
export const videoNow = (): number => localClock() + offsetOf(samples)
