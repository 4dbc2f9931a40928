/*
 * Shows the emojis for sale as cards in three columns, or a line of text when there are none.
 */
import type { StoreItem } from '@protocol/mall'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'
import { CellGrid } from './CellGrid'
import { EmojiCard } from './EmojiCard'

/** Everything that costs coins, owned or not. */
export function EmojiStore({ items, usable }: { items: readonly StoreItem[]; usable: readonly StoreItem[] }) {
  const t = useText('liveRoom')
  if (items.length === 0) {
    return (
      <View style={styles.empty}>
        <Text style={styles.words}>{t('emojiSelector.noStore')}</Text>
      </View>
    )
  }
  // `includes` compares objects by identity, not by `_id`. An item is marked as owned only if both
  // lists hold the very same object, so neither may be copied on the way here.
  return (
    <CellGrid
      items={items}
      columns={3}
      batch={6}
      renderItem={(item, width) => <EmojiCard emoji={item} width={width} isOwned={usable.includes(item)} />}
    />
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  words: { ...typography.body, color: colors.textSecondary },
})
