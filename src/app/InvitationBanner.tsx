import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, radius, shadows, spacing, typography } from '@/ui/theme'
import { useNewsReady } from '@/ui/useNewsReady'

/** Lies across the top of the tabs while an agency waits for an answer. */
export function InvitationBanner({ onView, onDismiss }: { onView: () => void; onDismiss: () => void }) {
  const t = useText('components')
  const insets = useSafeAreaInsets()
  const isReady = useNewsReady()
  return (
    <View style={[styles.banner, { paddingTop: insets.top + spacing.xs }, !isReady && styles.resting]}>
      <View style={styles.well}>
        <Icon name="business-outline" size={18} color={colors.primary} />
      </View>
      <SpokenText numberOfLines={1} text={t('agencyInvitation.text')} style={styles.text} />
      <Pressable role="button" onPress={onView} style={({ pressed }) => [styles.view, pressed && styles.pressed]}>
        <Text style={styles.viewText}>{t('agencyInvitation.view')}</Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={t('common:buttons.close')}
        onPress={onDismiss}
        style={({ pressed }) => [styles.close, pressed && styles.pressed]}
      >
        <Icon name="close" size={16} color={colors.textSecondary} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  resting: { pointerEvents: 'none' },
  banner: {
    ...shadows.md,
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 999,
    elevation: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingLeft: spacing.md,
    paddingRight: spacing.xs,
    paddingBottom: spacing.xs,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.primaryBorder,
  },
  well: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primaryFade,
  },
  text: { ...typography.sm, flex: 1, color: colors.text },
  view: { minHeight: 40, justifyContent: 'center' },
  viewText: {
    ...typography.sm,
    fontWeight: typography.weight.bold,
    color: colors.black,
    backgroundColor: colors.primary,
    borderRadius: radius.lg,
    overflow: 'hidden',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
  },
  close: {
    marginLeft: -spacing.sm,
    width: 40,
    height: 40,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.7 },
})
