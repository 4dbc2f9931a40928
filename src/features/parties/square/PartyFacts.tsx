import type { Party } from '@protocol/parties'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { joinParty } from '../joinParty'
import { fmtRange } from '../partyTexts'
import { usePartySubscription } from '../subscriptions'

/** When and where it is, and how many want to come. */
export function PartyFacts({ party }: { party: Party }) {
  const t = useText('liveRoom')
  const { count } = usePartySubscription(party)
  const { startAt, endAt, durationHours, room, status } = party
  const hours = durationHours ? t('partySquare.hours', { n: durationHours }) : '—'
  return (
    <View style={styles.box}>
      <Fact icon="time-outline" color={colors.gold} label={t('partySquare.time')} value={fmtRange(startAt, endAt)} />
      <Fact icon="hourglass-outline" color={colors.gold} label={t('partySquare.durationTitle')} value={hours} />
      <Fact icon="people-outline" label={t('partySquare.subscribersLabel')} value={String(count)} />
      {room && (
        <Fact
          icon="home-outline"
          label={t('partySquare.room')}
          value={room.name ?? ''}
          onPress={status === 'live' ? () => joinParty(party) : undefined}
        />
      )}
    </View>
  )
}

type FactProps = { icon: IconName; color?: string; label: string; value: string; onPress?: () => void }

function Fact({ icon, color = colors.primary, label, value, onPress }: FactProps) {
  const content = (
    <>
      <Icon name={icon} size={18} color={color} />
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      {onPress && <Icon name="chevron-forward" size={16} color={colors.textMuted} />}
    </>
  )
  if (!onPress) return <View style={styles.fact}>{content}</View>
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.fact, pressed && styles.pressed]}>
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: spacing.lg, borderRadius: radius.lg, backgroundColor: colors.surface },
  fact: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: spacing.s10 },
  pressed: { opacity: 0.6 },
  label: { ...typography.body, color: colors.textSecondary },
  value: {
    ...typography.body,
    flex: 1,
    textAlign: 'right',
    fontWeight: typography.weight.semibold,
    color: colors.text,
  },
})
