import { useText } from '@/i18n/useText'
import type { ThreadMessage } from '../talk/messageList'
import { kindOf } from './kindOf'
import { extractRoomShare } from './roomShare'

/** "Can: Kahve?" Sides and colours say nothing to those who listen. */
export type Said = (text: string) => string

/** For what one person writes; without a name for what they write themselves. */
export function useSaid(name: string): Said {
  const t = useText('components')
  return (text) => t('chatDetail.said', { name: name || t('chatDetail.you'), text })
}

/** A message in words. */
export const useSpoken = (message: ThreadMessage): string => spokenIn(useText('components'), message)

export function spokenIn(t: ReturnType<typeof useText<'components'>>, message: Omit<ThreadMessage, 'key'>): string {
  const { content = '', isEdited } = message
  switch (kindOf(message)) {
    case 'image':
      return t('chatDetail.photo')
    case 'voice':
      return t('chatDetail.voiceMessagePlaceholder')
    case 'video':
      return t('chatDetail.video')
    case 'gift':
      return t('chatDetail.gift')
    case 'recalled':
      return t('chatDetail.deletedMessage')
    case 'room':
      return extractRoomShare(content)?.preview || t('roomShare.untitledRoom')
    default:
      return isEdited ? `${content}, ${t('chatDetail.edited')}` : content
  }
}
