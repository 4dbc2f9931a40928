import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'

/** What codes say that can come from any call or event. Sentences that fit one page only, the page brings along. */
const sentences: readonly (readonly [TextKey<'common'>, codes: string])[] = [
  ['failures.notAllowed', 'ERROR_PERMISSION PERMISSION_DENIED FORBIDDEN NOT_HOST ONLY_HOST_OR_ADMIN'],
  ['failures.noAnswer', 'TIMEOUT ACK_TIMEOUT'],
  ['alerts.networkError', 'NETWORK ERR_NETWORK OFFLINE NO_SOCKET NO_CONNECTION SOCKET_DISCONNECTED CONNECT_FAILED'],
  ['alerts.pleaseLogin', 'AUTH_REQUIRED UNAUTHORIZED INVALID_TOKEN TOKEN_EXPIRED SESSION_ENDED SESSION_REPLACED'],
  ['alerts.validation', 'VALIDATION_ERROR'],
  ['failures.tooOften', 'RATE_LIMITED RATE_LIMIT_EXCEEDED'],
  ['failures.switchedOff', 'FEATURE_OFF FEATURE_DISABLED'],
  ['failures.notEnoughCoins', 'INSUFFICIENT_COINS INSUFFICIENT_BALANCE'],
  ['failures.noUser', 'USER_NOT_FOUND'],
  ['failures.blockedUser', 'USER_BLOCKED'],
  ['failures.fileTooLarge', 'FILE_TOO_LARGE TOO_LARGE'],
  ['failures.wrongFile', 'WRONG_FILE_TYPE'],
  ['failures.roomClosed', 'ROOM_CLOSED ROOM_NOT_FOUND'],
  ['failures.roomFull', 'ROOM_FULL'],
  ['failures.outsideRoom', 'NOT_IN_ROOM'],
  ['failures.removedFromRoom', 'USER_BANNED REJOINING_NOT_ALLOWED'],
  ['failures.removedByStaff', 'REMOVED_BY_STAFF'],
  ['failures.seatTaken', 'SEAT_OCCUPIED SEAT_TAKEN SEAT_PENDING'],
  ['failures.seatLocked', 'SEAT_LOCKED'],
]

const keyOf = new Map(sentences.flatMap(([key, codes]) => codes.split(' ').map((code) => [code, key] as const)))

/** '' for codes that mean something to one page only. */
export function sentenceFor(code: string): string {
  const key = keyOf.get(code.toUpperCase())
  return key ? i18n.t(key) : ''
}

/** What a server says in words. Of a bare code such as "ERROR_PERMISSION" or "ack_timeout", what that means. */
export function inWords(said: unknown): string {
  if (typeof said !== 'string') return ''
  const text = said.trim()
  return sentenceFor(text) || (isCode(text) ? '' : said)
}

/** "Spam" is a word. */
const isCode = (text: string): boolean => /^([A-Z\d]{3,}|\w+_\w+)$/.test(text)
