import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useAppSettings } from '@/core/appSettings'
import { formatNumber } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { IconButton } from '@/ui/IconButton'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { CoinPackages } from './CoinPackages'
import { CoinPicture } from './CoinPicture'
import { DealerMarket } from './DealerMarket'
import { TransactionHistoryModal } from './TransactionHistoryModal'
import { useIosHide } from './useIosHide'
import { useWallet } from './wallet'

/** Where people get coins: from their phone's store, or from dealers. */
export function RechargeScreen() {
  const t = useText('screens')
  const isIosHidden = useIosHide()
  const hasDealers = useAppSettings().settings?.features?.dealerSalesEnabled !== false && !isIosHidden
  const [tab, setTab] = useState<'google' | 'dealer'>('google')
  const [isHistoryOpen, setHistoryOpen] = useState(false)
  const isMarket = hasDealers && tab === 'dealer'
  // Whoever was looking for a dealer would keep it in front of the packages, and of the history.
  useKeyboardAway(!isMarket || isHistoryOpen)

  return (
    <Screen
      title={t('recharge.title')}
      hero={{ colors: heroColors, children: <Balance /> }}
      right={
        <IconButton isPlain icon="receipt-outline" label={t('diamond.history')} onPress={() => setHistoryOpen(true)} />
      }
    >
      {hasDealers && (
        <View style={styles.tabs}>
          <Tabs
            value={tab}
            onChange={setTab}
            items={[
              { key: 'google', label: t('recharge.tabGoogle'), icon: 'bag-handle' },
              { key: 'dealer', label: t('recharge.tabDealer'), icon: 'storefront' },
            ]}
          />
        </View>
      )}
      {/* Both stay as they were left. */}
      <View style={styles.content}>
        <View aria-hidden={isMarket} style={[styles.layer, isMarket && styles.away]}>
          <CoinPackages />
        </View>
        {hasDealers && (
          <View aria-hidden={!isMarket} style={[styles.layer, !isMarket && styles.away]}>
            <DealerMarket />
          </View>
        )}
      </View>
      <TransactionHistoryModal visible={isHistoryOpen} onClose={() => setHistoryOpen(false)} />
    </Screen>
  )
}

/** Alone, because popular hosts get a new one many times a second. */
function Balance() {
  const { yuvoCoins } = useWallet()
  return (
    <View style={styles.balance}>
      <CoinIcon size={28} />
      <Text numberOfLines={1} style={styles.coins}>
        {formatNumber(yuvoCoins)}
      </Text>
      <View style={styles.pile}>
        <CoinPicture step={3} size={104} />
      </View>
    </View>
  )
}

const heroColors = [palette.magenta.deep, palette.cyan.deep] as const

const styles = StyleSheet.create({
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.xl,
    paddingTop: spacing.xs,
    paddingBottom: spacing.xl,
  },
  coins: { ...typography.display1, color: colors.text, fontVariant: ['tabular-nums'] },
  pile: { position: 'absolute', right: spacing.lg, bottom: -spacing.md, pointerEvents: 'none' },
  tabs: { paddingTop: spacing.sm, borderBottomWidth: 1, borderColor: colors.borderLight },
  content: { flex: 1 },
  layer: StyleSheet.absoluteFill,
  // Browsers skip what is invisible, phones what takes no touches.
  away: { opacity: 0, pointerEvents: 'none', ...({ visibility: 'hidden' } as object) },
})
