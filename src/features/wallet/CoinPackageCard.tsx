import type { CoinPackage } from '@protocol/wallet'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { coinStore } from '@/platform/store/coinStore'
import { GradientBox } from '@/ui/GradientBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { across, colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { CoinPicture } from './CoinPicture'
import { useCurrency } from './useCurrency'

type CoinPackageCardProps = {
  pack: CoinPackage
  /** Of its picture. */
  step: number
  /** As the store writes it. */
  price: string | undefined
  isBought: boolean
  disabled: boolean
  onPress: () => void
}

export function CoinPackageCard({ pack, step, price, isBought, disabled, onPress }: CoinPackageCardProps) {
  const t = useText('screens')
  const bonus = Number(pack.bonusCoins) || 0
  return (
    <Pressable
      role="button"
      aria-busy={isBought}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.cell, pressed && styles.pressed, disabled && !isBought && styles.resting]}
    >
      <GradientBox colors={shine} style={styles.card}>
        <CoinPicture step={step} size={96} />
        <View style={styles.total}>
          <CoinIcon size={18} />
          <Text numberOfLines={1} style={styles.coins}>
            {grouped(pack.coinAmount)}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.bonus}>
          {bonus > 0 ? t('recharge.bonus', { coins: grouped(bonus) }) : ''}
        </Text>
        <GradientBox colors={gradients.gold} {...across} style={styles.price}>
          {isBought ? <Waiting /> : <Price price={price} usd={pack.priceUSD} />}
        </GradientBox>
      </GradientBox>
    </Pressable>
  )
}

function Price({ price, usd }: { price: string | undefined; usd: number }) {
  const { formatMoney } = useCurrency()
  // Apple allows no price but its own.
  if (!price && coinStore.method === 'apple_iap') return <Waiting />
  return (
    <Text numberOfLines={1} adjustsFontSizeToFit style={styles.money}>
      {price ?? formatMoney(usd)}
    </Text>
  )
}

const Waiting = () => <ActivityIndicator size="small" color={ink} />

const shine = [palette.bg600, palette.bg700] as const
const ink = palette.bg900
const styles = StyleSheet.create({
  cell: { width: '50%', padding: spacing.s6 },
  pressed: { opacity: 0.85, transform: [{ scale: 0.98 }] },
  resting: { opacity: 0.5 },
  card: {
    alignItems: 'center',
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
  },
  total: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, marginTop: spacing.xs },
  coins: { ...typography.numberLg, color: colors.text },
  // Kept free where there is none, so that prices stand in line.
  bonus: { ...typography.caption, color: colors.goldLight, minHeight: 16 },
  price: {
    alignSelf: 'stretch',
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: spacing.sm,
    paddingHorizontal: spacing.sm,
    borderRadius: radius.pill,
  },
  money: { ...typography.h3, fontWeight: typography.weight.bold, color: ink },
})
