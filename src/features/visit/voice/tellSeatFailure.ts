import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

/** `news`: they haven't pressed anything, the seat was to be theirs again after a break. */
export function tellSeatFailure(error: unknown, news?: { isNews: true; until: AbortSignal }): void {
  const t = i18n.bind('liveRoom')
  const fallback = t('seat.failedToTakeSeat')
  // The room has been looked at since: they don't sit there.
  const texts = { SEAT_PENDING: t('seat.seatPending'), NO_ANSWER: fallback }
  dialog.fail(error, { title: t('seat.seatError'), texts, fallback, withCode: false, ...news })
}
