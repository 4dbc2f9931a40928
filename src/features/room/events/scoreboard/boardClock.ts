import type { ScoreboardState } from '@protocol/scoreboard'

/** Seconds that are left, or have passed when the round ends by hand. */
export function countedSeconds({ isManual, duration, startedAt, endsAt }: ScoreboardState, now: number): number {
  const passed = isManual ? now - timeOf(startedAt, now) : timeOf(endsAt, now) - now
  // Never more than the round lasts: the phone may know the server's time a little late.
  const most = isManual || duration <= 0 ? Number.POSITIVE_INFINITY : duration
  return Math.min(most, Math.max(0, Math.floor(passed / 1000)))
}

function timeOf(time: string | null, missing: number): number {
  const ms = Date.parse(time ?? '')
  return Number.isNaN(ms) ? missing : ms
}
