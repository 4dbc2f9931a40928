import { ApiError } from '@protocol/apiError'
import type { Party, PartyConfig } from '@protocol/parties'
import { grouped, short } from '@/core/numbers'
import { fieldsOf, numberOf } from '@/core/records'
import { dateText, dayKey, msOf } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'
import { ownSentenceFor } from '@/ui/sheets/codeSentences'

type Words = Translate<'liveRoom'>
type Time = string | number | undefined

const HOUR_MS = 3_600_000
const MINUTE_MS = 60_000

/** What holds where the service doesn't say. */
export const partyLimits = {
  minLeadMinutes: 1445,
  maxLeadDays: 7,
  maxOpen: 3,
  minSubscribers: 10,
  topicMax: 80,
  descriptionMax: 100,
  durations: [2, 3, 4],
}

/** "05.03 21:00", with the year when it is another one. */
export function fmtDateTime(time: Time): string {
  const isThisYear = dateText(time, 'yyyy') === dateText(Date.now(), 'yyyy')
  return dateText(time, isThisYear ? 'dd.MM HH:mm' : 'dd.MM.yyyy HH:mm')
}

/** "05.03 21:00 – 23:00" */
export const fmtRange = (start: Time, end: Time): string =>
  `${fmtDateTime(start)} – ${dayKey(start ?? '') === dayKey(end ?? '') ? dateText(end, 'HH:mm') : fmtDateTime(end)}`

/** "24 h 5 min" */
export function fmtLead(t: Words, minutes: number): string {
  const n = Math.max(0, Math.round(minutes))
  if (n < 60) return t('partySquare.leadMinutes', { n })
  const [h, m] = [Math.floor(n / 60), n % 60]
  return m === 0 ? t('partySquare.leadHours', { n: h }) : t('partySquare.leadHM', { h, m })
}

export const fmtStarValue = (n: number | undefined): string => short(n, 'partyStar')

export function typeLabel(t: Words, type: string | undefined): string {
  if (type === 'birthday') return t('partySquare.typeBirthday')
  return t(type === 'anniversary' ? 'partySquare.typeAnniversary' : 'partySquare.typeTheme')
}

/** `now`: the server's time. */
export function startText(t: Words, { startAt }: Pick<Party, 'startAt'>, now: number): string {
  const left = msOf(startAt) - now
  if (!(left < HOUR_MS)) return t('partySquare.startOn', { time: fmtDateTime(startAt) })
  return t('partySquare.startsInMin', { n: Math.max(1, Math.ceil(left / MINUTE_MS)) })
}

export function cancelText(t: Words, { cancelReason }: Pick<Party, 'cancelReason'>, config?: PartyConfig): string {
  switch (cancelReason) {
    case 'low_subscribers':
      return t('partySquare.cancelLowSubscribers', { n: config?.minSubscribers ?? partyLimits.minSubscribers })
    case 'admin':
      return t('partySquare.cancelAdmin')
    case 'not_reviewed':
      return t('partySquare.cancelNotReviewed')
    case 'quota':
      return t('partySquare.cancelQuota')
    default:
      return t('partySquare.cancelGeneric')
  }
}

/** The server's code, or what has gone wrong on the way. */
export function partyErrorCode(error: unknown): string {
  if (!(error instanceof ApiError)) return ''
  if (error.error) return error.error
  if (error.status === 429) return 'RATE_LIMITED'
  return error.kind === 'refused' ? 'SERVER_ERROR' : 'NETWORK'
}

/** Why it didn't work, in words. Figures come from the refusal, else from what is known of the rules. */
export function errorText(t: Words, error: unknown, config: PartyConfig = {}): string {
  const body = fieldsOf(error instanceof ApiError ? error.data : undefined)
  // Some stand beside the code, others below "data".
  const said = { ...fieldsOf(body.data), ...body }
  const limits = { ...partyLimits, ...config }
  const limit = (name: 'minLeadMinutes' | 'maxLeadDays' | 'maxOpen') => numberOf(said[name]) || limits[name]

  const code = partyErrorCode(error)
  switch (code) {
    case 'START_TOO_SOON':
      return t('partySquare.err.START_TOO_SOON', { lead: (say) => fmtLead(say, limit('minLeadMinutes')) })
    case 'START_TOO_LATE':
      return t('partySquare.err.START_TOO_LATE', { days: limit('maxLeadDays') })
    case 'QUOTA_FULL':
      return t('partySquare.err.QUOTA_FULL', { max: limit('maxOpen') })
    case 'INSUFFICIENT_BALANCE':
      return t('partySquare.err.INSUFFICIENT_BALANCE', {
        required: grouped(numberOf(said.required)),
        available: grouped(numberOf(said.available)),
      })
    case 'BAD_TOPIC':
      return t('partySquare.err.BAD_TOPIC', { max: limits.topicMax })
    case 'BAD_DESCRIPTION':
      return t('partySquare.err.BAD_DESCRIPTION', { max: limits.descriptionMax })
    default:
      return ownSentenceFor(code) || t(isPlain(code) ? `partySquare.err.${code}` : 'partySquare.err.generic')
  }
}

const plainCodes = [
  'DISABLED',
  'BAD_TYPE',
  'BAD_DURATION',
  'BAD_START',
  'NO_POSTER',
  'NO_ROOM',
  'ROOM_HIDDEN',
  'RATE_LIMITED',
  'NOT_FOUND',
  'NOT_OPEN',
  'OWN_PARTY',
  'NETWORK',
] as const

const isPlain = (code: string): code is (typeof plainCodes)[number] => plainCodes.includes(code as never)
