import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from './Icon'
import { colors, palette, radius, sentence, spacing, typography } from './theme'

type WayCardProps = {
  /** A picture, or a large emoji. */
  lead: ReactNode
  title: string
  text: string
  /** Below the text. */
  children?: ReactNode
  onPress: () => void
}

/** One of a few ways to begin, with room to say what it is. Entries of long lists take `ActionList`. */
export const WayCard = ({ lead, title, text, children, onPress }: WayCardProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
    {lead}
    <View style={styles.words}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
    <Icon name="chevron-forward" size={20} color={colors.textMuted} />
  </Pressable>
)

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.xl,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.8, transform: [{ scale: 0.99 }] },
  // Arabic texts begin here, too.
  words: { flex: 1, alignItems: 'flex-start', gap: spacing.xs },
  title: { ...typography.h2, color: colors.text },
  text: { ...typography.body, ...sentence, color: colors.textSecondary },
})
