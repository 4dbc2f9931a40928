import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useText } from '@/i18n/useText'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette, typography } from '@/ui/theme'
import { Capsule } from './Capsule'
import { type LevelKind, vipCrest } from './emblems'
import { BadgePicture, LevelEmblem } from './LevelEmblem'
import { getLevelColor } from './levelColor'
import { ROLE_STYLE, type RoleKey, roleBadgesFor } from './roleBadges'

export type UserBadgeRowProps = {
  age?: number | null
  gender?: string | null
  vipLevel?: number
  wealthLevel?: number
  charmingLevel?: number
  isModerator?: boolean
  isBroadcaster?: boolean
  /** The staff role: "admin" or "moderator". */
  role?: string | null
  businessRoles?: readonly string[] | null
  size?: 'xs' | 'sm' | 'md'
  style?: StyleProp<ViewStyle>
}

type Scale = { h: number; text: number; icon: number; px: number }

const sizes: Record<'xs' | 'sm' | 'md', Scale> = {
  md: { h: 20, text: 11, icon: 12, px: 7 },
  sm: { h: 16, text: 9, icon: 10, px: 5 },
  xs: { h: 13, text: 8, icon: 8, px: 4 },
}

/** Whoever says no more is not shown as a man either. */
const untold: readonly string[] = ['other', 'prefer_not_to_say']

/** Role, gender and age, VIP and levels of a user as small capsules. */
export function UserBadgeRow({
  age,
  gender,
  vipLevel = 0,
  wealthLevel = 0,
  charmingLevel = 0,
  isModerator,
  isBroadcaster,
  role,
  businessRoles,
  size = 'sm',
  style,
}: UserBadgeRowProps) {
  const scale = sizes[size] ?? sizes.sm
  const roles = roleBadgesFor(role, businessRoles, { isModerator, isBroadcaster })
  const shownGender = !gender || untold.includes(gender) ? null : gender === 'female' ? 'female' : 'male'
  const shownAge = age && age > 0 ? age : null

  const badges = [
    ...roles.map((key) => <RoleBadge key={key} role={key} scale={scale} />),
    (shownGender || shownAge) && <GenderBadge key="gender" gender={shownGender} age={shownAge} scale={scale} />,
    vipLevel > 0 && <VipBadge key="vip" level={vipLevel} scale={scale} />,
    wealthLevel > 0 && <LevelBadge key="wealth" kind="wealth" level={wealthLevel} scale={scale} />,
    charmingLevel > 0 && <LevelBadge key="charm" kind="charm" level={charmingLevel} scale={scale} />,
  ].filter(Boolean)

  return badges.length ? <View style={[styles.row, style]}>{badges}</View> : null
}

function RoleBadge({ role, scale }: { role: RoleKey; scale: Scale }) {
  const t = useText('common')
  const { color, emblem, fill, rim, text } = ROLE_STYLE[role]
  return (
    <Capsule base={color} fill={fill} rim={rim} emblem h={scale.h} px={scale.px}>
      <BadgePicture path={emblem} side={scale.h} />
      <BadgeText text={t(`roles.${role}`)} color={text} scale={scale} />
    </Capsule>
  )
}

function GenderBadge({ gender, age, scale }: { gender: 'female' | 'male' | null; age: number | null; scale: Scale }) {
  return (
    <Capsule base={palette.gender[gender ?? 'other']} h={scale.h} px={scale.px}>
      {gender && <MaterialIcon name={`gender-${gender}`} size={scale.icon} color={colors.white} />}
      {age && <BadgeText text={age} scale={scale} />}
    </Capsule>
  )
}

function VipBadge({ level, scale }: { level: number; scale: Scale }) {
  return (
    <Capsule base={palette.gold.deep} emblem h={scale.h} px={scale.px}>
      <BadgePicture path={vipCrest(level)} side={scale.h} />
      <BadgeText text={`VIP${level}`} scale={scale} />
    </Capsule>
  )
}

function LevelBadge({ kind, level, scale }: { kind: LevelKind; level: number; scale: Scale }) {
  const color = getLevelColor(level)
  return (
    <Capsule base={color} emblem h={scale.h} px={scale.px}>
      <LevelEmblem kind={kind} level={level} color={color} side={scale.h} />
      <BadgeText text={level} scale={scale} />
    </Capsule>
  )
}

/** As small as its capsule: it must not grow with the phone's text size. */
function BadgeText({ text, color, scale }: { text: string | number; color?: string; scale: Scale }) {
  const look = { fontSize: scale.text, color: color ?? colors.white }
  return (
    <Text allowFontScaling={false} style={[styles.text, look]}>
      {text}
    </Text>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 4 },
  text: {
    fontWeight: typography.weight.bold,
    includeFontPadding: false,
    textShadowColor: 'rgba(0,0,0,0.45)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
})
