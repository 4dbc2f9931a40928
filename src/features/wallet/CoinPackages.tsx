import type { CoinPackage } from '@protocol/wallet'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useAppSettings } from '@/core/appSettings'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { coinStore } from '@/platform/store/coinStore'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { StateView } from '@/ui/StateView'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { buyCoins } from './buyCoins'
import { CoinPackageCard } from './CoinPackageCard'
import { pictureStep } from './coinPackages'
import { tellNoStore, tellPurchase, tellPurchaseFailure } from './purchaseNotices'
import { useCoinPackages } from './useCoinPackages'
import { useIosHide } from './useIosHide'

/** Coins in the phone's own store. */
export function CoinPackages() {
  const t = useText('screens')
  const { settings } = useAppSettings()
  const { query, priceOf } = useCoinPackages()
  const { run, busy, arg: bought } = useAction({ send: buy, done: tellPurchase, failed: tellPurchaseFailure })

  const packages = query.data
  if (!packages) return <StateView query={query} />
  if (packages.length === 0) return <StateView icon="bag-handle-outline" title={t('recharge.noPackages')} />
  if (settings?.features?.googlePlayBillingEnabled === false) return null

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <StoreName />
      <View style={styles.grid}>
        {packages.map((pack) => (
          <CoinPackageCard
            key={pack._id}
            pack={pack}
            step={pictureStep(pack, packages)}
            price={priceOf(pack)}
            isBought={bought === pack}
            disabled={busy}
            onPress={() => (coinStore.isAvailable() ? run(pack) : tellNoStore())}
          />
        ))}
      </View>
      <Disclosure />
    </ScrollView>
  )
}

const buy = (pack: CoinPackage) => buyCoins(pack)

function StoreName() {
  const t = useText('screens')
  const isIosHidden = useIosHide()
  return (
    <View style={styles.store}>
      {isIosHidden ? (
        <Icon name="wallet" size={20} color={colors.gold} />
      ) : (
        <FrescoImage source={bundledAssetUri('assets/images/store.webp')} style={styles.emblem} />
      )}
      <Text role="heading" style={styles.storeName}>
        {isIosHidden ? t('recharge.buyCoins') : t('recharge.tabGoogle')}
      </Text>
    </View>
  )
}

/** What people agree to by paying. */
function Disclosure() {
  const t = useText('screens')
  return (
    <Pressable role="link" onPress={() => go('Policy', { type: 'terms' })} style={styles.disclosure}>
      <Icon name="information-circle-outline" size={18} color={colors.textSecondary} />
      <Text style={styles.small}>
        {t('recharge.purchaseDisclosure')} <Text style={styles.link}>{t('recharge.purchaseTermsLink')}</Text>
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // In a wide window, cards would become strips.
  page: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.md, gap: spacing.md },
  store: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  emblem: { width: 24, height: 24 },
  storeName: { ...typography.h3, color: colors.text },
  // Each card brings half of the distance to the next along.
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -spacing.s6 },
  disclosure: {
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 44,
    padding: spacing.md,
    borderRadius: radius.md,
    backgroundColor: colors.borderLight,
  },
  small: { ...typography.sm, ...paragraph, flex: 1, color: colors.textSecondary },
  link: { color: colors.primary, textDecorationLine: 'underline' },
})
