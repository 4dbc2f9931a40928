import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** What there is to spend, and the way to more. */
export function MallWallet() {
  const t = useText('screens')
  const { yuvoCoins, diamonds } = useWallet()
  return (
    <GradientBox colors={fill} style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{t('mall.myWallet')}</Text>
        <Pressable
          role="button"
          hitSlop={spacing.sm}
          onPress={() => go('Recharge')}
          style={({ pressed }) => [styles.recharge, pressed && styles.pressed]}
        >
          <Text style={styles.rechargeText}>{t('mall.recharge')}</Text>
        </Pressable>
      </View>
      <View style={styles.balances}>
        <Balance label={t('mall.coins')} amount={yuvoCoins} sign={<CoinIcon size={20} />} />
        <View style={styles.line} />
        <Balance label={t('mall.diamonds')} amount={diamonds} sign={<Text style={styles.diamond}>💎</Text>} />
      </View>
    </GradientBox>
  )
}

function Balance({ label, amount, sign }: { label: string; amount: number; sign: ReactNode }) {
  return (
    <View style={styles.balance}>
      {sign}
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.amount}>
          {formatNumber(amount)}
        </Text>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </View>
    </View>
  )
}

const fill = [palette.bg700, palette.bg800] as const

const styles = StyleSheet.create({
  card: {
    gap: spacing.s10,
    margin: spacing.md,
    marginTop: spacing.xs,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...typography.bodySm, fontWeight: typography.weight.medium, color: colors.textSecondary },
  recharge: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderRadius: radius.pill,
    backgroundColor: colors.goldLight,
  },
  rechargeText: { ...typography.bodySm, fontWeight: typography.weight.bold, color: palette.bg900 },
  pressed: { opacity: 0.7 },
  balances: { flexDirection: 'row', alignItems: 'center', gap: spacing.lg },
  balance: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  line: { width: 1, height: 28, backgroundColor: palette.glass.borderSoft },
  diamond: { fontSize: 18, lineHeight: 24 },
  words: { flex: 1 },
  amount: { ...typography.h2, color: colors.text, fontVariant: ['tabular-nums'] },
  label: { ...typography.xs, color: colors.textSecondary },
})
