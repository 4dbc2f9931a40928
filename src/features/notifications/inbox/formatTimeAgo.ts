import { msOf } from '@/core/times'
import { i18n } from '@/i18n/i18n'

const MINUTE = 60
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
const WEEK = 7 * DAY

const steps = [
  [WEEK, 'weekAgo'],
  [DAY, 'dayAgo'],
  [HOUR, 'hourAgo'],
  [MINUTE, 'minAgo'],
] as const

/** "5m ago". '' for a time that can't be read. */
export function formatTimeAgo(createdAt: string | undefined, now: number): string {
  const seconds = Math.floor((now - msOf(createdAt)) / 1000)
  if (Number.isNaN(seconds)) return ''
  const step = steps.find(([length]) => seconds >= length)
  if (!step) return i18n.t('screens:notification.justNow')
  return i18n.t(`screens:notification.${step[1]}`, { n: Math.floor(seconds / step[0]) })
}
