import { Pressable, StyleSheet, Text, View } from 'react-native'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomBadges } from '@/features/visit/roomBadges'
import { roomPill } from '@/features/visit/roomPill'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { palette } from '@/ui/theme'
import { fmtDateTime } from '../partyTexts'
import './roomParties'

roomBadges.add({ id: 'party', order: 20, Component: PartyRoomBadge })

/** The party that goes on in the room, or else its next one. Leads to its page. */
function PartyRoomBadge() {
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
      <View style={[roomPill.badge, styles.badge, isLive && styles.live]}>
        {isLive ? <View style={styles.dot} /> : <Icon name="balloon-outline" size={12} color={palette.magenta.light} />}
        <Text allowFontScaling={false} numberOfLines={1} style={[roomPill.text, styles.text]}>
          {isLive ? t('partySquare.badgeLive') : t('partySquare.badgeNext', { time: fmtDateTime(party.startAt) })}
        </Text>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  badge: { borderWidth: 1, borderColor: palette.magenta.edge },
  live: { borderColor: palette.magenta.base, backgroundColor: withAlpha(palette.magenta.base, 0.35) },
  pressed: { opacity: 0.6 },
  dot: { ...circle(6), backgroundColor: palette.ruby.base },
  text: { maxWidth: 110 },
})
