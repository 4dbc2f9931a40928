import type { Party } from '@protocol/parties'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { NameNow } from '@/features/people/hiddenNames'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { PartyStatusPill, TypePill } from '../PartyPill'
import { PARTY_ART } from '../partyArt'
import { fmtDateTime, startText } from '../partyTexts'
import { SubscribeButton } from '../SubscribeButton'
import { usePartySubscription } from '../subscriptions'

type PartyCardProps = {
  party: Party
  /** The server's time. */
  nowMs: number
  /** Says how far the review has got. */
  showReview?: boolean
  onPress: (party: Party) => void
  onJoin: (party: Party) => void
}

/** A party on its poster. */
export function PartyCard({ party, nowMs, showReview, onPress, onJoin }: PartyCardProps) {
  const t = useText('liveRoom')
  const { status, posterUrl, room, topic } = party
  const { name, avatar } = toPerson(party.owner)
  const reviewColor = showReview && reviewColors[status]
  const open = () => onPress(party)
  return (
    // The whole card can be tapped. Screen readers and keyboards meet its words, then the button.
    <Pressable accessible={false} tabIndex={-1} onPress={open} style={styles.card}>
      {posterUrl ? <FrescoImage source={posterUrl} style={StyleSheet.absoluteFill} /> : null}
      <GradientBox colors={shade} style={StyleSheet.absoluteFill} />
      {status === 'ended' && <FrescoImage source={PARTY_ART.ended} resizeMode="contain" style={styles.stamp} />}
      <Pressable role="button" onPress={open} style={({ pressed }) => [styles.words, pressed && styles.pressed]}>
        <View style={styles.pills}>
          <TypePill party={party} />
          {(status === 'live' || reviewColor) && <PartyStatusPill party={party} color={reviewColor || colors.error} />}
        </View>
        <View style={styles.owner}>
          <Avatar uri={avatar} name={name} size={26} />
          <Text numberOfLines={1} style={styles.name}>
            <NameNow name={name} />
          </Text>
        </View>
        <Text numberOfLines={2} style={styles.topic}>
          {topic}
        </Text>
      </Pressable>
      <View style={styles.foot}>
        <Facts party={party} nowMs={nowMs} />
        {status === 'live' && room ? (
          <Button label={t('partySquare.join')} colors={gradients.magentaDeep} onPress={() => onJoin(party)} />
        ) : (
          <SubscribeButton party={party} />
        )}
      </View>
    </Pressable>
  )
}

/** When it is, and how many want to come. */
function Facts({ party, nowMs }: Pick<PartyCardProps, 'party' | 'nowMs'>) {
  const t = useText('liveRoom')
  const { count } = usePartySubscription(party)
  const { startAt, status } = party
  const isOff = status === 'rejected' || status === 'cancelled'
  const date = fmtDateTime(startAt)
  return (
    <View style={styles.facts}>
      {status === 'live' && <Fact icon="radio-outline" color={palette.ruby.light} text={t('partySquare.liveNow')} />}
      {status === 'ended' && <Fact icon="time-outline" color={colors.textSecondary} text={t('partySquare.ended')} />}
      {status !== 'live' && status !== 'ended' && date !== '' && (
        // Of one that won't take place it can't say that it starts.
        <Fact
          icon="alarm-outline"
          color={isOff ? colors.textSecondary : colors.gold}
          text={isOff ? date : startText(t, party, nowMs)}
        />
      )}
      <Fact
        icon="people-outline"
        color={colors.textSecondary}
        text={String(count)}
        label={`${t('partySquare.subscribersLabel')}: ${count}`}
      />
    </View>
  )
}

type FactProps = { icon: IconName; color: string; text: string; label?: string }

const Fact = ({ icon, color, text, label }: FactProps) => (
  <View accessible={label !== undefined} aria-label={label} style={styles.fact}>
    <Icon name={icon} size={14} color={color} />
    <FittingText minScale={0.75} style={[styles.factText, { color }]}>
      {text}
    </FittingText>
  </View>
)

const reviewColors: Partial<Record<Party['status'], string>> = {
  pending: withAlpha(colors.warning, 0.9),
  rejected: withAlpha(colors.error, 0.9),
  cancelled: withAlpha(colors.error, 0.9),
}

/** Keeps the words legible on any poster. */
const shade = ['rgba(2,6,10,0.15)', 'rgba(2,6,10,0.55)', 'rgba(2,6,10,0.92)'] as const

const styles = StyleSheet.create({
  card: {
    height: 196,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    marginBottom: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  stamp: { position: 'absolute', top: spacing.sm, right: spacing.sm, width: 76, height: 76 },
  words: { flex: 1, gap: spacing.s6, padding: spacing.md, paddingBottom: spacing.sm },
  pressed: { opacity: 0.7 },
  pills: { flexDirection: 'row', gap: spacing.s6 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, marginTop: 'auto' },
  name: { ...typography.bodySm, flexShrink: 1, fontWeight: typography.weight.medium, color: colors.text },
  topic: {
    ...typography.lg,
    // Arabic ones, too, begin at the left.
    alignSelf: 'flex-start',
    // Else a long word would run off the card.
    maxWidth: '100%',
    fontWeight: typography.weight.bold,
    color: colors.text,
  },
  foot: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    marginBottom: spacing.s10,
  },
  // In two lines where there is no room for both.
  facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.md, rowGap: spacing.s2 },
  fact: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  factText: { ...typography.caption, flexShrink: 1 },
})
