import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { banFromRoom, handleKickFromRoom, handleRemoveAdmin } from '../state/moderation'
import { onInviteToSeat } from '../state/roomActions'
import { firstFreeSeat } from './memberGroups'

const t = i18n.bind('liveRoom')

export async function askToRemoveAdmin(userId: string, name: string): Promise<void> {
  const isSure = await dialog.ask({
    title: t('members.removeAdminTitle'),
    message: t('members.removeAdminMessage', { name }),
    icon: 'shield-outline',
    iconColor: colors.warning,
    yes: t('members.removeAdmin'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure) await handleRemoveAdmin(userId, name)
}

/** True when the viewer was sure. */
export async function askToRemoveFromRoom(userId: string, name: string): Promise<boolean> {
  const isSure = await dialog.ask({
    title: t('members.removeFromRoomTitle'),
    message: t('members.removeFromRoomMessage', { name }),
    icon: 'remove-circle-outline',
    iconColor: colors.error,
    yes: t('members.remove'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure) handleKickFromRoom(userId)
  return isSure
}

/** True when the viewer was sure. */
export async function askToBlock(userId: string, name: string): Promise<boolean> {
  const isSure = await dialog.ask({
    title: t('members.banFromRoom'),
    message: t('members.banFromRoomMessage', { name }),
    icon: 'ban-outline',
    iconColor: colors.error,
    yes: t('members.ban'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure) banFromRoom(userId, name)
  return isSure
}

/** Asks a listener to the first free seat. */
export async function inviteToMic(userId: string, name: string): Promise<void> {
  const seatNumber = firstFreeSeat(useRoom.getState().seats)
  if (seatNumber === null) {
    const full = { title: t('members.noSeats'), message: t('members.seatsOccupiedLocked') }
    return dialog.tell({ ...full, icon: 'alert-circle-outline', iconColor: colors.warning })
  }
  if (!(await onInviteToSeat(userId, seatNumber))) return
  const sent = { title: t('members.invited'), message: t('members.invitationSent', { name }) }
  await dialog.tell({ ...sent, icon: 'checkmark-circle-outline', iconColor: colors.success })
}
