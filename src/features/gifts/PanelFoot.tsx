import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/CoinIcon'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type PanelFootProps = {
  coinBalance: number
  /** Coins of what is chosen. Null: something is still missing. */
  cost: number | null
  onRecharge?: () => void
  /** What sends. */
  children: ReactNode
}

/** What they have, and what it will cost. */
export function PanelFoot({ coinBalance, cost, onRecharge, children }: PanelFootProps) {
  const t = useText('liveRoom')
  return (
    <View style={styles.foot}>
      <Pressable
        role="button"
        aria-label={`${coinBalance}, ${t('gift.recharge')}`}
        onPress={onRecharge}
        style={({ pressed }) => [styles.balance, pressed && styles.pressed]}
      >
        <CoinIcon size={16} />
        <Text numberOfLines={1} style={styles.coins}>
          {coinBalance}
        </Text>
        <Icon name="chevron-forward" size={12} color={colors.textMuted} />
      </Pressable>
      {cost !== null && (
        <View style={styles.cost}>
          <CoinIcon size={12} />
          <Text allowFontScaling={false} numberOfLines={1} style={styles.costText}>
            {formatNumber(cost)}
          </Text>
        </View>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    minHeight: 56,
    paddingHorizontal: spacing.md,
    borderTopWidth: 1,
    borderColor: colors.borderLight,
  },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 40, flexShrink: 1 },
  coins: {
    ...typography.bodySm,
    flexShrink: 1,
    color: colors.text,
    fontWeight: typography.weight.bold,
    fontVariant: ['tabular-nums'],
  },
  cost: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    height: 22,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: palette.amber.soft,
  },
  costText: { ...typography.sm, color: colors.goldLight, fontWeight: typography.weight.semibold },
  pressed: { opacity: 0.6 },
})
