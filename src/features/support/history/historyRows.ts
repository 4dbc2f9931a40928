import type { SupportSession } from '@protocol/support'
import { dateText } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'

/** When a chat ended. '' without a time. */
export const dateLabel = ({ closedAt, createdAt }: Pick<SupportSession, 'closedAt' | 'createdAt'>): string =>
  dateText(closedAt ?? createdAt, 'dd.MM.yyyy HH:mm')

/** What a chat began with. */
export function titleOf(t: Translate<'screens'>, { firstMessage }: SupportSession): string {
  if (firstMessage?.type === 'image') return t('supportChat.history.photo')
  return firstMessage?.text || t('supportChat.history.noTitle')
}
