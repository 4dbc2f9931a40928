import { ApiError, type ApiErrorKind } from '@protocol/apiError'
import { errorCodeSuffix } from '@/core/faults/errorCodeSuffix'
import { entryOf, isRecord, textIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { inWords, ownSentenceFor, sentenceFor } from './codeSentences'

export type FailureTexts = {
  /** Sentences for the server's codes: `{ ROOM_FULL: t('room.full') }`. */
  texts?: Record<string, string>
  /** Said when neither `texts` nor the server has anything to say, nor the code itself. */
  fallback?: string
  /** Said of every refusal, whatever the server has to say. */
  refused?: string
  /** Where support can do nothing with the code, it is left out. */
  withCode?: boolean
}

const isOfKind = (error: unknown, kind: ApiErrorKind) => error instanceof ApiError && error.kind === kind

/** The session ended during the call, and another page is on its way. */
export const isAbandoned = (error: unknown): boolean => isOfKind(error, 'abandoned')

/** Nobody wants to hear of these any more. */
export const isSilent = (error: unknown): boolean => isAbandoned(error) || isOfKind(error, 'cancelled')

/** Nobody has said that it failed. */
export const isUnanswered = (error: unknown): boolean => isOfKind(error, 'network') || isOfKind(error, 'timeout')

/** The sentence that explains a failure, with the code people can read out to support. */
export function failureText(
  error: unknown,
  { texts = {}, fallback, refused, withCode = true }: FailureTexts = {},
): string {
  // Messages of other errors are meant for programmers.
  const { message = '', error: code = '' } = error instanceof ApiError ? error : {}
  const isOpen = isUnanswered(error)
  const general = i18n.t(isOpen ? 'alerts.networkError' : 'alerts.somethingWentWrong')
  return (
    ((!isOpen && refused) ||
      entryOf(texts, code) ||
      ownSentenceFor(code) ||
      inWords(message) ||
      sentenceFor(code) ||
      (!isOpen && fallback) ||
      general) + (withCode ? errorCodeSuffix(error) : '')
  )
}

/** Acknowledged events don't throw, they answer `{ ok: false, code }`. This is the same failure as an error. */
export function refusalOf(answer: unknown): ApiError | null {
  if (!isRecord(answer) || answer.ok !== false) return null
  const code = textIn(answer, 'code') ?? textIn(answer, 'error')
  // Some say in "error" what others say in "message".
  const message = inWords(answer.message) || inWords(answer.error)
  return new ApiError('refused', message, { error: code, data: answer })
}
