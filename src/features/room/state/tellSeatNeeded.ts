import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

/** Music plays through the microphone of a seat. */
export function tellSeatNeeded(): void {
  const t = i18n.bind('liveRoom')
  const [title, message] = [t('room.takeASeatFirst'), t('room.seatRequiredForMusic')]
  dialog.tell({ title, message, tone: 'warning', icon: 'musical-notes-outline' })
}
