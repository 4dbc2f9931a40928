import { roomLayers } from '@/features/visit/roomLayers'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { i18n } from '@/i18n/i18n'
import type { Action } from '@/ui/lists/ActionList'
import { colors } from '@/ui/theme'
import { handleKickFromSeat, handleLockSeat, handleMuteOnSeat, handleSeatMute } from '../state/moderateSeat'
import { handleBanFromRoom } from '../state/moderation'
import { handleLeaveSeat, handleTakeSeat } from '../state/ownSeat'
import { askToRemove } from './askToRemove'
import type { SeatRow } from './seatRows'

type Seat = { seatNumber: number; slot: SeatSlot; isSeated: boolean; close: () => void }

/** How a row of a seat's menu looks, and what a press on it does. */
export function seatRowAction(row: SeatRow, { seatNumber, slot, isSeated, close }: Seat): Action {
  const t = i18n.bind('liveRoom')
  const { isLocked = false, seatMuted = false } = slot ?? {}
  // By the end of a question somebody else may sit there.
  const { id = '', name = '' } = slot?.id ? slot : {}
  const isTaken = Boolean(slot?.id && !slot.isPending)
  const closing = (run: () => unknown) => () => {
    close()
    run()
  }
  const mute: Action = {
    label: t(seatMuted ? 'mic.unmuteSeat' : 'mic.muteSeat'),
    icon: seatMuted ? 'mic-outline' : 'mic-off-outline',
    color: seatMuted ? colors.success : undefined,
    run: closing(() => (isTaken ? handleMuteOnSeat(id, !seatMuted) : handleSeatMute(seatNumber, !seatMuted))),
  }
  const actions: Record<SeatRow, Action> = {
    mute,
    muteOwn: { ...mute, id: 'muteOwn' },
    lock: {
      label: t(isLocked ? 'room.unlock' : 'room.lock'),
      icon: isLocked ? 'lock-open-outline' : 'lock-closed-outline',
      color: isLocked ? colors.success : undefined,
      run: closing(() => handleLockSeat(seatNumber, !isLocked)),
    },
    removeFromSeat: {
      label: t('room.removeFromSeat'),
      icon: 'exit-outline',
      tone: 'danger',
      run: closing(() => handleKickFromSeat(id)),
    },
    removeFromRoom: {
      label: t('room.removeFromRoom'),
      icon: 'ban-outline',
      tone: 'danger',
      run: closing(() => askToRemove(id, name)),
    },
    block: {
      label: t('room.banFromRoom'),
      icon: 'hand-left-outline',
      tone: 'danger',
      run: closing(() => handleBanFromRoom(id, name)),
    },
    leave: { label: t('seat.leave'), icon: 'log-out-outline', tone: 'warning', run: closing(handleLeaveSeat) },
    hostSeat: { label: t('room.hostSeat'), icon: 'shield-checkmark' },
    protectedAdmin: { label: t('room.protectedAdmin'), icon: 'shield-checkmark' },
    take: {
      label: t(isSeated ? 'seat.moveHere' : 'seat.take'),
      icon: isSeated ? 'swap-vertical' : 'mic',
      tone: 'success',
      run: closing(() => handleTakeSeat(seatNumber)),
    },
    invite: {
      label: t('seat.invite'),
      icon: 'person-add',
      tone: 'primary',
      run: closing(() => roomLayers.open('memberList', { inviteSeat: seatNumber })),
    },
  }
  return actions[row]
}
