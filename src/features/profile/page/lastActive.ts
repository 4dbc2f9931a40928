import { dayText, elapsed, timeAgo } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'

/** "5m ago", after a week the day. '' of whoever keeps it to themselves. */
export function formatLastActive(time: string | undefined, t: Translate<'screens'>): string {
  const { min, days } = elapsed(time)
  if (!time) return ''
  if (min < 1) return t('userProfile.justNow')
  return days < 7 ? timeAgo(time) : dayText(time)
}
