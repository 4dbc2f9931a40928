import type { ModerationNotice } from '@protocol/notifications'
import { i18n } from '@/i18n/i18n'

const MINUTE_MS = 60_000

/** What somebody reads who broke the rules of a chat, or may write again. */
export function moderationText(notice: ModerationNotice, now: number): string {
  const { t } = i18n
  switch (notice.kind) {
    case 'muted': {
      const minutes = minutesLeft(notice, now)
      return minutes < 120
        ? t('moderation.mutedMinutes', { count: minutes })
        : t('moderation.mutedHours', { count: Math.round(minutes / 60) })
    }
    case 'warn':
      if (notice.category === 'advertising') return t('moderation.warnAd')
      return t(notice.category === 'room_image' ? 'moderation.warnImage' : 'moderation.warnProfanity')
    case 'cleared':
      return t('moderation.cleared')
    default:
      return t('moderation.blocked')
  }
}

function minutesLeft({ until, minutes }: ModerationNotice, now: number): number {
  const end = Number(until)
  return Math.max(1, end ? Math.ceil((end - now) / MINUTE_MS) : Number(minutes) || 1)
}
