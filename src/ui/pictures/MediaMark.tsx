import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Icon, type IconName } from '../Icon'
import { colors, radius, spacing, typography } from '../theme'

/** At a corner of a picture or film: how long it is, how many there are. `style` names the corner. */
export function MediaMark({ icon, text, style }: { icon: IconName; text?: string; style: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.mark, style]}>
      <Icon name={icon} size={13} color={colors.white} />
      {text ? <Text style={styles.text}>{text}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s4,
    borderRadius: radius.full,
    backgroundColor: colors.overlayMedium,
    pointerEvents: 'none',
  },
  text: { ...typography.sm, fontWeight: typography.weight.semibold, color: colors.white },
})
