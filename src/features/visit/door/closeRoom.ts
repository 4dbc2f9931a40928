import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent, isUnanswered } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'
import { closeRoom } from '../roomsApi'
import { useRoomVisit } from '../roomVisit'
import { visit } from '../visit'
import { endVisitByServer } from './endVisitByServer'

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
    // The room may have closed all the same, and they have read it.
    const isTold = signal.aborted && isUnanswered(error)
    if (isTold || isSilent(error)) return
    await dialog.fail(error, { title: t('room.error'), refused: t('room.closeFailed'), withCode: false })
    return
  }
  // Everybody there hears that it has closed, too. Whichever comes first, that or this answer, ends the visit and says so.
  const look = { icon: 'checkmark-circle-outline', iconColor: colors.success } as const
  if (!signal.aborted) {
    await endVisitByServer({ title: t('room.success'), message: t('room.closedSuccessfully'), ...look })
  }
}
