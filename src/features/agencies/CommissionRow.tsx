/*
 * Draws one line of earnings: a title with a second line below it, and the amount with a plus
 * sign. It also holds two helpers that the broadcaster's report uses, so that amounts and gifts
 * are written alike in both places. A row becomes a button just when it gets an onPress.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { dateText } from '@/core/times'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'

type CommissionRowProps = {
  /**
   * Cut to one line, as is the text below it.
   */
  title: string
  /** When it came, or another second line. */
  at?: string
  /**
   * Goes before the date: at is formatted only if no text is given.
   */
  text?: string
  /**
   * Goes through numberOf before its size is judged. 0.004 gets four decimals, where two would
   * show 0.00; 0.01 and more get two.
   */
  beans: unknown
  onPress?: () => void
}

/** Small amounts show their digits: what somebody has earned isn't nothing. */
export const decimalsOf = (beans: unknown): number => (numberOf(beans) < 0.01 ? 4 : 2)

/** What was given to a broadcaster. */
export const giftCounts = ({ gifts, diamonds }: { gifts?: number; diamonds?: number }): string =>
  `🎁 ${formatNumber(gifts)} · 💎 ${formatNumber(diamonds)}`

/** What an agency or an assistant got. */
export function CommissionRow({ title, at, text = dateText(at, 'MMM d, yyyy'), beans, onPress }: CommissionRowProps) {
  // One prop settles everything about pressing. Without onPress the row has no button role, is
  // disabled and shows no arrow, so it promises nothing that it can't do.
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </View>
      <Text style={styles.beans}>
        +<BeanAmount value={beans} decimals={decimalsOf(beans)} size={15} color={colors.success} />
      </Text>
      {onPress && <Icon name="chevron-forward" size={16} color={colors.textMuted} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.s6 },
  pressed: { opacity: 0.7 },
  words: { flex: 1, alignItems: 'flex-start', gap: 2 },
  title: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  beans: { ...typography.h3, color: colors.success },
})
