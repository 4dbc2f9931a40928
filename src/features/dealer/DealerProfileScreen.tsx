import type { Dealer, DealerPackage } from '@protocol/dealer'
import { useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import type { RouteParams } from '@/core/pages/routes'
import { recordsIn } from '@/core/records'
import { stillThere } from '@/core/stillThere'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { CoinPicture } from '@/features/wallet/CoinPicture'
import { channelName, contactChannels } from '@/features/wallet/dealers/contactChannels'
import { DealerHead } from '@/features/wallet/dealers/DealerHead'
import { getDealerMarketProfile, trackPackageClick } from '@/features/wallet/economyApi'
import { useIosHide } from '@/features/wallet/useIosHide'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Screen } from '@/ui/Screen'
import { Section } from '@/ui/Section'
import { type LoadState, StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import type { ContactQuestion } from './ContactSheet'
import { coinStep } from './coinStep'

/** Who a dealer is, what they sell, and how to reach them. The sale itself happens outside the app. */
export function DealerProfileScreen() {
  const t = useText('screens')
  const { dealerId } = useRoute().params as RouteParams['DealerProfile']
  const { goBack } = useNavigation()
  const isHidden = useIosHide()
  const query = useQuery({
    queryKey: ['dealer', 'market', dealerId],
    queryFn: async () => {
      const answer = await getDealerMarketProfile(dealerId)
      return { dealer: answer?.dealer, packages: byPrice(recordsIn(answer?.packages)) }
    },
  })
  useEffect(() => {
    if (isHidden) goBack()
  }, [isHidden, goBack])
  if (isHidden) return null

  const known = stillThere(query)
  const { dealer, packages = [] } = known ?? {}
  return (
    <Screen
      title={dealer ? t('dealerProfile.title', { username: dealer.username ?? '' }) : t('withdraw.dealerProfile')}
    >
      {!known && <StateView query={query} failed={t('dealerProfile.loadError')} />}
      {known && !dealer && <StateView icon="person-remove-outline" title={t('dealerProfile.dealerNotFound')} />}
      {dealer && <DealerPage dealer={dealer} packages={packages} query={query} />}
    </Screen>
  )
}

const byPrice = (packages: DealerPackage[]) => packages.sort((a, b) => (a.priceUSD ?? 0) - (b.priceUSD ?? 0))

const steps: { icon: IconName; text: 'step1' | 'step2' | 'step3' | 'step4' }[] = [
  { icon: 'hand-left-outline', text: 'step1' },
  { icon: 'chatbubble-ellipses-outline', text: 'step2' },
  { icon: 'swap-horizontal-outline', text: 'step3' },
  { icon: 'notifications-outline', text: 'step4' },
]

type DealerPageProps = {
  dealer: Dealer
  packages: readonly DealerPackage[]
  query: LoadState & { data: unknown }
}

function DealerPage({ dealer, packages, query }: DealerPageProps) {
  const t = useText('screens')
  const channels = contactChannels(dealer.coindealerInfo?.contactMethods)
  const contact = (pack: DealerPackage) => {
    // Only counted: nobody waits for it, and nothing hangs on it.
    trackPackageClick(pack._id)
    showContacts({ dealer, pack })
  }
  return (
    <RefreshableScroll query={query}>
      <DealerHead dealer={dealer}>
        <View style={styles.channels}>
          {channels.map((channel) => (
            <StatusPill
              key={channel.key}
              isOutlined
              tone="muted"
              icon={channel.icon}
              label={channel.key === 'phone' ? t('dealerProfile.phone') : channelName(channel, t)}
            />
          ))}
        </View>
      </DealerHead>
      <Section title={t('dealerProfile.howToBuy')}>
        {steps.map(({ icon, text }) => (
          <View key={text} style={styles.line}>
            <Icon name={icon} size={18} color={colors.primary} />
            <Text style={styles.step}>{t(`dealerProfile.${text}`)}</Text>
          </View>
        ))}
      </Section>
      <Text role="heading" style={styles.title}>
        {t('dealerProfile.packages', { count: packages.length })}
      </Text>
      {packages.length === 0 && <StateView icon="cube-outline" title={t('dealerProfile.noPackages')} />}
      {packages.map((pack) => (
        <MarketPackage key={pack._id} pack={pack} onPress={() => contact(pack)} />
      ))}
    </RefreshableScroll>
  )
}

const showContacts = (question: ContactQuestion) =>
  askOnSheet<ContactQuestion, true>(async () => (await import('./ContactSheet')).ContactSheet, question)

function MarketPackage({ pack, onPress }: { pack: DealerPackage; onPress: () => void }) {
  const t = useText('screens')
  const { packageName, description, coins, priceUSD, discountPercent = 0 } = pack
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      <CoinPicture step={coinStep(coins)} size={48} />
      <View style={styles.words}>
        <Text style={styles.name}>{packageName}</Text>
        {description ? (
          <Text numberOfLines={2} style={styles.text}>
            {description}
          </Text>
        ) : null}
        <Text style={styles.coins}>
          <CoinIcon size={14} /> {grouped(coins)} {t('dealerProfile.coins')}
        </Text>
      </View>
      <View style={styles.price}>
        {discountPercent > 0 && (
          <Text style={styles.discount}>{t('dealerProfile.discountOff', { percent: discountPercent })}</Text>
        )}
        <Text style={styles.amount}>
          <BeanAmount sell value={priceUSD} size={14} />
        </Text>
        <View style={styles.buy}>
          <Text style={styles.buyText}>{t('dealerProfile.buy')}</Text>
          <Icon name="arrow-forward" size={13} color={colors.primary} />
        </View>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  channels: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: spacing.s6,
    paddingTop: spacing.xs,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  step: { ...typography.body, flex: 1, color: colors.text },
  title: { ...typography.h3, paddingTop: spacing.md, color: colors.text },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  pressed: { opacity: 0.8 },
  words: { flex: 1, gap: spacing.s2 },
  name: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, ...paragraph, color: colors.textSecondary },
  coins: { ...typography.body, color: colors.text },
  price: { alignItems: 'flex-end', gap: spacing.xs },
  discount: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.error },
  amount: { ...typography.md, fontWeight: typography.weight.bold, color: colors.goldLight },
  buy: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
    borderRadius: radius.pill,
    backgroundColor: colors.primaryFade,
  },
  buyText: { ...typography.caption, fontWeight: typography.weight.semibold, color: colors.primary },
})
