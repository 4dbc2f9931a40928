import type { NotificationPayload } from '@protocol/account'
import { i18n } from '@/i18n/i18n'

/** The headline of a level-up; null for every other notification. */
export function levelUpTitle(payload: NotificationPayload): string | null {
  const { type, data, level, newLevel } = payload.notification ?? payload
  if (type !== 'level_up') return null
  const reached = data?.level ?? data?.newLevel ?? level ?? newLevel
  if (typeof reached !== 'number') return i18n.t('components:levelUp.title')
  return i18n.t('components:levelUp.reachedLevel', { level: reached })
}
