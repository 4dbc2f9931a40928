import type { ThreadMessage } from '../talk/messageList'
import { extractRoomShare } from './roomShare'
import { sysKindOf } from './systemLine'

export type KindName =
  'text' | 'room' | 'gift' | 'image' | 'voice' | 'video' | 'system' | 'recalled' | 'unknown' | 'empty'

/** As what a message is drawn. It may come from a newer app, or damaged: then its words are better than nothing. */
export function kindOf({ messageType, content, giftData, isDeleted }: Omit<ThreadMessage, 'key'>): KindName {
  if (isDeleted) return 'recalled'
  if (messageType === 'image' || messageType === 'voice' || messageType === 'video') return messageType
  if (messageType === 'gift' && giftData) return 'gift'
  if (typeof content !== 'string' || !content.trim()) return 'empty'
  if (messageType !== 'text') return 'unknown'
  if (sysKindOf(content)) return 'system'
  return extractRoomShare(content) ? 'room' : 'text'
}
