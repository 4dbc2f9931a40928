import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, diagonal, palette, radius, spacing, typography } from '@/ui/theme'

/** What they own, and the ways to more. */
export function OwnBalances() {
  const t = useText('screens')
  const { yuvoCoins, diamonds } = useWallet()
  return (
    <View style={styles.row}>
      <Balance
        amount={yuvoCoins}
        label={t('profile.coins')}
        sign={<CoinIcon size={28} />}
        mark="add"
        color={palette.gold.base}
        onPress={() => go('Recharge')}
      />
      <Balance
        amount={diamonds}
        label={t('profile.diamonds')}
        sign={<Text style={styles.emoji}>💎</Text>}
        mark="chevron-forward"
        color={palette.cyan.light}
        onPress={() => go('Diamond')}
      />
    </View>
  )
}

type BalanceProps = {
  amount: number
  label: string
  sign: ReactNode
  mark: IconName
  color: string
  onPress: () => void
}

const Balance = ({ amount, label, sign, mark, color, onPress }: BalanceProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.half, pressed && styles.pressed]}>
    <GradientBox
      colors={[withAlpha(color, 0.3), withAlpha(color, 0.06)]}
      {...diagonal}
      style={[styles.card, { borderColor: withAlpha(color, 0.35) }]}
    >
      {sign}
      <View style={styles.words}>
        <FittingText minScale={0.6} style={styles.amount}>
          {formatNumber(amount)}
        </FittingText>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </View>
      <View style={[styles.mark, { backgroundColor: withAlpha(color, 0.2) }]}>
        <Icon name={mark} size={16} color={color} />
      </View>
    </GradientBox>
  </Pressable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md },
  half: { flex: 1 },
  pressed: { opacity: 0.7 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingVertical: spacing.md,
    paddingHorizontal: spacing.s10,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  emoji: { fontSize: 24, lineHeight: 30 },
  words: { flex: 1 },
  amount: { ...typography.h2, fontWeight: typography.weight.bold, color: colors.text },
  label: { ...typography.caption, color: colors.textSecondary },
  mark: { width: 24, height: 24, borderRadius: radius.pill, alignItems: 'center', justifyContent: 'center' },
})
