import { dayKey, dayText, elapsed } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'

/** "Last seen 5m ago", after a week with the day. */
export function formatLastSeen(lastActive: string | undefined, t: Translate<'screens'>): string {
  if (!lastActive || !dayKey(lastActive)) return t('userList.lastSeenRecently')
  const { min, hours, days } = elapsed(lastActive)
  if (min < 1) return t('userList.lastSeenJustNow')
  if (hours < 1) return t('userList.lastSeenMinutes', { count: min })
  if (days < 1) return t('userList.lastSeenHours', { count: hours })
  if (days < 7) return t('userList.lastSeenDays', { count: days })
  return t('userList.lastSeenDate', { date: dayText(lastActive) })
}
