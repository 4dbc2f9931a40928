import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'

type TextLinkProps = { label: string; align?: 'center' | 'right'; busy?: boolean; onPress: () => void }

/** Leads from one of the sign-in pages to another. */
export function TextLink({ label, align = 'center', busy = false, onPress }: TextLinkProps) {
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.link, align === 'right' && styles.right, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator color={colors.primary} /> : <Text style={styles.text}>{label}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  link: { alignSelf: 'center', minHeight: 40, justifyContent: 'center', paddingHorizontal: spacing.sm },
  // Its words end where the fields above end.
  right: { alignSelf: 'flex-end', marginRight: -spacing.sm },
  pressed: { opacity: 0.6 },
  text: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.primary },
})
