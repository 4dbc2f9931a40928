/*
 * Loads the emojis of the shop once for all three tabs and decides what is shown below the tab
 * bar. The chosen tab belongs to the parent: a tap on the bar, or on the button that leads to the
 * store, goes up through `onTab` and comes back as `tab`. `upload` and `close` are only handed on.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useStoreItems } from '@/features/mall/useStoreItems'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { EmojiGrid } from './EmojiGrid'
import { EmojiStore } from './EmojiStore'
import { FavoriteEmojis } from './FavoriteEmojis'
import type { EmojiUpload } from './useEmojiUpload'

export type EmojiTab = 'available' | 'favorites' | 'store'

type EmojiTabsProps = {
  tab: EmojiTab
  onTab: (tab: EmojiTab) => void
  upload: EmojiUpload
  close: () => void
}

/** Everything is loaded anew each time the sheet opens. */
export function EmojiTabs({ tab, onTab, upload, close }: EmojiTabsProps) {
  const t = useText('liveRoom')
  const { usable, forSale, query } = useStoreItems('emoji')
  // The order of the cases matters. Loading or failure takes the whole place only while there is
  // nothing to show: emojis that are already known stay, even if a later load fails. An empty list
  // that did load goes on to the tabs, each of which has its own way to be empty. Only the
  // favourites get `upload`, so the cell that adds a GIF is missing among the available ones.
  return (
    <>
      <Tabs
        isInset
        items={[
          { key: 'available', label: t('emojiSelector.myEmojis') },
          { key: 'favorites', label: t('emojiSelector.favorites') },
          { key: 'store', label: t('emojiSelector.store') },
        ]}
        value={tab}
        onChange={onTab}
      />
      {!query.data?.length && !query.isSuccess ? (
        // On small phones a failure is higher than the sheet.
        <ScrollView contentContainerStyle={styles.fill}>
          <StateView query={query} loading={t('emojiSelector.loading')} />
        </ScrollView>
      ) : tab === 'favorites' ? (
        <FavoriteEmojis usable={usable} upload={upload} close={close} />
      ) : tab === 'store' ? (
        <EmojiStore items={forSale} usable={usable} />
      ) : usable.length > 0 ? (
        <EmojiGrid emojis={usable} close={close} />
      ) : (
        <NoEmojis onBrowse={() => onTab('store')} />
      )}
    </>
  )
}

/**
 * Stands in for an empty grid and offers the way to the store.
 */
function NoEmojis({ onBrowse }: { onBrowse: () => void }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.empty}>
      <Text style={styles.face}>😶</Text>
      <Text style={styles.words}>{t('emojiSelector.noEmojis')}</Text>
      <Button kind="outline" label={t('emojiSelector.browseStore')} onPress={onBrowse} />
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  face: { fontSize: 48, lineHeight: 60 },
  words: { ...typography.body, color: colors.textSecondary },
})
