import type { StoreItem } from '@protocol/mall'
import { codeOf } from '../art/emoji'

type Emoji = [id: string, sign: string, name: string, coinPrice: number, more?: Partial<StoreItem>]

const moving = (id: string) => ({ animationUrl: `/art/reactions/${id}.webp` })

/** What people show on their seats, by ids that the operator can read. Without a price they are free. */
export const emojis: readonly Emoji[] = [
  ['laugh', '😂', 'Laugh', 0],
  ['love', '😍', 'Love', 0],
  ['clap', '👏', 'Clap', 0],
  ['fire', '🔥', 'Fire', 0],
  ['heart', '❤️', 'Heart', 0, { animationUrl: '/art/reactions/heart.json' }],
  ['dice', '🎲', 'Dice', 0, { gameType: 'dice' }],
  ['cool', '😎', 'Cool', 50],
  ['party', '🥳', 'Party', 80],
  ['cry', '😭', 'Tears', 50],
  ['crown', '👑', 'Crown', 500],
  ['angry', '😡', 'Angry', 60],
  ['kiss', '😘', 'Kiss', 100],
  ['ball', '⚽', 'Goal', 200, moving('ball')],
  ['bell', '🔔', 'Wake Up', 200, moving('bell')],
  ['star', '⭐', 'Superstar', 300, moving('star')],
  ['balloon', '🎈', 'Bang', 300, moving('balloon')],
]

/** Also flies up beside the seats, as a character. */
export const signs: ReadonlyMap<string, string> = new Map(emojis.map(([id, sign]) => [id, sign]))

export const stillOf = (sign: string): string => `/art/emoji/${codeOf(sign)}.webp`
