import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { MaterialIcon, type MaterialIconName } from '@/ui/MaterialIcon'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'

type MethodRowProps = {
  title: string
  /** What counts how much. */
  line: string
  value: string
  color: string
  sign?: MaterialIconName | 'vip'
  /** Stands there without a sign, if there is an icon of this name. */
  icon?: string
  onPress?: () => void
  /** As a rule, only what can be pressed has one. */
  hasArrow?: boolean
}

/** One way to earn points. */
export function MethodRow({
  title,
  line,
  value,
  color,
  sign,
  icon = '',
  onPress,
  hasArrow = Boolean(onPress),
}: MethodRowProps) {
  const content = (
    <>
      <View style={[styles.circle, { backgroundColor: withAlpha(color, 0.09) }]}>
        <MethodIcon sign={sign} icon={icon} color={color} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {line ? <Text style={styles.line}>{line}</Text> : null}
      </View>
      <Text style={styles.value}>{value}</Text>
      {hasArrow && <Icon name="chevron-forward" size={18} color={colors.textMuted} />}
    </>
  )
  if (!onPress) return <View style={styles.row}>{content}</View>
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  )
}

type MethodIconProps = { color: string } & Required<Pick<MethodRowProps, 'icon'>> & Pick<MethodRowProps, 'sign'>

function MethodIcon({ sign, icon, color }: MethodIconProps): ReactNode {
  if (sign === 'vip') {
    return (
      <GradientBox colors={gradients.goldDeep} style={styles.pill}>
        <Text style={styles.vip}>VIP</Text>
      </GradientBox>
    )
  }
  if (sign) return <MaterialIcon name={sign} size={22} color={color} />
  const name = Object.hasOwn(Ionicons.glyphMap, icon) ? (icon as IconName) : 'sparkles-outline'
  return <Icon name={name} size={22} color={color} />
}

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  pressed: { opacity: 0.7 },
  circle: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  words: { flex: 1 },
  title: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  line: { ...typography.sm, color: colors.textSecondary },
  value: { ...typography.h3, color: colors.gold },
  pill: { paddingHorizontal: spacing.s6, paddingVertical: spacing.s2, borderRadius: radius.pill },
  vip: { ...typography.xs, fontWeight: typography.weight.extrabold, color: palette.bg900 },
})
