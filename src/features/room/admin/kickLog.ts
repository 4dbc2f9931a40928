import type { KickLogEntry } from '@protocol/roomOrder'

export type LogEntry = KickLogEntry & {
  /** When the lock runs out, by the server's clock. Blocks hold until somebody lifts them. */
  endsAt: number | null
}

/** Counts from when the log was asked for: rather a moment too short than a lock that is over. */
export function withEnd(entry: KickLogEntry, askedAt: number): LogEntry {
  const { type, isActive, remainingSeconds: seconds = -1 } = entry
  const isTimed = isActive && (seconds > 0 || (seconds === 0 && type !== 'ban'))
  return { ...entry, endsAt: isTimed ? askedAt + seconds * 1000 : null }
}

export const isStillActive = ({ isActive, endsAt }: LogEntry, now: number): boolean =>
  isActive === true && (endsAt === null || now < endsAt)
