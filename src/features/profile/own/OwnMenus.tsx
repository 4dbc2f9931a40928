import type { SessionUser } from '@protocol/auth'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useAppSettings } from '@/core/appSettings'
import { go } from '@/core/pages/navigation'
import { useIosHide } from '@/features/wallet/useIosHide'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** The longer ways: to what is sold, and to work here. */
export function OwnMenus({ user: { role, businessRoles, agencyInfo } }: { user: SessionUser }) {
  const t = useText('screens')
  const { settings } = useAppSettings()
  const hidesCareer = useIosHide() || settings?.features?.reviewMode === true
  const hasRole = Array.isArray(businessRoles) && businessRoles.some(Boolean)
  const isStaff = role === 'admin' || role === 'moderator'

  return (
    <>
      <Menu
        title={t('profile.premium')}
        rows={[
          { emoji: '👑', label: t('profile.vipCenter'), open: () => go('VipCenter') },
          { emoji: '📦', label: t('profile.mall'), open: () => go('Mall') },
        ]}
      />
      {!hidesCareer && (
        <Menu
          title={t('profile.career')}
          rows={[
            { emoji: '🤝', label: t('profile.becomeCreator'), open: () => go('Creator') },
            hasRole && {
              emoji: '📊',
              label: t('profile.creatorHub'),
              open: () => go('CreatorHub', { businessRoles, agencyInfo }),
            },
            isStaff && { emoji: '🧰', label: t('profile.staffPanel'), open: () => go('StaffHub') },
          ]}
        />
      )}
    </>
  )
}

type Row = { emoji: string; label: string; open: () => void }

function Menu({ title, rows }: { title: string; rows: (Row | false)[] }) {
  const shown = rows.filter((row) => row !== false)
  return (
    <View style={styles.menu}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.card}>
        {shown.map(({ emoji, label, open }, i) => (
          <Pressable
            key={label}
            role="button"
            aria-label={label}
            onPress={open}
            style={({ pressed }) => [styles.row, i > 0 && styles.line, pressed && styles.pressed]}
          >
            <View style={styles.tile}>
              <Text style={styles.emoji}>{emoji}</Text>
            </View>
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
            <Icon name="chevron-forward" size={18} color={colors.textMuted} />
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  menu: { gap: spacing.sm },
  title: {
    ...typography.sm,
    color: colors.textSecondary,
    fontWeight: typography.weight.semibold,
  },
  card: {
    overflow: 'hidden',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: colors.border,
    backgroundColor: colors.surface,
  },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  line: { borderTopWidth: 1, borderTopColor: colors.borderLight },
  pressed: { backgroundColor: palette.glass.base },
  tile: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.primaryFade,
  },
  emoji: { fontSize: 19, lineHeight: 26 },
  label: { ...typography.bodyLg, flex: 1, fontWeight: typography.weight.medium, color: colors.text },
})
