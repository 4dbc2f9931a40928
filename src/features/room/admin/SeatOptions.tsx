import { useLayoutEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { seatLabel } from '@/features/visit/people/seatNames'
import { roomLayers } from '@/features/visit/roomLayers'
import type { SeatParticipant } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { seatRowAction } from './seatRowAction'
import { seatRows } from './seatRows'

/** The card would open under the sheet that still leaves. */
const CARD_AFTER_MS = 200

/** `userId`: who sat there when it was opened. */
type SeatOptionsProps = { visible: boolean; params?: { seatNumber: number; userId?: string }; close: () => void }

/** What moderators can do with a seat, and with whoever sits there. */
export function SeatOptions({ visible, params, close }: SeatOptionsProps) {
  const t = useText('liveRoom')
  const seatNumber = params?.seatNumber ?? 1
  const slot = useRoom(({ seats }) => seats[seatNumber - 1] ?? null)
  const room = useRoom((state) => state.room)
  const me = useRoom((state) => state.me)
  const mySeat = useRoom((state) => state.mySeat)
  const rows = seatRows(me, room, { slot, isMine: mySeat === seatNumber })
  const occupantId = slot?.id ?? ''
  const isSomebodyElse = visible && occupantId !== '' && occupantId !== params?.userId
  useLayoutEffect(() => {
    if (isSomebodyElse) close()
  }, [isSomebodyElse, close])

  return (
    <Sheet visible={visible} onClose={close} kind="bottom" label={seatLabel(t, seatNumber, slot)}>
      {slot?.id ? (
        <Occupant occupant={slot} seatNumber={seatNumber} close={close} />
      ) : (
        <EmptySeat seatNumber={seatNumber} isLocked={slot?.isLocked === true} />
      )}
      {/* When the seat is left, a row that is held down just now is let go of. */}
      <ActionList
        key={occupantId}
        items={rows.map((row) => seatRowAction(row, { seatNumber, slot, isSeated: mySeat !== null, close }))}
      />
      <ActionList items={[{ label: t('room.cancel'), icon: 'close-outline', color: colors.textMuted, run: close }]} />
    </Sheet>
  )
}

type OccupantProps = { occupant: SeatParticipant; seatNumber: number; close: () => void }

function Occupant({ occupant: { id, name, avatar, role }, seatNumber, close }: OccupantProps) {
  const t = useText('liveRoom')
  const openCard = () => {
    close()
    setTimeout(() => roomLayers.open('userCard', { userId: id }), CARD_AFTER_MS)
  }
  return (
    <Pressable accessibilityRole="button" onPress={openCard} style={styles.head}>
      <Avatar uri={avatar} name={name} size={56} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.place}>
          {t('room.seatNumber', { num: seatNumber })} • {t(role === 'host' ? 'seat.host' : 'seat.speaker')}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={colors.textMuted} />
    </Pressable>
  )
}

function EmptySeat({ seatNumber, isLocked }: { seatNumber: number; isLocked: boolean }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.head}>
      <View style={styles.emptySeat}>
        <Icon name={isLocked ? 'lock-closed' : 'person-add-outline'} size={24} color={colors.primary} />
      </View>
      <View style={styles.words}>
        <Text style={styles.name}>{t('room.seatNumber', { num: seatNumber })}</Text>
        <Text style={styles.place}>{t(isLocked ? 'room.lockedSeat' : 'room.emptySeat')}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingBottom: spacing.md,
    marginBottom: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  words: { flex: 1 },
  name: { ...typography.h3, color: colors.text },
  place: { ...typography.sm, color: colors.textSecondary },
  emptySeat: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.cyan.soft,
  },
})
