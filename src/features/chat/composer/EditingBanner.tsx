import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'

export type EditingBannerProps = { editingMessage?: ThreadMessage; onCancel: () => void }

/** What the edited message says so far, above the field. */
export function EditingBanner({ editingMessage, onCancel }: EditingBannerProps) {
  const t = useText('components')
  const common = useText('common')
  if (!editingMessage) return null
  return (
    <View style={styles.banner}>
      <Icon name="pencil-outline" size={16} color={colors.primary} />
      <Text numberOfLines={1} style={styles.text}>
        {t('chatDetail.editingBannerText', { content: editingMessage.content ?? '' })}
      </Text>
      <Pressable role="button" aria-label={common('buttons.cancel')} onPress={onCancel} style={styles.close}>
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
    paddingLeft: spacing.lg,
    paddingRight: spacing.md,
    backgroundColor: palette.glass.soft,
  },
  text: { ...typography.bodySm, flex: 1, color: colors.textSecondary },
  close: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
