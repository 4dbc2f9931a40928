import { dayText, elapsed } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'

/** "5m ago", after a week the day. '' of whoever keeps it to themselves. */
export function formatLastActive(time: string | undefined, t: Translate<'screens'>): string {
  const { min, hours, days } = elapsed(time)
  if (!time) return ''
  if (min < 1) return t('userProfile.justNow')
  if (hours < 1) return t('common:ago.minutes', { count: min })
  if (days < 1) return t('common:ago.hours', { count: hours })
  return days < 7 ? t('common:ago.days', { count: days }) : dayText(time)
}
