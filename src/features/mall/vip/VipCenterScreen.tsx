import type { VipLevel } from '@protocol/vip'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { dateText } from '@/core/times'
import { useNow } from '@/core/useNow'
import { refreshWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { colors, radius, spacing } from '@/ui/theme'
import { useLayerItem } from '../useLayerItem'
import { FeatureGrid } from './FeatureGrid'
import { FeaturePreview } from './FeaturePreview'
import { VipBar } from './VipBar'
import { VipGiftSheet } from './VipGiftSheet'
import { VipGlow } from './VipGlow'
import { VipHero } from './VipHero'
import { VipSettingsSheet } from './VipSettingsSheet'
import { featuresOf } from './vipFeatures'
import { useVipLevels } from './vipLevelStore'
import { vipLook } from './vipLook'
import { vipQuery } from './vipQuery'
import { activeVipLevel, shownLevel, vipTabs } from './vipRules'

const LOOK_MS = 5000

/** What VIP brings, for how much, and what those who have it may hide. */
export function VipCenterScreen() {
  const t = useText('screens')
  const levels = useVipLevels()
  const query = useQuery(vipQuery)
  // It may end while it is looked at.
  const now = useNow(LOOK_MS)
  const [chosen, setChosen] = useState(1)
  const preview = useLayerItem<{ label: string; entry: VipLevel }>()
  const gift = useLayerItem<VipLevel>()
  const settings = useLayerItem<'settings'>()

  const status = query.data
  if (!status) {
    return (
      <Screen title={t('vipCenter.title')}>
        <StateView query={query} loading={t('vipCenter.loading')} failed={t('vipCenter.loadError')} />
      </Screen>
    )
  }
  const active = activeVipLevel(status, now)
  const tabs = vipTabs(levels)
  const entry = shownLevel(levels, chosen)
  const own =
    active > 0 ? t('vipCenter.expires', { level: active, date: dateText(status.expiresAt, 'MMM d, yyyy') }) : null
  return (
    <Screen
      title={t('vipCenter.title')}
      right={active > 0 ? <Gear onPress={() => settings.open('settings')} /> : <HelpSign />}
    >
      <VipGlow levels={tabs.map(({ level }) => level)} shown={entry.level} />
      <View>
        <Tabs
          items={tabs.map(({ level }) => ({ key: String(level), label: `VIP${level}`, color: vipLook(level).stone }))}
          value={String(entry.level)}
          onChange={(key) => setChosen(Number(key))}
        />
      </View>
      <RefreshableScroll
        onRefresh={() => Promise.all([query.refetch(), refreshWallet()])}
        contentStyle={styles.content}
      >
        <VipHero tabs={tabs} entry={entry} line={own} onChoose={setChosen} />
        <FeatureGrid features={featuresOf(entry)} onPress={(label) => preview.open({ label, entry })} />
      </RefreshableScroll>
      <VipBar entry={entry} active={active} own={own} onSend={gift.open} />
      {preview.item && <FeaturePreview {...preview.item} visible={preview.isOpen} onClose={preview.close} />}
      {gift.item && <VipGiftSheet key={gift.item.level} entry={gift.item} visible={gift.isOpen} onClose={gift.close} />}
      <VipSettingsSheet
        settings={status.settings ?? {}}
        active={active}
        visible={settings.isOpen && active > 0}
        onClose={settings.close}
      />
    </Screen>
  )
}

function Gear({ onPress }: { onPress: () => void }) {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      aria-label={t('vipCenter.vipSettingsTitle')}
      onPress={onPress}
      style={({ pressed }) => [styles.sign, pressed && styles.pressed]}
    >
      <Icon name="settings-outline" size={22} color={colors.text} />
    </Pressable>
  )
}

const HelpSign = () => (
  <View style={styles.sign}>
    <Icon name="help-circle-outline" size={22} color={colors.textMuted} />
  </View>
)

const styles = StyleSheet.create({
  content: { gap: 0, padding: 0, paddingBottom: spacing.xxl },
  sign: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.full },
  pressed: { opacity: 0.6 },
})
