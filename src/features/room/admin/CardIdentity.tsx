/*
 * Draws the head of a person's card in one of three forms. Somebody hidden gets a mask, somebody
 * with a loaded profile gets name, number, home and badges, and anybody else gets what is known so
 * far with the state of the query below it. The number can be copied with a tap.
 */
import type { PublicProfile } from '@protocol/users'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { getDisplayId } from '@/features/people/displayId'
import { PersonBadges } from '@/features/people/PersonBadges'
import type { Person } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { useCountryNames } from '@/ui/forms/useCountryNames'
import { Icon } from '@/ui/Icon'
import { StateView, type StateViewProps } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'

type CardIdentityProps = {
  /** As far as they are known. */
  person: Person | null
  /**
   * Undefined until it has loaded; the query tells whether it is still on its way or has failed.
   */
  profile: PublicProfile | undefined
} & Extract<StateViewProps, { query: unknown }>

/** Who they are; until that is there, what the room knows. */
export function CardIdentity({ person, profile, query }: CardIdentityProps) {
  // Must come before the check for a profile. Otherwise a hidden person whose profile is at hand
  // would be shown with number, home and badges.
  if (person?.hidden) return <Mask name={person.name} />
  if (person && profile) return <Known person={person} profile={profile} />

  // Without an error the answer is still to come, and with one a retry may be running. An error
  // with isFetching true therefore shows the spinner again, and an error at rest shows the
  // StateView. When not even the person is known, the StateView handles both cases.
  const isWaiting = !query.error || query.isFetching
  return (
    <View style={styles.loading}>
      {person && <Name person={person} />}
      {person && isWaiting ? <ActivityIndicator size="small" color={colors.primary} /> : <StateView query={query} />}
    </View>
  )
}

/** Name, number, home and badges. */
function Known({ person, profile }: { person: Person; profile: PublicProfile }) {
  return (
    <View style={styles.identity}>
      <Name person={person} />
      <IdLine profile={profile} />
      <PersonBadges hasRoles person={person} size="md" style={styles.badges} />
    </View>
  )
}

/**
 * Used both while loading and afterwards, so the name looks the same when the profile arrives
 * below it.
 */
const Name = ({ person }: { person: Person }) => (
  <ColoredUsername
    username={person.name}
    vipLevel={person.vip}
    nickEffect={person.nameEffect}
    numberOfLines={1}
    style={styles.name}
  />
)

function IdLine({ profile }: { profile: PublicProfile }) {
  const t = useText('liveRoom')
  // Without a display id, the screen and the clipboard differ: an _id of 64fa12bc9de03f7a5b21c8d4
  // is shown as 5B21C8D4, its last eight characters in capitals, but copied whole and unchanged.
  const id = getDisplayId(profile)
  // The country wins; an empty one falls through to the location as well, which ?? would not do.
  const home = profile.country || profile.location
  const nameOf = useCountryNames()

  const copy = async () => {
    // The confirmation appears only if the copy worked. Otherwise the tap ends here without a
    // message.
    if (!(await copyText(id || profile._id))) return
    const look = { icon: 'checkmark-circle-outline', iconColor: colors.success } as const
    dialog.tell({ title: t('common:messages.copied'), message: t('userSheet.userIdCopied'), ...look })
  }

  return (
    <View style={styles.line}>
      <Pressable role="button" hitSlop={spacing.s10} onPress={copy} style={styles.line}>
        <Text style={styles.detail}>ID:{id || profile._id.slice(-8).toUpperCase()}</Text>
        <Icon name="copy-outline" size={14} color={colors.textSecondary} />
      </Pressable>
      {home && (
        <>
          <View style={styles.dot} />
          <Text numberOfLines={1} style={[styles.detail, styles.home]}>
            {nameOf(home)}
          </Text>
        </>
      )}
    </View>
  )
}

/**
 * Takes nothing but the name, so no level, effect, number or badge can reach the mask.
 */
function Mask({ name }: { name: string }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.identity}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text style={styles.mystery}>{t('userSheet.mystery')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  identity: { alignItems: 'center', gap: spacing.sm },
  // As high as what takes its place, so that the card doesn't jump.
  loading: { minHeight: 82, alignItems: 'center', gap: spacing.lg },
  name: { ...typography.h1, color: colors.text, textAlign: 'center' },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  detail: { ...typography.bodySm, color: colors.textSecondary },
  home: { flexShrink: 1 },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: colors.textMuted },
  badges: { justifyContent: 'center' },
  mystery: { ...typography.body, maxWidth: 300, color: colors.textSecondary, textAlign: 'center' },
})
