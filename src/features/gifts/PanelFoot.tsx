import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, spacing, typography } from '@/ui/theme'

type PanelFootProps = {
  coinBalance: number
  onRecharge?: () => void
  /** What sends. */
  children: ReactNode
}

/** What they have, and beside it what sends. */
export function PanelFoot({ coinBalance, onRecharge, children }: PanelFootProps) {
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
  pressed: { opacity: 0.6 },
})
