import type { FamilyRoomEntry } from '@protocol/family'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { enterRoom } from '@/features/visit/roomVisit'
import { isolate } from '@/i18n/isolate'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { FamilyEmblem } from '../FamilyEmblem'
import { FAMILY_ART } from '../familyArt'

/** A live room, and who of the family is there. A tap leads in. */
export function FamilyRoomRow({ room }: { room: FamilyRoomEntry }) {
  const { _id, roomName, coverImage } = room
  const members = recordsIn(room.members)
  const names = members.flatMap(({ username }) => (username ? isolate(username) : [])).join(', ')
  return (
    <Pressable
      role="button"
      onPress={() => enterRoom(_id, roomName, coverImage || null)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {coverImage ? (
        <FrescoImage source={coverImage} fallbackSource={FAMILY_ART.avatarBg} style={styles.cover} />
      ) : (
        <FamilyEmblem uri={null} size={COVER} />
      )}
      <View style={styles.lines}>
        <Text numberOfLines={1} style={styles.name}>
          {roomName || '—'}
        </Text>
        {names !== '' && (
          <View style={styles.people}>
            <Icon name="people" size={14} color={colors.textSecondary} />
            <Text numberOfLines={1} style={styles.names}>
              {names}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.live}>
        <View style={styles.dot} />
        <Text style={styles.count}>{room.members ? members.length : '—'}</Text>
      </View>
    </Pressable>
  )
}

const COVER = 52

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
  },
  pressed: { opacity: 0.7 },
  cover: { width: COVER, height: COVER, borderRadius: radius.md },
  lines: { flex: 1, gap: spacing.s2 },
  // Arabic ones, too, begin beside the cover.
  name: { ...typography.bodyLg, alignSelf: 'flex-start', fontWeight: typography.weight.semibold, color: colors.text },
  people: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  names: { ...typography.sm, flexShrink: 1, color: colors.textSecondary },
  live: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.pill,
    backgroundColor: colors.successFade,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.success },
  count: { ...typography.caption, color: colors.success },
})
