import type { ServerEvents } from '@protocol/events'

/** The level of a level-up, null where it is no number. Undefined for every other notification. */
export function reachedLevel(payload: ServerEvents['notification_new']): number | null | undefined {
  const { type, data, level, newLevel } = payload.notification ?? payload
  if (type !== 'level_up') return undefined
  const reached = data?.level ?? data?.newLevel ?? level ?? newLevel
  return typeof reached === 'number' ? reached : null
}
