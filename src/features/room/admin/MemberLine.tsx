import { roomRights } from '@protocol/rules/roomRights'
import type { RoomRole } from '@protocol/rules/roomRoles'
import { memo, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Capsule } from '@/features/people/Capsule'
import { PersonBadges } from '@/features/people/PersonBadges'
import { UserRow } from '@/features/people/UserRow'
import { seatOf } from '@/features/visit/people/seats'
import { useLightMode } from '@/features/visit/roomSettings'
import type { RoomMember } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { useIsSpeaking } from '@/features/visit/voice/speaking'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { MenuTarget } from './MemberMenu'
import { memberPerson } from './memberPerson'
import { ROW_HEIGHT } from './PeopleLines'

type MemberLineProps = {
  member: RoomMember
  role: RoomRole
  isOnline: boolean
  isHere: boolean
  openCard: (userId: string) => void
  openMenu: (target: MenuTarget) => void
}

/** Somebody in the list. It looks after its own seat, so that microphones never draw the whole list again. */
export const MemberLine = memo(function MemberLine({
  member,
  role,
  isOnline,
  isHere,
  openCard,
  openMenu,
}: MemberLineProps) {
  const { id } = member
  const isLight = useLightMode()
  const seatNumber = useRoom(({ seats }) => seatOf(seats, id))
  const seat = useRoom(({ seats }) => (seatNumber ? seats[seatNumber - 1] : null))
  // Of somebody who isn't here, admins have nothing to decide.
  const hasMenu = useRoom(({ room, me }) => roomRights(me.id, id, room)[isHere ? 'kickRoom' : 'block'])
  const person = memberPerson(seat?.id ? { ...member, name: seat.name, avatar: seat.avatar } : member)

  return (
    <View style={styles.line}>
      <UserRow
        person={{ ...person, frame: null, online: isOnline }}
        size={36}
        animated={!isLight}
        onPress={() => openCard(id)}
        mark={seatNumber && <SpeakingDot userId={id} />}
        tag={seat?.id && (seat.isMuted || seat.seatMuted) && <MutedTag />}
        line2={
          <View style={styles.badges}>
            <RolePill role={role} seatNumber={seatNumber} />
            <PersonBadges person={person} size="xs" />
          </View>
        }
        right={
          hasMenu && (
            <MenuButton
              name={person.name}
              onOpen={(button) =>
                openMenu({ id, name: person.name, seatNumber, isAdmin: role === 'admin', isHere, button })
              }
            />
          )
        }
      />
    </View>
  )
})

function SpeakingDot({ userId }: { userId: string }) {
  return useIsSpeaking(userId) && <View style={styles.speaking} />
}

const rolePills: Partial<Record<RoomRole, { icon: IconName; color: string }>> = {
  host: { icon: 'shield-checkmark', color: colors.primaryDim },
  admin: { icon: 'shield', color: colors.success },
}

function RolePill({ role, seatNumber }: { role: RoomRole; seatNumber: number | null }) {
  const pill = rolePills[role]
  if (!pill && !seatNumber) return null
  return (
    <Capsule base={pill?.color ?? colors.accentDim} h={14} px={4}>
      <Icon name={pill?.icon ?? 'mic'} size={9} color={colors.white} />
      {!pill && (
        <Text allowFontScaling={false} style={styles.seat}>
          {seatNumber}
        </Text>
      )}
    </Capsule>
  )
}

function MutedTag() {
  const t = useText('liveRoom')
  return (
    <View style={styles.muted}>
      <MaterialIcon name="microphone-off" size={11} color={palette.ruby.light} />
      <Text style={styles.mutedText}>{t('seat.muted')}</Text>
    </View>
  )
}

function MenuButton({ name, onOpen }: { name: string; onOpen: (button: MenuTarget['button']) => void }) {
  const view = useRef<View>(null)
  const measure = () =>
    view.current?.measureInWindow((x, y, width, height) => {
      onOpen({ x, y, width, height })
    })
  return (
    <Pressable
      ref={view}
      role="button"
      aria-label={`${name} …`}
      hitSlop={spacing.s6}
      onPress={measure}
      style={({ pressed }) => [styles.menu, pressed && styles.pressed]}
    >
      <Icon name="ellipsis-vertical" size={18} color={colors.textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: { height: ROW_HEIGHT, justifyContent: 'center' },
  badges: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  seat: { color: colors.white, fontSize: 8, fontWeight: typography.weight.bold, includeFontPadding: false },
  speaking: {
    position: 'absolute',
    right: 0,
    bottom: 28,
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: colors.surfaceModal,
    backgroundColor: colors.success,
  },
  muted: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  mutedText: { ...typography.xs, color: palette.ruby.light },
  menu: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.6 },
})
