import { definePreference } from '@/core/preferences'
import { pushToast } from '@/features/notifications/toasts'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import type { EmojiEntry } from './emojiEntries'

/** Ids of emojis from the shop, the first chosen one first. They belong to the device, whoever is signed in. */
export const emojiFavorites = definePreference<readonly string[]>('@emoji_favorites', [], {
  read(text) {
    const ids: unknown = JSON.parse(text)
    return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : undefined
  },
  write: JSON.stringify,
})

// The picker opens on them, so they have to be known by then.
emojiFavorites.get()

const t = i18n.bind('liveRoom')

/** Adds an emoji to the favourites or takes it out, after a question. */
export async function toggleFavorite({ _id, name = '', imageUrl }: EmojiEntry): Promise<void> {
  const isFavorite = emojiFavorites.now().includes(_id)
  const isSure = await dialog.ask({
    title: name,
    message: t(isFavorite ? 'emojiSelector.removeFavoriteQ' : 'emojiSelector.addFavoriteQ'),
    yes: t(isFavorite ? 'emojiSelector.removeFavorite' : 'emojiSelector.addFavorite'),
    no: t('room.cancel'),
    icon: isFavorite ? 'heart-dislike' : 'heart',
    iconColor: colors.accent,
  })
  if (!isSure) return
  const others = emojiFavorites.now().filter((id) => id !== _id)
  await emojiFavorites.set(isFavorite ? others : [...others, _id])
  const title = t(isFavorite ? 'emojiSelector.favoriteRemoved' : 'emojiSelector.favoriteAdded')
  pushToast({ type: 'success', title, message: name, sender: { profilePicture: imageUrl } })
}
