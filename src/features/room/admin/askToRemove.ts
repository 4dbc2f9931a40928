import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { handleKickFromRoom } from '../state/moderation'

/** Sends somebody out of the room, if the viewer is sure. Nobody is asked whether to remove themselves. */
export async function askToRemove(userId: string, name: string): Promise<void> {
  if (userId === useRoom.getState().me.id) return
  const t = i18n.bind('liveRoom')
  const isSure = await dialog.ask({
    title: t('room.removeFromRoom'),
    message: t('room.removeFromRoomMessage', { name }),
    icon: 'ban-outline',
    iconColor: colors.error,
    yes: t('room.remove'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure) await handleKickFromRoom(userId)
}
