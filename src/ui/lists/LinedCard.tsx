import { StyleSheet, View, type ViewProps } from 'react-native'
import { colors, radius } from '../theme'

/** A frame with thin lines between its children. Each needs a background of its own: `colors.surface`. */
export const LinedCard = ({ style, ...view }: ViewProps) => <View {...view} style={[styles.card, style]} />

const styles = StyleSheet.create({
  // The gap lets the frame's colour through: thin lines between the rows, none at the ends.
  card: {
    gap: StyleSheet.hairlineWidth,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: colors.border,
    overflow: 'hidden',
  },
})
