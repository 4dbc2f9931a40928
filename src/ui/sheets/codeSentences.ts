import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'

type Sentences = readonly (readonly [TextKey<'common'>, codes: string])[]

/** Said in place of the service's words, which are in one language for everybody. */
const own: Sentences = [
  ['auth:otp.wrongMessage', 'OTP_INVALID AUTH/INVALID-VERIFICATION-CODE'],
  ['auth:otp.sessionExpired', 'OTP_EXPIRED OTP_TOO_MANY_TRIES'],
  ['failures.wrongPassword', 'INVALID_CREDENTIALS'],
  ['auth:completeProfile.usernameTaken', 'USERNAME_EXISTS'],
  ['auth:phoneEntry.phoneTaken', 'PHONE_TAKEN'],
  ['failures.notEnoughCoins', 'INSUFFICIENT_COINS'],
  // Of coins, beans or diamonds.
  ['screens:withdraw.insufficientBalance', 'INSUFFICIENT_BALANCE'],
  ['failures.blockedUser', 'USER_BLOCKED'],
  ['failures.roomClosed', 'ROOM_CLOSED ROOM_NOT_FOUND'],
  ['failures.roomFull', 'ROOM_FULL'],
  ['failures.seatTaken', 'SEAT_OCCUPIED SEAT_TAKEN SEAT_PENDING'],
  ['failures.seatLocked', 'SEAT_LOCKED'],
  ['failures.noAnswer', 'NO_ANSWER TIMEOUT ACK_TIMEOUT'],
  ['alerts.networkError', 'NO_CONNECTION'],
]

/**
 * What other codes say that can come from any call or event, when the service has no words: its own say more.
 * Sentences that fit one page only, the page brings along.
 */
const general: Sentences = [
  ['failures.notAllowed', 'ERROR_PERMISSION PERMISSION_DENIED FORBIDDEN NOT_HOST ONLY_HOST_OR_ADMIN'],
  ['alerts.networkError', 'NETWORK ERR_NETWORK OFFLINE NO_SOCKET SOCKET_DISCONNECTED CONNECT_FAILED'],
  ['alerts.pleaseLogin', 'AUTH_REQUIRED UNAUTHORIZED INVALID_TOKEN TOKEN_EXPIRED SESSION_ENDED SESSION_REPLACED'],
  ['alerts.validation', 'VALIDATION_ERROR'],
  ['failures.tooOften', 'RATE_LIMITED RATE_LIMIT_EXCEEDED'],
  ['failures.switchedOff', 'FEATURE_OFF FEATURE_DISABLED'],
  ['failures.noUser', 'USER_NOT_FOUND'],
  ['failures.fileTooLarge', 'FILE_TOO_LARGE TOO_LARGE'],
  ['failures.wrongFile', 'WRONG_FILE_TYPE'],
  ['failures.outsideRoom', 'NOT_IN_ROOM'],
  ['failures.removedFromRoom', 'USER_BANNED REJOINING_NOT_ALLOWED'],
  ['failures.removedByStaff', 'REMOVED_BY_STAFF'],
]

const byCode = (sentences: Sentences) =>
  new Map(sentences.flatMap(([key, codes]) => codes.split(' ').map((code) => [code, key] as const)))
const ownKeys = byCode(own)
const allKeys = byCode([...own, ...general])

const said = (key: TextKey<'common'> | undefined): string => (key ? i18n.t(key) : '')

/** What goes before the service's own words, else ''. */
export const ownSentenceFor = (code: string): string => said(ownKeys.get(code.toUpperCase()))

/** '' for codes that mean something to one page only. */
export const sentenceFor = (code: string): string => said(allKeys.get(code.toUpperCase()))

/** What a server says in words. Of a bare code such as "ERROR_PERMISSION" or "ack_timeout", what that means. */
export function inWords(said: unknown): string {
  if (typeof said !== 'string') return ''
  const text = said.trim()
  return sentenceFor(text) || (isCode(text) ? '' : said)
}

/** "Spam" is a word. */
const isCode = (text: string): boolean => /^([A-Z\d]{3,}|\w+_\w+)$/.test(text)
