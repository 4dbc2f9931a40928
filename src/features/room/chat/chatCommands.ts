import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const t = i18n.bind('liveRoom')

type Command = 'voice:clear_chat' | 'voice:lock_chat' | 'voice:unlock_chat'

/** What changes then, the server's event tells everybody. */
function command(event: Command): void {
  roomLayers.close('hostOptions')
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (roomId && isOnline()) emitSocketEvent(event, { roomId })
}

export const handleLockChat = (): void => command('voice:lock_chat')
export const handleUnlockChat = (): void => command('voice:unlock_chat')

export async function handleCleanChat(): Promise<void> {
  roomLayers.close('hostOptions')
  const { signal } = visit
  const isSure = await dialog.ask({
    title: t('chat.clearChat'),
    message: t('chat.clearChatMessage'),
    icon: 'trash-outline',
    iconColor: colors.error,
    yes: t('chat.clear'),
    no: t('room.cancel'),
    danger: true,
  })
  if (isSure && !signal.aborted) command('voice:clear_chat')
}

/** The room and its chat anew, for whoever pulls the list. */
export async function handleRefresh(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  await loadRoom()
  if (roomId && !signal.aborted) emitSocketEvent('voice:get_messages', { roomId })
}
