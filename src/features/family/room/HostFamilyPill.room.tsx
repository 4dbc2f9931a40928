import { getUserId } from '@protocol/rules/roomRoles'
import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, View } from 'react-native'
import { toPerson } from '@/features/people/toPerson'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomBadges } from '@/features/visit/roomBadges'
import { useRoom } from '@/features/visit/useRoom'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { MarqueeText } from '@/ui/text/MarqueeText'
import { palette, spacing, typography } from '@/ui/theme'
import { FAMILY_GOLD, familyGradeBadge } from '../familyArt'
import { userFamilyQuery } from '../useMyFamily'

roomBadges.add({ id: 'hostFamily', order: 30, Component: HostFamilyPill })

/** The family of the room's host, and the way to it. */
function HostFamilyPill() {
  // A family would tell who it is that hides.
  const hostId = useRoom(({ room, hidden }) => {
    const id = getUserId(room?.host)
    // Of a host who isn't there only the room's record says it.
    const isHidden = toPerson(room?.host).hidden || hidden.some((person) => person.id === id)
    return isHidden ? '' : id
  })
  const { data: family } = useQuery(userFamilyQuery(hostId))
  if (!family) return null
  return (
    <Pressable
      role="button"
      aria-label={family.name}
      hitSlop={6}
      onPress={() => family._id && leaveRoomFor('FamilyProfile', { familyId: family._id })}
      style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
    >
      <FrescoImage source={familyGradeBadge(family.level)} resizeMode="contain" style={styles.badge} />
      <View style={styles.name}>
        <MarqueeText text={family.name} speed={22} style={styles.text} />
      </View>
    </Pressable>
  )
}

const BADGE = 24

const styles = StyleSheet.create({
  pill: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s2,
    marginLeft: 'auto',
    paddingRight: spacing.sm,
    borderRadius: 10,
    backgroundColor: palette.overlay.medium,
  },
  pressed: { opacity: 0.6 },
  // Larger than the pill, and over its edge.
  badge: { width: BADGE, height: BADGE, marginVertical: -2, marginLeft: -6 },
  name: { width: 37 },
  text: { ...typography.xs, fontWeight: typography.weight.semibold, color: FAMILY_GOLD },
})
