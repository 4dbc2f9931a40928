import { viewerRole } from '@protocol/rules/roomRoles'
import { getUser } from '@/core/session'
import { hasLine } from '@/features/visit/chat/chatLines'
import type { UserLine } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { deleteRoomImage } from './roomImages'

/** Takes a picture out of everybody's chat, after a question. The line goes when the server says so. */
export async function removeImage({ messageId, senderId }: UserLine): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || !messageId || !(await mayRemove(senderId)) || signal.aborted) return
  const t = i18n.bind('liveRoom')
  const isSure = await dialog.ask({
    title: t('roomImage.remove'),
    message: t('roomImage.removeConfirm'),
    icon: 'trash-outline',
    iconColor: colors.error,
    yes: t('roomImage.removeYes'),
    no: t('room.cancel'),
    danger: true,
    until: signal,
  })
  if (!isSure || signal.aborted) return
  try {
    await deleteRoomImage(roomId, messageId)
  } catch (error) {
    // Only the answer was lost.
    if (signal.aborted || !hasLine(messagesStore.get(), messageId)) return
    const look = { icon: 'image-outline', iconColor: colors.error, withCode: false } as const
    dialog.fail(error, { title: t('roomImage.title'), refused: t('roomImage.removeFailed'), ...look })
  }
}

/** Whoever sent it, the room's host and admins, and those of the service. */
async function mayRemove(senderId: string): Promise<boolean> {
  const { me, room } = useRoom.getState()
  return senderId === me.id || viewerRole(room, me.id) !== 'user' || (await getUser())?.role === 'admin'
}
