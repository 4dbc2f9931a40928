import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from './BeanAmount'
import { ConvertCard } from './diamonds/ConvertCard'
import { DiamondHero } from './diamonds/DiamondHero'
import { HowItWorks, LevelProgress, LevelTable } from './diamonds/LevelCards'
import { diamondsKey, readDiamondWallet } from './diamondWallet'
import { getWallet } from './economyApi'
import { TransactionHistoryModal } from './TransactionHistoryModal'
import { useIosHide } from './useIosHide'

/** What gifts have brought, and what becomes of it. */
export function DiamondScreen() {
  const t = useText('screens')
  const isHidden = useIosHide()
  const [showsHistory, setShowsHistory] = useState(false)
  const query = useQuery({ queryKey: diamondsKey, queryFn: getWallet })
  const { refetch } = query
  useReloadOn(['wallet_updated'], refetch)
  const wallet = query.data && readDiamondWallet(query.data, isHidden)
  const levels = wallet?.gain === 'beans' ? wallet.levels : null

  return (
    <Screen
      title={t('diamond.title')}
      right={
        <IconButton isPlain icon="receipt-outline" label={t('diamond.history')} onPress={() => setShowsHistory(true)} />
      }
    >
      {!wallet && <StateView query={query} failed={t('diamond.loadWalletFailed')} />}
      {wallet && (
        <RefreshableScroll query={query}>
          <DiamondHero wallet={wallet} />
          {wallet.gain === 'beans' && (
            <View style={styles.beans}>
              <Icon name="checkmark-circle" size={22} color={colors.success} />
              <Text style={styles.sum}>
                <BeanAmount value={wallet.beans} size={18} color={colors.success} />
              </Text>
              <Text style={styles.label}>{t('diamond.withdrawable')}</Text>
            </View>
          )}
          {levels && <LevelProgress levels={levels} />}
          <ConvertCard wallet={wallet} />
          {levels ? <LevelTable levels={levels} /> : <HowItWorks wallet={wallet} />}
        </RefreshableScroll>
      )}
      <TransactionHistoryModal visible={showsHistory} onClose={() => setShowsHistory(false)} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  beans: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: colors.successFade,
  },
  sum: { ...typography.h2, flexGrow: 1, color: colors.success },
  label: { ...typography.body, color: colors.textSecondary },
})
