import type { PublicProfile } from '@protocol/users'
import type { ReactNode } from 'react'
import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { msOf } from '@/core/times'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { Capsule } from '@/features/people/Capsule'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { IdPill } from '@/features/people/IdPill'
import { PersonBadges } from '@/features/people/PersonBadges'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { type Person, toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { useCountryNames } from '@/ui/forms/useCountryNames'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { formatLastActive } from './lastActive'

/** Picture, name, badges and the most important facts, on the cover. */
export function CoverIdentity({ met }: { met?: Person }) {
  const { userId, profile } = useShownProfile()
  const person = !profile && met ? met : toPerson(profile, { byName: true })
  return (
    <View style={styles.identity}>
      <View style={styles.head}>
        <Portrait person={person} />
        <View style={styles.lines}>
          <ColoredUsername
            username={person.name}
            vipLevel={person.vip}
            nickEffect={person.nameEffect}
            numberOfLines={1}
            // A name effect fills the letters, and a shadow would lie upon it.
            style={[styles.name, !person.nameEffect && onPhoto]}
          />
          <Badges person={person} profile={profile} />
        </View>
      </View>
      {profile ? (
        <Facts profile={{ ...profile, _id: userId }} wealth={person.wealth} />
      ) : (
        <View style={styles.noFacts} />
      )}
    </View>
  )
}

/** Other areas may add to the picture, or put something in its place. */
function Portrait({ person }: { person: Person }) {
  const picture = (
    <AvatarWithFrame
      profilePicture={person.avatar}
      name={person.name}
      equippedFrameUrl={person.frame}
      size={70}
      isOnline={person.online}
      showBorder
      borderColor={colors.surface}
    />
  )
  return profileSlots
    .at('portrait')
    .reduce<ReactNode>((inner, { id, Component }) => <Component key={id}>{inner}</Component>, picture)
}

function Badges({ person, profile }: { person: Person; profile: PublicProfile | undefined }) {
  const t = useText('screens')
  return (
    <View style={styles.badges}>
      <PersonBadges hasRoles person={person} size="md" style={styles.among} />
      {isNew(profile?.createdAt) && (
        <Capsule base={palette.emerald.base} h={20} px={7}>
          <Text allowFontScaling={false} style={styles.new}>
            {t('userProfile.new')}
          </Text>
        </Capsule>
      )}
      {profile?.isVerified && <Icon name="checkmark-circle" size={18} color={colors.success} />}
    </View>
  )
}

const NEW_DAYS = 30

const isNew = (since: string | undefined) => !!since && Date.now() - msOf(since) <= NEW_DAYS * 86_400_000

function Facts({ profile, wealth }: { profile: PublicProfile; wealth: number }) {
  const t = useText('screens')
  const nameOf = useCountryNames()
  const { location, stats, isOnline, lastActive } = profile
  const presence = isOnline ? t('userProfile.online') : formatLastActive(lastActive, t)
  return (
    <View style={styles.window}>
      <View style={styles.facts}>
        <Fact>
          <IdPill user={profile} level={wealth} look="plain" />
        </Fact>
        {location ? <Fact icon="location-outline" text={nameOf(location)} isLong /> : null}
        <Fact text={`${t('userProfile.fans')}: ${grouped(stats?.followersCount)}`} />
        {presence ? <Fact icon="time-outline" text={presence} /> : null}
      </View>
    </View>
  )
}

type FactProps = {
  icon?: IconName
  text?: string
  /** Not to fill a line of its own. */
  isLong?: boolean
  children?: ReactNode
}

/** Each begins with a dot. Those at the start of a line lie beyond the edge, wherever the lines break. */
function Fact({ icon, text, isLong, children }: FactProps) {
  return (
    <View style={[styles.fact, isLong && styles.long]}>
      <View style={styles.dot} />
      {icon && <Icon name={icon} size={13} color={colors.white} />}
      {text && (
        <Text numberOfLines={1} style={[styles.text, onPhoto]}>
          {text}
        </Text>
      )}
      {children}
    </View>
  )
}

const onPhoto: TextStyle = {
  textShadowColor: 'rgba(0,0,0,0.75)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 5,
}

const DOT = 3
const GAP = spacing.s6

const styles = StyleSheet.create({
  identity: { gap: spacing.s6, pointerEvents: 'box-none' },
  // Two faces in place of one leave no room beside them.
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    columnGap: spacing.md,
    rowGap: spacing.sm,
    pointerEvents: 'box-none',
  },
  // A name alone stands beside the middle of the picture; more lines than that rise from the bottom.
  lines: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 180,
    minHeight: 62,
    alignItems: 'flex-start',
    justifyContent: 'center',
    gap: spacing.xs,
    pointerEvents: 'box-none',
  },
  name: { fontSize: 20, lineHeight: 24, fontWeight: typography.weight.bold, maxWidth: '100%', color: colors.white },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.xs, pointerEvents: 'none' },
  // Its badges wrap together with those behind it.
  among: { display: 'contents' },
  new: { fontSize: 11, fontWeight: typography.weight.bold, color: colors.white },
  // Higher than the lines: touches just beside the ID count too.
  window: { overflow: 'hidden', marginVertical: -spacing.s10, paddingVertical: spacing.s10, pointerEvents: 'box-none' },
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: spacing.s2,
    columnGap: GAP,
    marginLeft: -(DOT + GAP),
    pointerEvents: 'box-none',
  },
  // All stay where they are when the facts come.
  noFacts: { height: 20 },
  fact: { maxWidth: '100%', height: 20, flexDirection: 'row', alignItems: 'center', gap: GAP },
  long: { maxWidth: '45%' },
  dot: { width: DOT, height: DOT, borderRadius: DOT, backgroundColor: colors.textSecondary },
  text: { ...typography.sm, flexShrink: 1, color: colors.white },
})
