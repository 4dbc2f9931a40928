import type { SessionUser } from '@protocol/auth'
import { Pressable, StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { IdPill } from '@/features/people/IdPill'
import { ROLE_STYLE } from '@/features/people/roleBadges'
import { UserBadgeRow } from '@/features/people/UserBadgeRow'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'
import { OwnCounters, type OwnCountersProps } from './OwnCounters'
import { useReturns } from './useReturns'

type OwnCardProps = OwnCountersProps & {
  /** Undefined until the server has told it. */
  wealthLevel: number | undefined
}

/** Name, badges, number, roles and counters. */
export function OwnCard({ user, wealthLevel, ...counters }: OwnCardProps) {
  return (
    <GradientBox colors={glow} start={topLeft} end={bottomRight} style={styles.card}>
      <Identity user={user} wealthLevel={wealthLevel} />
      <Plates user={user} wealthLevel={wealthLevel ?? user.levelInfo?.wealthLevel ?? 0} />
      <OwnCounters user={user} {...counters} />
    </GradientBox>
  )
}

type PartProps = { user: SessionUser; wealthLevel: number | undefined }

function Identity({ user, wealthLevel }: PartProps) {
  // A picture that failed gets another chance.
  const returns = useReturns(useSeen())
  const vipLevel = user.vip?.level || user.vipLevel || 0
  // Of digits alone, it may come as a number.
  const name = String(user.username ?? '')
  return (
    <Pressable
      role="button"
      onPress={() => go('UserProfile', { userId: user._id })}
      style={({ pressed }) => [styles.identity, pressed && styles.pressed]}
    >
      {/* A frame of their own takes the ring's place. */}
      <GradientBox
        colors={user.equippedFrameUrl ? none : gradients.brand}
        start={topLeft}
        end={bottomRight}
        style={styles.ring}
      >
        <AvatarWithFrame
          equippedFrameUrl={user.equippedFrameUrl}
          frameOverflow
          key={returns}
          profilePicture={user.profilePicture}
          name={name}
          size={user.equippedFrameUrl ? FRAMED : AVATAR}
          isOnline={user.isOnline}
        />
      </GradientBox>
      <View style={styles.words}>
        <View style={styles.line}>
          <ColoredUsername username={name} vipLevel={vipLevel} numberOfLines={1} style={styles.name} />
          <Icon name="chevron-forward" size={20} color={colors.textSecondary} />
        </View>
        <UserBadgeRow
          size="md"
          age={user.age}
          gender={user.gender}
          vipLevel={vipLevel}
          wealthLevel={user.levelInfo?.wealthLevel ?? wealthLevel}
          charmingLevel={user.levelInfo?.charmingLevel}
        />
      </View>
    </Pressable>
  )
}

/** The number people are found by, and what they are here. */
function Plates({ user, wealthLevel }: { user: SessionUser; wealthLevel: number }) {
  const businessRoles = Array.isArray(user.businessRoles) ? user.businessRoles : []
  const isModerator = user.role === 'moderator'
  if (!user.playerId && !isModerator && businessRoles.length === 0) return null
  return (
    <View style={styles.plates}>
      {Boolean(user.playerId) && <IdPill user={user} level={wealthLevel} look="capsule" />}
      {isModerator && <UserBadgeRow size="md" isModerator />}
      {businessRoles
        .filter((role) => Object.hasOwn(ROLE_STYLE, role))
        .map((role) => (
          // By itself, each shows: together, only the highest would.
          <UserBadgeRow key={role} size="md" businessRoles={[role]} />
        ))}
    </View>
  )
}

const AVATAR = 68
/** Then the frame ends where the ring would. */
const FRAMED = 52
const RING = 3

/** Dark enough for every colour a name may have. */
const glow = [withAlpha(palette.cyan.base, 0.1), withAlpha(palette.magenta.base, 0.14)] as const
const none = [colors.transparent, colors.transparent] as const
const topLeft = { x: 0, y: 0 }
const bottomRight = { x: 1, y: 1 }

const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    padding: spacing.lg,
    paddingBottom: spacing.sm,
    borderRadius: radius.xl,
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: palette.bg900,
  },
  identity: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  pressed: { opacity: 0.7 },
  ring: { ...circle(AVATAR + 2 * RING), alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, gap: spacing.s6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.h1, flex: 1, color: colors.text },
  plates: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.s6 },
})
