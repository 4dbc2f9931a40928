import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from '../Icon'
import { colors, palette, radius, spacing, typography } from '../theme'
import { FittingText } from './FittingText'

export type Figure = {
  /** A text, or what can stand in one. */
  value: ReactNode
  label: string
  /** Above it: an icon, or another small picture. */
  icon?: IconName
  mark?: ReactNode
  color?: string
}

type FiguresProps = { cells: readonly Figure[]; columns?: 2 | 3 | 4 }

/** Numbers side by side, each with what it counts. Long ones shrink until they fit. */
export const Figures = ({ cells, columns = 3 }: FiguresProps) => (
  <View style={styles.grid}>
    {cells.map(({ value, label, icon, mark, color = colors.text }) => (
      <View key={label} style={[styles.cell, { flexBasis: `${Math.floor(100 / columns) - 4}%` }]}>
        {icon && <Icon name={icon} size={18} color={colors.textSecondary} />}
        {mark && <Text style={styles.mark}>{mark}</Text>}
        <FittingText minScale={0.5} style={[styles.value, { color }]}>
          {value}
        </FittingText>
        <Text numberOfLines={2} style={styles.label}>
          {label}
        </Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  cell: {
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  mark: { ...typography.lg, color: colors.text },
  value: { ...typography.h3, width: '100%', textAlign: 'center' },
  label: { ...typography.xs, textAlign: 'center', color: colors.textSecondary },
})
