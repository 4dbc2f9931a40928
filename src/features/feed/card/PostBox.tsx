import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { colors, radius, spacing } from '@/ui/theme'

const WIDEST = 600
const BORDER = 1

/** In a wide window, lines of text would run too long. */
const usePostWidth = () => Math.min(useWindowDimensions().width, WIDEST) - 2 * spacing.lg

/** How wide pictures and videos of a post are. */
export const useMediaWidth = () => usePostWidth() - 2 * (spacing.md + BORDER)

/** What a post stands on. `isMarked`: a link has led to it. */
export function PostBox({ isMarked = false, children }: { isMarked?: boolean; children: ReactNode }) {
  const width = usePostWidth()
  return (
    <View role="article" style={[styles.box, { width }, isMarked && styles.marked]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    gap: spacing.sm,
    marginBottom: spacing.md,
    padding: spacing.md,
    paddingBottom: spacing.s6,
    borderRadius: radius.lg,
    borderWidth: BORDER,
    borderColor: colors.borderLight,
    backgroundColor: colors.surface,
  },
  marked: {
    borderColor: colors.primary,
    backgroundColor: colors.primaryFade,
    shadowColor: colors.primary,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.6,
    shadowRadius: 12,
    elevation: 8,
  },
})
