import { serverNow } from '@/core/serverClock'
import { addDays, clock as clockText, dayKey, dayText, hourText } from '@/core/times'
import { i18n } from '@/i18n/i18n'

/** Messages further apart have the time between them. */
const PAUSE_MS = 300_000

type Sent = { sentAt?: string }

/** What stands above a message after a pause, with the day unless it is today. '' when there was none. */
export function timeLabel({ sentAt }: Sent, older: Sent | undefined, today = dayKey(serverNow())): string {
  const time = Date.parse(sentAt ?? '')
  const before = Date.parse(older?.sentAt ?? '') || 0
  if (Number.isNaN(time) || time - before <= PAUSE_MS) return ''
  return dayKey(time) === today ? hourText(time) : `${dayName(time, today)} ${hourText(time)}`
}

/** The day above the first message of it. Whatever is only of today needs none. */
export function dayLabel({ sentAt }: Sent, older: Sent | undefined, today = dayKey(serverNow())): string {
  const day = dayKey(sentAt)
  return sentAt && day && day !== dayKey(older?.sentAt ?? today) ? dayName(sentAt, today) : ''
}

const dayName = (time: string | number, today: string) =>
  dayKey(time) === addDays(today, -1) ? i18n.t('time.yesterday') : dayText(time)

/** Minutes and whole seconds of a clip or video, such as "1:05". '0:00' for a length that is none. */
export const formatVoiceDuration = (seconds: unknown): string => clockText(Math.floor(Number(seconds) || 0), 'm:ss')
