import { viewerRole } from '@protocol/rules/roomRoles'
import { isOnline } from '@/features/visit/line/isOnline'
import { roomLayers } from '@/features/visit/roomLayers'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { handleLeaveSeat, handleTakeSeat } from './ownSeat'

const t = i18n.bind('liveRoom')

/** A tap on a seat, and whom it showed. Had somebody sat down or got up by then, the second tap would ask them to leave. */
export async function pressSeat(seatNumber: number, shown: SeatSlot): Promise<void> {
  if (!isOnline()) return
  const { seats: slots, room, me } = useRoom.getState()
  const slot = slots[seatNumber - 1]
  // Nothing happens, and people see why.
  if (slot?.id !== shown?.id || isKept(slot) !== isKept(shown)) return useRoom.hurry()
  if (viewerRole(room, me.id) !== 'user' || me.isStaff) return openOptions(seatNumber, slot)
  // A locked one says so. One that is kept for them is theirs to take.
  if (!slot?.id || (slot.id === me.id && isKept(slot))) return handleTakeSeat(seatNumber)
  if (slot.id !== me.id) return roomLayers.open('userCard', { userId: slot.id })
  const isLeaving = await dialog.ask({
    title: t('seat.yourSeat'),
    message: t('seat.yourSeatMessage'),
    icon: 'mic-outline',
    iconColor: colors.warning,
    yes: t('seat.leaveSeat'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isLeaving) await handleLeaveSeat()
}

const isKept = (slot: SeatSlot | undefined): boolean => Boolean(slot?.id && slot.isPending)

/** A long press: moderators get the seat's menu, if there is anything on it. */
export function holdSeat(seatNumber: number): void {
  const { seats: slots, room, me } = useRoom.getState()
  const slot = slots[seatNumber - 1]
  if (slot && viewerRole(room, me.id) !== 'user') openOptions(seatNumber, slot)
}

const openOptions = (seatNumber: number, slot: SeatSlot | undefined) =>
  roomLayers.open('seatOptions', { seatNumber, userId: slot?.id })
