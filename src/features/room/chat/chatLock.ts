import { viewerRole } from '@protocol/rules/roomRoles'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

/** In a locked chat only moderators and those on seats write. */
export function isLockedForMe(): boolean {
  const { settings, room, me, mySeat } = useRoom.getState()
  return settings?.isChatLocked === true && viewerRole(room, me.id) === 'user' && mySeat === null
}

export function tellLocked(): void {
  const t = i18n.bind('liveRoom')
  dialog.tell({ title: t('chat.chatLocked'), message: t('chat.chatLockedMessage'), icon: 'lock-closed-outline' })
}
