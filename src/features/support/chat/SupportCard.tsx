import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors, palette, radius, spacing } from '@/ui/theme'

/** Stands below the lines of a chat, or in their place. */
export const SupportCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>

const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
})
