import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** An amount that came or went; 0 is neither. */
export function SignedPill({ sign, children }: { sign: number; children: ReactNode }) {
  const look = sign > 0 ? 'came' : sign < 0 ? 'went' : 'even'
  return (
    <Text numberOfLines={1} style={[styles.pill, styles[look]]}>
      {signs[look]}
      {children}
    </Text>
  )
}

const signs = { came: '+', went: '-', even: '' }

const styles = StyleSheet.create({
  pill: {
    ...typography.bodySm,
    fontWeight: typography.weight.bold,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderWidth: 1,
    borderRadius: radius.pill,
    overflow: 'hidden',
  },
  came: { color: palette.cyan.light, borderColor: palette.cyan.edge, backgroundColor: palette.cyan.soft },
  went: {
    color: palette.ruby.light,
    borderColor: palette.ruby.edge,
    backgroundColor: withAlpha(palette.ruby.base, 0.14),
  },
  even: { color: colors.textMuted, borderColor: palette.cyan.edge, backgroundColor: palette.glass.base },
})
