import type { PublicProfile } from '@protocol/users'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSessionUser } from '@/core/session'
import { deriveFollowing } from '@/features/people/relationship'
import { toPerson } from '@/features/people/toPerson'
import { CoupleButton } from '@/features/relations/CoupleButton'
import { openGuardians } from '@/features/relations/guardians/openGuardians'
import { openChat } from '@/features/visit/openChat'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { nextStep, useFriendRequest } from '../friends/useFriendRequest'

type ProfileBarProps = {
  profile: PublicProfile
  /** Shared with the menu: of two wishes one waits. */
  follow: { run: (isFollowing: boolean) => unknown; busy: boolean }
}

/** At the foot of somebody's page: how to reach them. Friends are unfollowed in the menu. */
export function ProfileBar({ profile, follow }: ProfileBarProps) {
  const { bottom } = useSafeAreaInsets()
  const t = useText('common')
  const isStaff = useSessionUser((user) => user?.role === 'admin' || user?.role === 'moderator')
  const isFriend = profile.relationship?.isFriend === true
  const isFollowing = deriveFollowing(profile)
  const chat = () => openChat(toPerson(profile, { byName: true }))

  return (
    <View style={[styles.bar, { paddingBottom: Math.max(bottom, spacing.sm) }]}>
      <View style={styles.buttons}>
        <CoupleButton />
        {isStaff && !isFriend && (
          <BarButton
            icon="chatbubble-ellipses-outline"
            hint={t('buttons.chat')}
            color={colors.success}
            onPress={chat}
          />
        )}
        <GuardianButton profile={profile} />
        {isFriend ? (
          <BarButton
            icon="chatbubble-ellipses-outline"
            label={t('buttons.chat')}
            color={colors.primary}
            isFilled
            onPress={chat}
          />
        ) : (
          <>
            <AddButton profile={profile} />
            <BarButton
              icon={isFollowing ? 'checkmark' : 'add'}
              label={t(follow.busy ? 'status.loading' : isFollowing ? 'buttons.following' : 'buttons.follow')}
              color={colors.primary}
              isFilled={!isFollowing}
              busy={follow.busy}
              onPress={() => follow.run(isFollowing)}
            />
          </>
        )}
      </View>
    </View>
  )
}

function GuardianButton({ profile }: { profile: PublicProfile }) {
  const t = useText('screens')
  const open = () => openGuardians(profile)
  return <BarButton icon="shield-half-outline" hint={t('guardian.title')} color={colors.gold} onPress={open} />
}

function AddButton({ profile }: { profile: PublicProfile }) {
  const t = useText('screens')
  const { run, busy } = useFriendRequest(profile._id)
  const step = nextStep(profile.relationship ?? {})
  const labels = {
    ask: t('userProfile.add'),
    takeBack: t('common:buttons.cancel'),
    accept: t('common:buttons.accept'),
  }
  return (
    <BarButton
      icon="person-add-outline"
      label={busy ? t('editProfile.loading') : labels[step]}
      color={step === 'takeBack' ? colors.error : colors.success}
      isFilled
      busy={busy}
      onPress={() => run(step)}
    />
  )
}

type BarButtonProps = {
  icon: IconName
  color: string
  isFilled?: boolean
  busy?: boolean
  onPress: () => unknown
} & ({ label: string; hint?: undefined } | { label?: undefined /** For those who can't see the icon. */; hint: string })

/** A round one has only its icon. */
function BarButton({ icon, label, hint, color, isFilled, busy, onPress }: BarButtonProps) {
  const ink = isFilled ? colors.background : color
  return (
    <Pressable
      role="button"
      aria-label={label ?? hint}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        label ? styles.wide : styles.round,
        { borderColor: color },
        isFilled && { backgroundColor: color },
        (pressed || busy) && styles.faint,
      ]}
    >
      {busy ? <ActivityIndicator size={16} color={ink} /> : <Icon name={icon} size={label ? 16 : 20} color={ink} />}
      {label && (
        <FittingText minScale={0.8} style={[styles.label, { color: ink }]}>
          {label}
        </FittingText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.border,
    backgroundColor: colors.surface,
  },
  // In a wide window it stays below its page.
  buttons: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
  },
  button: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    borderWidth: 1,
    borderRadius: radius.full,
  },
  round: { width: 44 },
  wide: { flexGrow: 1, flexShrink: 1, paddingHorizontal: spacing.sm },
  faint: { opacity: 0.6 },
  label: { ...typography.bodySm, flexShrink: 1, fontWeight: typography.weight.bold },
})
