import type { ComponentProps } from 'react'
import { usePreference } from '@/core/preferences'
import { handleEmojiSelect } from '../state/roomActions'
import { AddEmojiCell } from './AddEmojiCell'
import { CellGrid } from './CellGrid'
import { EmojiCell } from './EmojiCell'
import type { EmojiEntry } from './emojiEntries'
import { emojiFavorites, toggleFavorite } from './favorites'
import type { EmojiUpload } from './useEmojiUpload'
import { useRemoval } from './useRemoval'

const ADD: EmojiEntry = { _id: '__add__' }

type EmojiGridProps = {
  emojis: readonly EmojiEntry[]
  /** With it the first cell adds a GIF of one's own. */
  upload?: EmojiUpload
  close: () => void
}

/** A tap throws an emoji onto the own seat. Held, it becomes a favourite, and an own one can be removed. */
export function EmojiGrid({ emojis, upload, close }: EmojiGridProps) {
  const [favorites] = usePreference(emojiFavorites)

  function choose({ _id, ...emoji }: EmojiEntry) {
    handleEmojiSelect({ id: _id, ...emoji })
    close()
  }

  return (
    <CellGrid
      items={upload ? [ADD, ...emojis] : emojis}
      columns={4}
      batch={8}
      renderItem={(emoji, width) =>
        upload && emoji === ADD ? (
          <AddEmojiCell width={width} busy={upload.busy} onPress={upload.run} />
        ) : (
          <Cell emoji={emoji} width={width} isFavorite={favorites.includes(emoji._id)} onPress={() => choose(emoji)} />
        )
      }
    />
  )
}

function Cell(props: Omit<ComponentProps<typeof EmojiCell>, 'onHold'>) {
  const { emoji } = props
  const removal = useRemoval(emoji)
  return <EmojiCell {...props} onHold={() => (emoji.isPersonal ? removal.run() : toggleFavorite(emoji))} />
}
