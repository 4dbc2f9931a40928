import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { SpecialIdBuy } from '../ids/SpecialIdBuy'
import { useMessageRights } from '../messageRights'
import { useLayerItem } from '../useLayerItem'
import { ItemPreview } from './ItemPreview'
import { MallGrid } from './MallGrid'
import { MallWallet } from './MallWallet'
import { type MallItem, type MallMode, type MallTab, mallTabs, tabsOf, tabText } from './mallItems'
import { SendItemSheet } from './SendItemSheet'

/** What can be bought to be looked at, or what somebody has of it. */
export function MallScreen() {
  const { inventoryOnly, type } = (useRoute().params as RouteParams['Mall']) ?? {}
  const mode = inventoryOnly ? 'inventory' : 'store'
  // News may lead to something else while the page is open.
  const first = tabsOf(mode).find((tab) => mallTabs[tab] === type) ?? 'Cars'
  return <Mall key={type} mode={mode} first={first} firstShowsIds={type === 'specialId'} />
}

function Mall({ mode, first, firstShowsIds }: { mode: MallMode; first: MallTab; firstShowsIds: boolean }) {
  const t = useText('screens')
  const [tab, setTab] = useState(first)
  const [showsIds, setShowsIds] = useState(firstShowsIds)
  const preview = useLayerItem<MallItem>()
  const gift = useLayerItem<MallItem>()

  const choose = (key: MallTab | 'SpecialId') => {
    setShowsIds(key === 'SpecialId')
    if (key !== 'SpecialId') setTab(key)
  }
  return (
    <Screen title={mode === 'store' ? t('mall.title') : t('mall.myItems')}>
      {mode === 'store' && <MallWallet />}
      <View style={styles.tabs}>
        <Tabs
          items={[
            ...tabsOf(mode).map((key) => ({ key, label: t(tabText(key)) })),
            { key: 'SpecialId' as const, label: t('mall.tab.specialId') },
          ]}
          value={showsIds ? 'SpecialId' : tab}
          onChange={choose}
        />
      </View>
      {/* Behind the IDs the last list stays as it was left. */}
      <View aria-hidden={showsIds} style={showsIds ? styles.gone : styles.body}>
        <RightsLeft tab={tab} />
        <MallGrid key={tab} tab={tab} mode={mode} onPreview={preview.open} onSend={gift.open} />
      </View>
      {showsIds && <SpecialIdBuy inventoryOnly={mode === 'inventory'} />}
      {preview.item && <ItemPreview item={preview.item} visible={preview.isOpen} onClose={preview.close} />}
      {gift.item && <SendItemSheet key={gift.item._id} item={gift.item} visible={gift.isOpen} onClose={gift.close} />}
    </Screen>
  )
}

function RightsLeft({ tab }: { tab: MallTab }) {
  const t = useText('screens')
  const images = useMessageRights('room_image')
  const flying = useMessageRights('flying_msg')
  const text =
    tab === 'RoomImages' && images !== undefined
      ? t('mall.roomImagesLeft', { count: images })
      : tab === 'FlyingMsgs' && flying !== undefined
        ? t('mall.flyingMsgsLeft', { count: flying })
        : null
  return text && <Text style={styles.rights}>{text}</Text>
}

const styles = StyleSheet.create({
  tabs: { borderBottomWidth: 1, borderColor: colors.borderLight },
  body: { flex: 1 },
  gone: { display: 'none' },
  rights: {
    ...typography.bodySm,
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.md,
    textAlign: 'center',
    color: palette.cyan.light,
  },
})
