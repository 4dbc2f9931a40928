/*
 * Shows the cells and cards of the picker side by side in their different states, with made-up
 * emojis and without a room or a running upload.
 */
import type { StoreItem } from '@protocol/mall'
import { art, Example } from '@/ui/Example'
import { AddEmojiCell } from './AddEmojiCell'
import { EmojiCard } from './EmojiCard'
import { EmojiCell } from './EmojiCell'

const picture = (code: string) => art(`emoji/${code}.webp`)

/**
 * Each one stands for a case: a plain one, one with an animation and a price above a thousand, a
 * free one with a long name, and one with neither name nor picture, for which the defaults step
 * in.
 */
const emojis: StoreItem[] = [
  { _id: 'cool', type: 'emoji', name: 'Cool', imageUrl: picture('1f60e'), coinPrice: 50 },
  { _id: 'bell', type: 'emoji', name: 'Wake Up', imageUrl: picture('1f514'), animationUrl: 'bell', coinPrice: 1200 },
  { _id: 'free', type: 'emoji', name: 'A name too long for its card', imageUrl: picture('1f525'), coinPrice: 0 },
  { _id: 'bare', type: 'emoji', coinPrice: 25_000 },
]

const press = () => {}

/** What people throw onto their seats. */
export function Gallery() {
  // The second emoji, at index 1, is the favourite in the first row and the owned one in the last.
  return (
    <>
      <Example name="To choose from" row>
        {emojis.map((emoji, i) => (
          <EmojiCell key={emoji._id} emoji={emoji} width={76} isFavorite={i === 1} onPress={press} onHold={press} />
        ))}
      </Example>
      <Example name="For a GIF of one's own" row>
        <AddEmojiCell width={76} busy={false} onPress={press} />
        <AddEmojiCell width={76} busy onPress={press} />
      </Example>
      <Example name="For sale" row>
        {emojis.map((emoji, i) => (
          <EmojiCard key={emoji._id} emoji={emoji} width={104} isOwned={i === 1} />
        ))}
      </Example>
    </>
  )
}
