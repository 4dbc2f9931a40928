import { StyleSheet } from 'react-native'
import { colors, palette, spacing, typography } from '@/ui/theme'

/** What the badges in the room's header have in common. */
export const roomPill = StyleSheet.create({
  badge: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    borderRadius: 10,
    backgroundColor: palette.overlay.medium,
  },
  text: { ...typography.xs, fontWeight: typography.weight.semibold, color: colors.text },
})
