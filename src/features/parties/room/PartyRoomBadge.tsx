import { Pressable, StyleSheet, Text, View } from 'react-native'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { useRoom } from '@/features/room/session/useRoom'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { fmtDateTime } from '../partyTexts'
import './roomParties'

/** The party that goes on in the room, or else its next one. Leads to its page. */
export function PartyRoomBadge() {
  const t = useText('liveRoom')
  const party = useRoom(({ parties }) => parties.live ?? parties.next)
  if (!party) return null
  const isLive = party.status === 'live'
  return (
    <Pressable
      role="button"
      hitSlop={10}
      onPress={() => leaveRoomFor('PartyDetail', { partyId: party.id })}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <GradientBox colors={isLive ? glow : dark} style={[styles.badge, isLive && styles.live]}>
        {isLive ? <View style={styles.dot} /> : <Icon name="balloon-outline" size={12} color={palette.magenta.light} />}
        <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
          {isLive ? t('partySquare.badgeLive') : t('partySquare.badgeNext', { time: fmtDateTime(party.startAt) })}
        </Text>
      </GradientBox>
    </Pressable>
  )
}

const glow = [withAlpha(palette.magenta.base, 0.45), withAlpha(palette.magenta.base, 0.22)] as const
const dark = [colors.transparent, colors.transparent] as const

const styles = StyleSheet.create({
  badge: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderColor: palette.magenta.edge,
    borderRadius: 10,
    backgroundColor: palette.overlay.medium,
  },
  live: { borderColor: palette.magenta.base },
  pressed: { opacity: 0.6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.ruby.base },
  text: { ...typography.xs, maxWidth: 110, fontWeight: typography.weight.semibold, color: colors.text },
})
