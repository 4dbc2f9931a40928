import { elapsed, msOf } from '@/core/times'
import { phoneLocale } from '@/i18n/latinDigits'

/** "5m ago" in every language; after a week the day as the phone writes it. '' of whoever keeps it to themselves. */
export function formatLastActive(time: string | undefined): string {
  const { min, hours, days } = elapsed(time)
  if (!time) return ''
  if (min < 1) return 'Just now'
  if (hours < 1) return `${min}m ago`
  if (days < 1) return `${hours}h ago`
  return days < 7 ? `${days}d ago` : new Date(msOf(time)).toLocaleDateString(phoneLocale)
}
