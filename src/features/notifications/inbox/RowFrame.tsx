import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { colors, palette, sentence, spacing, typography } from '@/ui/theme'

type Props = { isUnread: boolean; isFolded?: boolean; isOpen?: boolean; onPress: () => void; children: ReactNode }

/** An entry, which stands out until it is read. */
export function RowFrame({ isUnread, isFolded, isOpen, onPress, children }: Props) {
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        isFolded && styles.folded,
        isUnread && styles.unread,
        pressed && styles.pressed,
      ]}
    >
      {children}
    </Pressable>
  )
}

/** What all entries share inside. */
export const rowStyles = StyleSheet.create({
  lines: { flex: 1, gap: 2 },
  title: { ...typography.bodyLg, ...sentence, color: colors.textSecondary },
  unread: { fontWeight: '700', color: colors.text },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.primary },
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingVertical: spacing.s10,
    paddingHorizontal: spacing.md,
    borderLeftWidth: 3,
    borderLeftColor: colors.transparent,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  folded: { paddingLeft: spacing.xxl, paddingVertical: spacing.sm },
  unread: { borderLeftColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { backgroundColor: palette.glass.base },
})
