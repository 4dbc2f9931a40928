import { roomRights } from '@protocol/rules/roomRights'
import { block } from '@/features/people/reachOut'
import { someUser, thisUser } from '@/features/people/unnamed'
import { askBare } from '@/features/visit/line/askBare'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import * as seats from '@/features/visit/people/seats'
import { addRoomAdmin, removeRoomAdmin } from '@/features/visit/roomsApi'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { handleSocketPermissionError } from './permissionToast'

/** Without an answer by then, a removal counts as done. */
const REMOVAL_MS = 2500
const RELOAD_AFTER_MS = 1500

const t = i18n.bind('liveRoom')
const tellDone = (title: string, message: string | undefined, icon: IconName, iconColor: string) =>
  dialog.tell({ title, message, icon, iconColor })

/** Makes somebody an admin of the room. */
export async function handleAddAdmin(userId: string, name?: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId || !useRoom.getState().isHost) return
  try {
    await addRoomAdmin(roomId, userId)
    const title = t('room.adminAddedToUser', { name: name || someUser })
    tellDone(title, undefined, 'shield-checkmark-outline', colors.success)
    await loadRoom()
  } catch (error) {
    await dialog.fail(error, {
      title: t('room.adminError'),
      fallback: t('room.failedToAddAdmin'),
      icon: 'shield-outline',
    })
  }
}

export async function handleRemoveAdmin(userId: string, name?: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId || !useRoom.getState().isHost) return
  try {
    await removeRoomAdmin(roomId, userId)
    const message = t('room.adminRemovedFromUser', { name: name || someUser })
    tellDone(t('room.adminRemoved'), message, 'shield-outline', colors.primary)
    await loadRoom()
  } catch (error) {
    const options = { fallback: t('room.failedToRemoveAdmin'), icon: 'shield-outline' } as const
    await dialog.fail(error, { title: t('room.adminError'), ...options })
  }
}

/** Sends somebody out of the room for a while. */
export async function handleKickFromRoom(userId: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { room, me } = useRoom.getState()
  const { signal } = visit
  if (!roomId || !roomRights(me.id, userId, room, me.isStaff).kickRoom || !isOnline()) return

  // An empty answer has removed nobody.
  const answer = await askBare('voice:kick_from_room', { roomId, targetUserId: userId }, REMOVAL_MS)
  if (signal.aborted) return
  if (answer !== 'none' && !answer?.ok) return void handleSocketPermissionError(answer ?? {})
  removeLocally(userId)
  visit.after(RELOAD_AFTER_MS, () => loadRoom())
}

function removeLocally(userId: string): void {
  useRoom.setState(({ room, members, seats: slots }) => {
    // The server's own event may have come first, and has counted them already.
    const left = Number(members.some(({ id }) => id === userId))
    const listeners = Math.max(0, (room?.stats?.currentListeners ?? 0) - left)
    return {
      room: room && { ...room, stats: { ...room.stats, currentListeners: listeners } },
      members: members.filter(({ id }) => id !== userId),
      seats: seats.vacateUser(slots, userId),
    }
  })
}

/** Asks, then blocks. */
export async function handleBanFromRoom(userId: string, name?: string): Promise<void> {
  const { isHost, me } = useRoom.getState()
  if (!isHost || userId === me.id) return
  const isSure = await dialog.ask({
    title: t('members.banFromRoomTitle'),
    message: t('members.banFromRoomMessage', { name: name || thisUser }),
    icon: 'ban-outline',
    iconColor: colors.error,
    yes: t('members.ban'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure) await banFromRoom(userId, name)
}

/** For whoever has asked already. */
export async function banFromRoom(userId: string, name?: string): Promise<void> {
  try {
    await block(userId)
    const message = t('members.userBlockedMessage', { name: name || someUser })
    await tellDone(t('members.userBlocked'), message, 'ban-outline', colors.error)
  } catch (error) {
    const title = t('members.blockFailed')
    await dialog.fail(error, { title, fallback: title, icon: 'ban-outline' })
  }
}

export async function handleUnbanUser(targetUserId: string, name?: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId || !useRoom.getState().isHost) return
  const isSure = await dialog.ask({
    title: t('members.unbanUser'),
    message: t('members.unbanUserMessage', { name: name || thisUser }),
    icon: 'shield-checkmark-outline',
    iconColor: colors.success,
    yes: t('members.unban'),
    no: t('room.cancel'),
  })
  if (isSure && isOnline()) emitSocketEvent('voice:unban_user', { roomId, targetUserId })
}
