import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import { signs } from '../../mall/sampleEmojis'
import type { Room } from '../rooms'
import { seatNumberOf } from '../seats/seats'
import { tellRoom } from '../tellRoom'
import type { StoredEmoji } from './personalEmojis'

declare module '../../core/db' {
  interface Db {
    /** What people have uploaded, by id. Whoever sees one on a seat may take it over. */
    personalEmojis: Map<string, StoredEmoji>
    /** The ids of those that somebody has, by person. */
    emojiLists: Map<string, Set<string>>
  }
}

export const DICE = 'dice'

/** In the order in which somebody got them. */
export const ownEmojis = (db: Db, userId: string): StoredEmoji[] =>
  [...(db.emojiLists.get(userId) ?? [])].flatMap((id) => db.personalEmojis.get(id) ?? [])

/** All that can show on a seat. Addresses never come from an app: they could make every phone in the room load anything. */
const shownEmojis = ({ personalEmojis, storeItems }: Db) => [
  ...storeItems.filter(({ type }) => type === 'emoji'),
  ...[...personalEmojis.values()].filter(({ status }) => status === 'approved'),
]

export const emojiIds = (db: Db): string[] => shownEmojis(db).map(({ _id }) => _id)

/** Shows a picture on somebody's seat, or throws a dice there. Without a seat nothing happens. */
export function react(service: Service, room: Room, userId: string, emojiId: string, face?: number): void {
  const { db } = service
  const found = shownEmojis(db).find(({ _id }) => _id === emojiId)
  if (!seatNumberOf(room, userId) || !found) return
  const shown = {
    emoji: signs.get(emojiId),
    emojiImageUrl: found.animationUrl || found.imageUrl,
    personalEmojiId: db.personalEmojis.has(emojiId) ? emojiId : null,
  }
  const thrown = { game: 'dice', result: face ?? 1 + Math.floor(Math.random() * 6) }
  tellRoom(
    service,
    room,
    'voice:emoji_reaction',
    { userId, ...(emojiId === DICE ? thrown : shown) },
    db.crowd.has(userId),
  )
}
