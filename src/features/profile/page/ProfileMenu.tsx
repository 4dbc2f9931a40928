import type { PublicProfile } from '@protocol/users'
import { Fragment } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { report } from '@/features/feed/report/report'
import { deriveFollowing } from '@/features/people/relationship'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useMuted } from '@/features/visit/chat/mutedPeople'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { pressBehind } from '@/platform/screen/pressBehind'
import { Icon, type IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { useParting } from './useParting'

type Entry = { label: string; icon: IconName; color?: string; isOn?: boolean; when?: boolean; run: () => unknown }

type ProfileMenuProps = {
  visible: boolean
  profile: PublicProfile
  /** The page's one button that follows is busy as long as this one. */
  toggleFollow: () => unknown
  onClose: () => void
  /** They have been blocked. */
  leave: () => void
}

/** What else can be done with somebody, from the corner of their page. */
export function ProfileMenu({ visible, profile, toggleFollow, onClose, leave }: ProfileMenuProps) {
  const t = useText('screens')
  const { userId } = useShownProfile()
  const [isMuted, mute] = useMuted(userId)
  const parting = useParting(userId, { leave })
  const { isFriend = false, isBlocked = false } = profile.relationship ?? {}
  const isFollowing = deriveFollowing(profile)
  const isStaff = profile.role === 'admin' || profile.role === 'moderator'

  const toggleMuted = async () => {
    await mute(!isMuted)
    const title = t(isMuted ? 'common:alerts.unblocked' : 'common:alerts.blocked')
    dialog.tell({ title, message: isMuted ? undefined : t('userProfile.roomMessagesBlocked'), tone: 'success' })
  }

  const entries: Entry[] = [
    {
      label: t(isFollowing ? 'userProfile.unfollow' : 'userProfile.follow'),
      icon: isFollowing ? 'person-remove-outline' : 'person-add-outline',
      run: toggleFollow,
    },
    {
      label: t('userProfile.report'),
      icon: 'flag-outline',
      run: () => report({ reportedUserId: userId }),
    },
    {
      label: t('userProfile.removeFriend'),
      icon: 'people-outline',
      color: colors.error,
      when: isFriend,
      run: () => parting.run('remove'),
    },
    {
      label: t('userProfile.unblockUser'),
      icon: 'lock-open-outline',
      color: colors.genderMale,
      when: isBlocked,
      run: () => parting.run('unblock'),
    },
    {
      label: t('userProfile.blockUser'),
      icon: 'ban-outline',
      color: colors.error,
      when: !isBlocked && !isStaff,
      run: () => parting.run('block'),
    },
    {
      label: t('userProfile.blockRoomMessage'),
      icon: 'chatbubble-ellipses-outline',
      color: colors.error,
      isOn: isMuted,
      run: toggleMuted,
    },
  ]

  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <Card entries={entries.filter(({ when }) => when !== false)} close={onClose} />
    </OverlaySheet>
  )
}

function Card({ entries, close }: { entries: readonly Entry[]; close: () => void }) {
  const t = useText('common')
  const { top } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const place = { top: top + BELOW_BAR, right: Math.max(0, (width - PAGE_WIDTH) / 2) + spacing.md }

  return (
    <View style={styles.layer}>
      <Pressable role="button" aria-label={t('buttons.close')} {...pressBehind(close)} style={styles.backdrop} />
      <FocusedView role="menu" style={[styles.card, place]}>
        {entries.map(({ label, icon, color, isOn, run }, i) => (
          <Fragment key={icon}>
            {i > 0 && <View style={styles.line} />}
            <Pressable
              role="menuitem"
              aria-label={label}
              aria-checked={isOn}
              onPress={() => {
                close()
                run()
              }}
              style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
            >
              <Icon name={icon} size={20} color={color ?? colors.text} />
              <Text style={[styles.label, color && { color }]}>{label}</Text>
              {isOn && <Text style={[styles.label, styles.mark, { color }]}>✓</Text>}
            </Pressable>
          </Fragment>
        ))}
      </FocusedView>
    </View>
  )
}

const BELOW_BAR = 52
/** In a wide window the page stays this narrow, and the menu at its corner. */
const PAGE_WIDTH = 600

const styles = StyleSheet.create({
  layer: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: palette.overlay.medium },
  card: {
    position: 'absolute',
    minWidth: 210,
    maxWidth: 290,
    paddingVertical: spacing.xs,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: colors.surfaceModal,
    ...shadows.lg,
  },
  line: { height: 1, marginHorizontal: spacing.lg, backgroundColor: colors.borderLight },
  entry: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
  },
  pressed: { backgroundColor: palette.glass.base },
  label: { ...typography.body, flexShrink: 1, color: colors.text },
  mark: { marginLeft: 'auto' },
})
