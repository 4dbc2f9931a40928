import type { PersonalEmoji } from '@protocol/emojis'
import type { StoreItem } from '@protocol/mall'

/** What a cell of the picker holds: an emoji from the shop, or one of somebody's own. */
export type EmojiEntry = Pick<StoreItem, '_id' | 'name' | 'imageUrl' | 'animationUrl' | 'gameType'> & {
  isPersonal?: boolean
}

/** In the order in which they were chosen. What has run out is left out, and is there again once it is bought anew. */
export const favoriteEntries = (ids: readonly string[], usable: readonly EmojiEntry[]): EmojiEntry[] =>
  ids.flatMap((id) => usable.find(({ _id }) => _id === id) ?? [])

/** Own ones that may be shown. They are GIFs, so they move without a second picture. */
export const ownEntries = (own: readonly PersonalEmoji[]): EmojiEntry[] =>
  own
    .filter(({ status }) => status === 'approved')
    .map(({ _id, name, imageUrl, animationUrl }) => ({
      _id,
      name: name || 'Emoji',
      imageUrl,
      animationUrl: animationUrl || imageUrl,
      isPersonal: true,
    }))
