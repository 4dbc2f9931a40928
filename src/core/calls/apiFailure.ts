import { ApiError } from '@protocol/apiError'
import axios, { type AxiosError } from 'axios'
import { i18n } from '@/i18n/i18n'
import type { BanType } from '../buses'
import { isRecord, textIn } from '../records'

/**
 * The service said no: by its status, or by `success: false` in an ordinary answer. It speaks in records;
 * anything else is the page of some proxy, and whether the service got the request, nobody knows.
 */
export function refusal(status: number, body: unknown): ApiError {
  // What is too large, proxies turn away themselves. The service has refused nothing.
  const isTooLarge = status === 413 && !isRecord(body)
  return new ApiError(isRecord(body) ? 'refused' : 'network', textIn(body, 'message') ?? '', {
    status,
    error: isTooLarge ? 'TOO_LARGE' : textIn(body, 'error'),
    code: textIn(body, 'code'),
    requestId: textIn(body, 'requestId'),
    data: body,
  })
}

export const isOffline = (code: string | undefined): boolean => code === 'ERR_NETWORK' || code === 'ENOTFOUND'

/** What people can read out to support when no answer came. */
export function clientErrorCode(code: string | undefined, message: string): string {
  if (code === 'ECONNABORTED' || /timeout/i.test(message)) return 'YV-N01'
  if (isOffline(code)) return 'YV-N02'
  if (/certificate|ssl|trust anchor/i.test(message)) return 'YV-N03'
  return 'YV-N99'
}

/** Of whatever the transport threw. Only the server's own words are its message. */
export function toApiError(thrown: unknown): ApiError {
  if (axios.isCancel(thrown)) return new ApiError('cancelled', '')

  const { response, code, message } = thrown as AxiosError
  if (response) return refusal(response.status, response.data)

  const clientCode = clientErrorCode(code, message)
  return new ApiError(clientCode === 'YV-N01' ? 'timeout' : 'network', '', { code: clientCode })
}

const banTexts = {
  DEVICE_BANNED: 'auth:errors.deviceBannedGeneric',
  ACCOUNT_BANNED: 'auth:errors.accountBannedGeneric',
} as const

/**
 * Of a change: without the service's own words nobody knows whether it was carried out, and one sentence says so.
 * `neverLeft`: then it wasn't.
 */
export function asNoAnswer(failure: ApiError, neverLeft = false): ApiError {
  const { kind, status = 500, code, requestId, data } = failure
  if (!['timeout', 'network'].includes(kind) || (status >= 300 && status < 500)) return failure
  const error = neverLeft ? 'NO_CONNECTION' : 'NO_ANSWER'
  return new ApiError('network', '', { error, status: failure.status, code, requestId, data })
}

/** The three answers that end the session, with what the person is told. */
export function banIn({ status, error, data }: ApiError): { type: BanType; message: string } | null {
  const isBan = status === 403 && (error === 'DEVICE_BANNED' || error === 'ACCOUNT_BANNED')
  if (isBan) return { type: error, message: textIn(data, 'message') ?? i18n.t(banTexts[error]) }
  return status === 401 && error === 'SESSION_REPLACED' ? { type: error, message: '' } : null
}
