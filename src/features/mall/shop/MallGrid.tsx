import { useState } from 'react'
import { StyleSheet, View, type ViewToken } from 'react-native'
import { refreshUser } from '@/core/refreshUser'
import { createValueStore } from '@/core/valueStore'
import { inSentence } from '@/i18n/inSentence'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { ShownItems } from '@/ui/lists/shownItems'
import { StateView } from '@/ui/StateView'
import { useFailureNotice } from '@/ui/sheets/useFailureNotice'
import { spacing } from '@/ui/theme'
import { ItemCard, type ItemCardProps } from './ItemCard'
import { getDisplayUrl, type MallItem, type MallTab, tabText } from './mallItems'
import { PackCard } from './PackCard'
import { useMallTab } from './useMallTab'

type MallGridProps = { tab: MallTab } & Pick<ItemCardProps, 'mode' | 'onPreview' | 'onSend'>

/** The cards of one tab. */
export function MallGrid({ tab, mode, onPreview, onSend }: MallGridProps) {
  const t = useText('screens')
  const list = useMallTab(tab, mode)
  const [{ shown, onViewableItemsChanged }] = useState(createShownCards)
  useFailureNotice(list.query, { title: t('mall.error'), fallback: t('mall.loadFailed') })
  const type = (say: typeof t) => inSentence(say(tabText(tab)))

  const drawCard = (item: MallItem) => (
    <View style={styles.cell}>
      {tab === 'RoomImages' || tab === 'FlyingMsgs' ? (
        <PackCard item={item} onSend={onSend} />
      ) : (
        <ItemCard
          item={item}
          mode={mode}
          previewLabel={t(`mall.testLabel${tab}`)}
          onPreview={onPreview}
          onSend={onSend}
        />
      )}
    </View>
  )
  const refresh = async () => {
    await Promise.all([list.refresh(), refreshUser()])
  }
  return (
    <ShownItems value={shown}>
      <PagedList
        list={{ ...list, refresh }}
        columns={2}
        renderItem={drawCard}
        drawing={{ ...drawing, onViewableItemsChanged }}
        texts={{ loading: t('mall.loading', { type }) }}
        empty={
          <StateView
            icon="bag-outline"
            title={mode === 'store' ? t('mall.noItemsStore', { type }) : t('mall.noItemsInventory', { type })}
          />
        }
        contentStyle={styles.content}
      />
    </ShownItems>
  )
}

/** Which cards are before somebody's eyes, by their ids and by what they show. */
function createShownCards() {
  const shown = createValueStore<ReadonlySet<string>>(new Set())
  const onViewableItemsChanged = ({ viewableItems }: { viewableItems: ViewToken[] }) => {
    const items = viewableItems.flatMap(({ item }) => (item as { rows: readonly MallItem[] }).rows)
    shown.set(new Set(items.flatMap((item) => [item._id, getDisplayUrl(item, 'image')])))
  }
  return { shown, onViewableItemsChanged }
}

/** Whoever scrolls past needs nothing to play. */
const viewabilityConfig = { itemVisiblePercentThreshold: 10, minimumViewTime: 150 }
const drawing = { viewabilityConfig, initialNumToRender: 4, maxToRenderPerBatch: 4, windowSize: 7 }

const styles = StyleSheet.create({
  content: { padding: spacing.s6, paddingBottom: spacing.xxl },
  cell: { flexGrow: 1, padding: spacing.s6 },
})
