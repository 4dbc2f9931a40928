/*
 * Joins two sources into one grid: the own GIFs, which are queried here, and the favourites, whose
 * ids come from the preference and are looked up in `usable`.
 */
import { StyleSheet, Text } from 'react-native'
import { usePreference } from '@/core/preferences'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'
import { EmojiGrid } from './EmojiGrid'
import { type EmojiEntry, favoriteEntries, ownEntries } from './emojiEntries'
import { emojiFavorites } from './favorites'
import { usePersonalEmojis } from './personalEmojis'
import type { EmojiUpload } from './useEmojiUpload'

type FavoriteEmojisProps = { usable: readonly EmojiEntry[]; upload: EmojiUpload; close: () => void }

/** Own GIFs, then the favourites among the others. */
export function FavoriteEmojis({ usable, upload, close }: FavoriteEmojisProps) {
  const t = useText('liveRoom')
  const [ids] = usePreference(emojiFavorites)
  const own = usePersonalEmojis()
  // Pending GIFs are left out of the grid by `ownEntries`, so the note is the only sign of them
  // here. With one approved and two pending, the grid shows one and the note says 2.
  const waiting = own.filter(({ status }) => status === 'pending').length
  return (
    <>
      {waiting > 0 && <Text style={styles.waiting}>{t('emojiSelector.pendingNote', { n: waiting })}</Text>}
      <EmojiGrid emojis={[...ownEntries(own), ...favoriteEntries(ids, usable)]} upload={upload} close={close} />
    </>
  )
}

const styles = StyleSheet.create({
  waiting: {
    ...typography.caption,
    paddingTop: spacing.md,
    paddingHorizontal: spacing.lg,
    color: colors.warning,
  },
})
