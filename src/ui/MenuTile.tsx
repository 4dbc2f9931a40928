import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { withAlpha } from './colorMath'
import { FittingText } from './text/FittingText'
import { colors, radius, spacing, typography } from './theme'

type MenuTileProps = {
  label: string
  color: string
  /** On the upper right corner. */
  mark?: string
  /** Below the label. */
  state?: string
  onPress: () => unknown
  /** The picture. */
  children: ReactNode
}

/** One of four in a row. */
export function MenuTile({ label, color, mark, state, onPress, children }: MenuTileProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.place, pressed && styles.pressed]}
    >
      <View style={[styles.tile, { backgroundColor: withAlpha(color, 0.13), borderColor: withAlpha(color, 0.35) }]}>
        {children}
      </View>
      {mark && (
        <View style={styles.mark}>
          <Text allowFontScaling={false} style={styles.markText}>
            {mark}
          </Text>
        </View>
      )}
      <FittingText minScale={0.75} lines={2} style={styles.label}>
        {label}
      </FittingText>
      {state && (
        <View style={styles.state}>
          <Text style={styles.stateText}>{state}</Text>
        </View>
      )}
    </Pressable>
  )
}

const SIZE = 58

const styles = StyleSheet.create({
  place: { width: '25%', alignItems: 'center', gap: spacing.xs, paddingHorizontal: spacing.s2 },
  pressed: { opacity: 0.6 },
  tile: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.lg,
    overflow: 'hidden',
  },
  mark: {
    position: 'absolute',
    top: -6,
    left: '50%',
    marginLeft: SIZE / 2 - 12,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.error,
  },
  markText: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.white },
  label: { ...typography.sm, color: colors.text, textAlign: 'center' },
  state: {
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: colors.success,
  },
  stateText: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.background },
})
