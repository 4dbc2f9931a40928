import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'
import { closeRoom } from '../roomsApi'
import { exitRoom, useRoomVisit } from '../roomVisit'
import { visit } from '../visit'

/** Closes the own room for everybody, after a question. */
export async function handleCloseRoom(): Promise<void> {
  const { signal } = visit
  const { activeRoomId } = useRoomVisit.getState()
  const t = i18n.bind('liveRoom')
  const isSure = await dialog.ask({
    title: t('room.closeRoomTitle'),
    message: t('room.closeRoomMessage'),
    icon: 'close-circle-outline',
    iconColor: colors.error,
    yes: t('room.close'),
    no: t('room.cancel'),
    danger: true,
    until: signal,
  })
  if (!isSure || !activeRoomId || signal.aborted) return

  try {
    await closeRoom(activeRoomId)
  } catch (error) {
    if (!isSilent(error)) await dialog.tell({ title: t('room.error'), message: t('room.closeFailed'), tone: 'error' })
    return
  }
  await dialog.tell({ title: t('room.success'), message: t('room.closedSuccessfully'), tone: 'success' })
  if (!signal.aborted) await exitRoom()
}
