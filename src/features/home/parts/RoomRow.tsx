import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { RoomSummary } from '@/features/visit/roomSummary'
import { enterRoom } from '@/features/visit/roomVisit'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { RoomCover } from './RoomCover'
import { Listeners, LiveBadge, StateMarks, TagBadge, useRoomLabel } from './RoomMarks'

/** A room in the list: the same facts as on a card. */
export function RoomRow({ room }: { room: RoomSummary }) {
  return (
    <Pressable
      role="button"
      aria-label={useRoomLabel(room)}
      onPress={() => enterRoom(room._id, room.name, room.image, !room.hasPassword)}
      style={({ pressed }) => [styles.row, room.isOfficial && styles.official, pressed && styles.pressed]}
    >
      <View style={styles.cover}>
        <RoomCover room={room} emojiSize={24} />
      </View>
      <View style={styles.text}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {room.name}
          </Text>
          <StateMarks room={room} />
        </View>
        <View style={styles.line}>
          <TagBadge room={room} />
          <Listeners count={room.participants} />
          {room.isLive && <LiveBadge />}
        </View>
      </View>
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    marginHorizontal: spacing.s6,
    marginVertical: spacing.xs,
    padding: spacing.s10,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  official: { borderColor: colors.gold },
  pressed: { backgroundColor: palette.glass.base },
  cover: { width: 52, height: 52, borderRadius: radius.md, overflow: 'hidden', backgroundColor: colors.surface },
  text: { flex: 1, gap: spacing.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 24 },
  name: { ...typography.bodyLg, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
})
