import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { RoomSummary } from '@/features/visit/roomSummary'
import { enterRoom } from '@/features/visit/roomVisit'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { RoomCover } from './RoomCover'
import { Listeners, LiveBadge, StateMarks, TagBadge, useRoomLabel } from './RoomMarks'

/** A room in the grid. */
export function RoomCard({ room }: { room: RoomSummary }) {
  return (
    <Pressable
      role="button"
      aria-label={useRoomLabel(room)}
      onPress={() => enterRoom(room._id, room.name, room.image, !room.hasPassword)}
      style={({ pressed }) => [styles.card, room.isOfficial && styles.official, pressed && styles.pressed]}
    >
      <RoomCover room={room} emojiSize={56} />
      <View style={styles.top}>
        <TagBadge room={room} />
        <View style={styles.marks}>
          <StateMarks room={room} />
        </View>
      </View>
      <GradientBox colors={shade} style={styles.bottom}>
        <Text numberOfLines={1} style={styles.name}>
          {room.name}
        </Text>
        <View style={styles.facts}>
          <Listeners count={room.participants} />
          {room.isLive && <LiveBadge />}
        </View>
      </GradientBox>
    </Pressable>
  )
}

/** Names stay readable on any cover. */
const shade = ['rgba(2,6,10,0)', 'rgba(2,6,10,0.85)'] as const

const styles = StyleSheet.create({
  card: {
    height: 185,
    margin: spacing.s6,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  official: { borderColor: colors.gold },
  pressed: { opacity: 0.8, transform: [{ scale: 0.98 }] },
  top: { flexDirection: 'row', justifyContent: 'space-between', padding: spacing.sm },
  marks: { flexDirection: 'row', gap: spacing.xs },
  bottom: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: spacing.xxl,
    paddingHorizontal: spacing.s10,
    paddingBottom: spacing.sm,
  },
  name: { ...typography.body, fontWeight: typography.weight.bold, color: colors.white },
  facts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 20 },
})
