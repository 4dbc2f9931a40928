import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { handleKickFromRoom } from '../state/moderation'

/** Sends somebody out of the room, if the viewer is sure. */
export async function askToRemove(userId: string, name: string): Promise<void> {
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
