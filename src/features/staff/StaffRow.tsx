import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'

type StaffRowProps = {
  /** Before the words: a picture. */
  lead?: ReactNode
  title: string
  text?: string
  /** What matters at a glance, smaller. */
  details: ReactNode
  /** How it stands, at the right. */
  state: ReactNode
  onPress: () => void
}

/** One thing in a list of the staff: much of it on little room. */
export const StaffRow = ({ lead, title, text, details, state, onPress }: StaffRowProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
    {lead}
    <View style={styles.words}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {text && (
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      )}
      <Text numberOfLines={1} style={styles.details}>
        {details}
      </Text>
    </View>
    <View style={styles.state}>{state}</View>
  </Pressable>
)

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  pressed: { backgroundColor: colors.primaryFade },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.body, color: colors.textSecondary },
  details: { ...typography.sm, color: colors.textSecondary },
  state: { alignItems: 'flex-end', gap: spacing.xs },
})
