import { untilConnected } from '@/core/connection/untilConnected'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { roomSocket } from './roomSocket'

/** Says so when nothing can be sent: then nothing may seem done either. */
export function isOnline(): boolean {
  if (roomSocket()?.connected) return true
  const t = i18n.bind('liveRoom')
  dialog.tell({
    title: t('room.connectionError'),
    message: t('room.connectingToServer'),
    icon: 'wifi-outline',
    until: untilConnected(),
  })
  return false
}
