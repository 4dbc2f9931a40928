import { StyleSheet } from 'react-native'
import { colors, palette, radius, spacing } from '@/ui/theme'

/** Cards of themes look alike, whoever made them. */
export const cardStyles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  pressed: { opacity: 0.7 },
  picture: { width: '100%', aspectRatio: 1 / 0.7 },
  foot: { gap: spacing.s6, padding: spacing.sm },
})
