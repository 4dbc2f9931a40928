import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'

/** Says that somebody is writing. */
export function TypingIndicator({ isTyping, userName }: { isTyping: boolean; userName: string }) {
  const t = useText('components')
  return isTyping && <Text style={styles.text}>{t('chatDetail.isTyping', { name: userName })}</Text>
}

const styles = StyleSheet.create({
  text: {
    ...typography.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    fontStyle: 'italic',
    color: colors.textMuted,
  },
})
