import type { CustomTheme } from '@protocol/themes'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { dayText } from '@/core/times'
import { useNow } from '@/core/useNow'
import { ThemeImage } from '@/features/mall/shop/ThemeImage'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { cardStyles } from './cardStyles'
import { isLocked } from './customThemes'
import { customThemesKey, deleteCustomTheme } from './themesApi'
import { ownTheme, type ThemeChange } from './useThemeChange'

const MINUTE_MS = 60_000

/** A background of one's own, and what the staff have said of it. */
export function CustomThemeCard({ theme, change }: { theme: CustomTheme; change: ThemeChange }) {
  const t = useText('liveRoom')
  const isApproved = theme.status === 'approved'
  const state = useStateLook(theme)
  const apply = () => change.run(ownTheme(theme))
  return (
    <View style={cardStyles.card}>
      <Pressable
        role={isApproved ? 'button' : undefined}
        aria-label={state.label}
        disabled={!isApproved || change.busy}
        onPress={apply}
        style={({ pressed }) => pressed && cardStyles.pressed}
      >
        <ThemeImage theme={theme} style={cardStyles.picture} />
      </Pressable>
      <Text style={[styles.badge, { backgroundColor: state.color }]}>{state.label}</Text>
      <DeleteButton theme={theme} isBlocked={change.busy} />
      <View style={cardStyles.foot}>
        {isApproved ? (
          <Button label={t('themeSelector.apply')} busy={change.arg?.theme?._id === theme._id} onPress={apply} />
        ) : (
          <Text style={[styles.state, theme.status === 'rejected' && { color: colors.error }]}>{state.label}</Text>
        )}
      </View>
    </View>
  )
}

function useStateLook({ status }: CustomTheme): { label: string; color: string } {
  const t = useText('liveRoom')
  if (status === 'approved') return { label: t('themeSelector.stApproved'), color: colors.success }
  if (status === 'rejected') return { label: t('themeSelector.stRejected'), color: colors.error }
  return { label: t('themeSelector.stPending'), color: colors.warning }
}

function DeleteButton({ theme, isBlocked }: { theme: CustomTheme; isBlocked: boolean }) {
  const t = useText('liveRoom')
  const isKept = isLocked(theme, useNow(MINUTE_MS))
  const { run, busy } = useAction({
    ask: {
      title: t('themeSelector.deleteTitle'),
      message: t('themeSelector.deleteMsg'),
      yes: t('common:buttons.delete'),
      no: t('common:cancel'),
      danger: true,
      icon: 'trash-outline',
      iconColor: colors.error,
    },
    send: () => deleteCustomTheme(theme._id),
    refresh: [customThemesKey],
    failed: (error) => dialog.fail(error, { title: t('common:error'), fallback: t('themeSelector.deleteFailed') }),
  })
  const explain = () =>
    dialog.tell({
      title: t('themeSelector.lockedTitle'),
      message: t('themeSelector.lockedMsg', { time: dayText(theme.unlockAt, true) }),
      tone: 'warning',
      icon: 'lock-closed-outline',
    })

  return (
    <Pressable
      role="button"
      aria-label={t('common:buttons.delete')}
      aria-busy={busy}
      disabled={busy || isBlocked}
      hitSlop={spacing.s6}
      onPress={isKept ? explain : () => run()}
      style={({ pressed }) => [
        styles.delete,
        { backgroundColor: isKept ? colors.warning : colors.error },
        pressed && cardStyles.pressed,
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors.white} />
      ) : (
        <Icon name={isKept ? 'lock-closed' : 'trash'} size={14} color={colors.white} />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  badge: {
    ...typography.xs,
    fontWeight: typography.weight.bold,
    position: 'absolute',
    top: spacing.s6,
    left: spacing.s6,
    paddingHorizontal: spacing.s6,
    paddingVertical: spacing.s2,
    borderRadius: radius.sm,
    overflow: 'hidden',
    color: colors.background,
    pointerEvents: 'none',
  },
  delete: {
    position: 'absolute',
    top: spacing.s6,
    right: spacing.s6,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
  },
  state: {
    ...typography.bodySm,
    minHeight: 44,
    paddingVertical: spacing.md,
    textAlign: 'center',
    color: colors.textSecondary,
  },
})
