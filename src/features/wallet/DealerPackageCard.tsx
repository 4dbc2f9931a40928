import type { DealerPackage } from '@protocol/dealer'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from './BeanAmount'

/** Coins as a dealer offers them. Leads to the dealer. */
export function DealerPackageCard({ pack }: { pack: DealerPackage }) {
  const t = useText('screens')
  const { packageName, coins, priceUSD, discountPercent = 0, description, dealer } = pack
  const dealerId = dealer?._id

  return (
    <Pressable
      role="button"
      disabled={!dealerId}
      onPress={() => dealerId && go('DealerProfile', { dealerId })}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      {discountPercent > 0 && (
        <Text style={styles.discount}>{t('recharge.discountOff', { percent: discountPercent })}</Text>
      )}
      <Seller dealer={dealer} />
      <Text numberOfLines={1} style={styles.name}>
        {packageName}
      </Text>
      <View style={styles.row}>
        <CoinIcon size={18} />
        <Text numberOfLines={1} style={styles.coins}>
          {formatNumber(coins)}
        </Text>
      </View>
      {description ? (
        <Text numberOfLines={2} style={styles.description}>
          {description}
        </Text>
      ) : null}
      <View style={styles.bottom}>
        <Text style={styles.price}>
          <BeanAmount value={priceUSD} size={14} sell />
        </Text>
        <View style={styles.contact}>
          <Text style={styles.contactText}>{t('recharge.contact')}</Text>
          <Icon name="arrow-forward" size={14} color={colors.primary} />
        </View>
      </View>
    </Pressable>
  )
}

function Seller({ dealer }: Pick<DealerPackage, 'dealer'>) {
  const t = useText('common')
  const name = dealer?.username || t('user')
  return (
    <View style={styles.row}>
      <Avatar uri={dealer?.profilePicture} name={name} size={30} />
      <View style={styles.names}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.seller}>
            {name}
          </Text>
          {dealer?.coindealerInfo?.isVerified && <Icon name="checkmark-circle" size={14} color={colors.primary} />}
        </View>
        {dealer?.username ? (
          <Text numberOfLines={1} style={styles.handle}>
            @{dealer.username}
          </Text>
        ) : null}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    gap: spacing.s6,
    margin: spacing.s6,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  pressed: { opacity: 0.8, transform: [{ scale: 0.98 }] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  names: { flex: 1 },
  seller: { ...typography.bodySm, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  handle: { ...typography.xs, color: colors.textMuted },
  name: { ...typography.caption, color: colors.textSecondary },
  coins: { ...typography.numberLg, flexShrink: 1, color: colors.text },
  // On the upper edge, where it takes no room from the names.
  discount: {
    ...typography.xs,
    position: 'absolute',
    top: -spacing.s6,
    right: spacing.md,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    fontWeight: typography.weight.bold,
    color: colors.white,
    backgroundColor: colors.accentDim,
    overflow: 'hidden',
  },
  description: { ...typography.xs, ...paragraph, color: colors.textSecondary },
  // Long prices push the call to action below them. At the foot of the card, so that neighbours are in line.
  bottom: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.s2,
    marginTop: 'auto',
  },
  price: { ...typography.md, fontWeight: typography.weight.bold, color: colors.goldLight },
  contact: { flexDirection: 'row', alignItems: 'center', gap: spacing.s2 },
  contactText: { ...typography.caption, color: colors.primary },
})
