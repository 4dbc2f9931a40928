import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { ReplyTarget } from '@/features/visit/chat/chatTypes'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'

/** The line that is being answered, above the field. */
export function ReplyComposerBanner({
  replyingTo,
  onCancel,
}: {
  replyingTo: ReplyTarget | null
  onCancel: () => void
}) {
  const t = useText('common')
  if (!replyingTo) return null
  return (
    <View style={styles.banner}>
      <Icon name="arrow-undo" size={16} color={colors.primary} />
      <View style={styles.accent} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {replyingTo.name}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {replyingTo.text}
        </Text>
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('buttons.cancel')}
        hitSlop={spacing.md}
        onPress={onCancel}
      >
        <Icon name="close" size={18} color={colors.textSecondary} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s6,
    backgroundColor: palette.glass.soft,
  },
  accent: { width: 3, alignSelf: 'stretch', borderRadius: 2, backgroundColor: colors.primary },
  words: { flex: 1, minWidth: 0 },
  name: { ...typography.caption, color: palette.cyan.light },
  text: { ...typography.sm, color: colors.textSecondary },
})
