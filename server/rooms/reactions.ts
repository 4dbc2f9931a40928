import type { Service } from '../core/service'
import type { Room } from './rooms'
import { seatNumberOf } from './seats'
import { tellRoom } from './tellRoom'

/** By emoji id. Addresses never come from an app: they could make every phone in the room load anything. */
export const reactions = new Map([
  ['laugh', '/art/emoji/1f602.webp'],
  ['love', '/art/emoji/1f60d.webp'],
  ['clap', '/art/emoji/1f44f.webp'],
  ['fire', '/art/emoji/1f525.webp'],
  ['heart', '/art/reactions/heart.json'],
  ['fox', '/art/emoji/1f98a.webp'],
  ['unicorn', '/art/emoji/1f984.webp'],
])

/** Those that belong to somebody. Whoever sees them on a seat may take them over. */
export const personalEmojis: ReadonlySet<string> = new Set(['fox', 'unicorn'])

export const DICE = 'dice'

/** Shows a picture on somebody's seat, or throws a dice there. Without a seat nothing happens. */
export function react(service: Service, room: Room, userId: string, emojiId: string, face?: number): void {
  const emojiImageUrl = reactions.get(emojiId)
  if (!seatNumberOf(room, userId) || (emojiId !== DICE && !emojiImageUrl)) return
  const result = face ?? 1 + Math.floor(Math.random() * 6)
  const personalEmojiId = personalEmojis.has(emojiId) ? emojiId : null
  const data = emojiId === DICE ? { userId, game: 'dice', result } : { userId, emojiImageUrl, personalEmojiId }
  tellRoom(service, room, 'voice:emoji_reaction', data, service.db.crowd.has(userId))
}
