import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from './Icon'
import { colors, palette, radius, spacing, typography } from './theme'

type SectionProps = {
  icon?: IconName
  title: string
  /** At the end of the title's line. */
  action?: ReactNode
  /** As high as what stands beside it. */
  fills?: boolean
  children: ReactNode
}

/** A card that says what it is about. */
export const Section = ({ icon, title, action, fills, children }: SectionProps) => (
  <View style={[styles.section, fills && styles.fills]}>
    <View style={styles.heading}>
      {icon && <Icon name={icon} size={16} color={colors.primary} />}
      <Text role="heading" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {action && <View style={styles.action}>{action}</View>}
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  section: {
    gap: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  fills: { flexGrow: 1 },
  heading: { minHeight: 18, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  // Beside the icon, also where words run from the right.
  title: { ...typography.caption, flexShrink: 1, color: colors.textSecondary },
  action: { marginLeft: 'auto' },
})
