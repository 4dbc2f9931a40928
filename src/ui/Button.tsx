import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { readableOn } from './colorMath'
import { GradientBox } from './GradientBox'
import { Icon, type IconName } from './Icon'
import { CoinIcon } from './pictures/CoinIcon'
import { across, colors, gradients, palette, radius, spacing, typography } from './theme'

export type ButtonProps = {
  label: string
  /** What it costs in coins, before the label. */
  price?: string
  icon?: IconName
  kind?: 'main' | 'quiet' | 'outline' | 'danger' | 'dangerOutline'
  /** A gradient in place of the kind's own. */
  colors?: readonly [string, string, ...string[]]
  busy?: boolean
  disabled?: boolean
  onPress: () => void
}

type Kind = { text: string; border?: string; fill: readonly [string, string, ...string[]] }

const plain = (color: string) => [color, color] as const

const kinds: Record<NonNullable<ButtonProps['kind']>, Kind> = {
  main: { text: colors.white, fill: gradients.brandSoft },
  quiet: { text: colors.text, fill: plain(colors.surfaceHigh) },
  outline: { text: colors.primary, border: colors.primaryBorder, fill: plain(colors.transparent) },
  danger: { text: colors.white, fill: plain(colors.error) },
  dangerOutline: { text: palette.ruby.light, border: colors.error, fill: plain(colors.transparent) },
}

/** Half as bright while it can't be pressed, with a spinner while it is busy. */
export function Button({ label, price, icon, kind = 'main', colors: gradient, busy, disabled, onPress }: ButtonProps) {
  const { border, fill } = kinds[kind]
  const text = gradient ? readableOn(gradient[0]) : kinds[kind].text
  const isInert = Boolean(busy || disabled)

  return (
    <Pressable
      role="button"
      aria-label={price ? `${price} ${label}` : label}
      aria-busy={busy}
      disabled={isInert}
      onPress={() => onPress()}
      style={({ pressed }) => [pressed && styles.pressed, isInert && styles.inert]}
    >
      <GradientBox
        colors={gradient ?? fill}
        {...across}
        style={[styles.box, border ? { borderWidth: 1, borderColor: border } : styles.filled]}
      >
        {busy ? <ActivityIndicator size="small" color={text} /> : icon && <Icon name={icon} size={18} color={text} />}
        <Text numberOfLines={2} style={[styles.label, { color: text }]}>
          {price && (
            <Text>
              {price} <CoinIcon size={15} color={text} />{' '}
            </Text>
          )}
          {label}
        </Text>
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    borderRadius: radius.md,
  },
  // Fills what others take with their edge: a gradient would end inside of one.
  filled: { paddingHorizontal: spacing.lg + 1, paddingVertical: spacing.xs + 1 },
  label: { ...typography.bodyLg, flexShrink: 1, fontWeight: typography.weight.bold, textAlign: 'center' },
  pressed: { opacity: 0.8 },
  inert: { opacity: 0.5 },
})
