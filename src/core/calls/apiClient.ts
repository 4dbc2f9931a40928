import { ApiError } from '@protocol/apiError'
import axios, { type AxiosResponse } from 'axios'
import { banEvents } from '../buses'
import { API_BASE_URL, API_TIMEOUT } from '../config'
import { logger } from '../faults/logger'
import { navigationRef } from '../pages/navigation'
import { isRecord } from '../records'
import { syncServerClock } from '../serverClock'
import { clearSession, clearSessionPreserveFcm, getAccessToken, sessionNumber } from '../session'
import { asNoAnswer, banIn, isOffline, refusal, toApiError } from './apiFailure'
import { watchOutage } from './outage'
import { withPatience } from './patience'
import { appHeaders, bearer } from './requestHeaders'
import { clearSharedGets } from './sharedGets'
import { renewToken } from './tokenRefresh'

export type SendOptions = {
  /** Only the bearer header: no device, signature or language. */
  bare?: boolean
  /** The answer is the whole body, for calls that say something beside `data`. */
  whole?: boolean
  /** Only an answer that says "success" counts: older servers answered some calls they had not carried out. */
  strict?: boolean
  /** It changes nothing, whatever its method: without an answer people just try again. */
  reads?: boolean
  /** The answer counts also when whoever asked has signed out meanwhile. */
  evenLate?: boolean
  /** Asked before anybody needs the answer: a refusal says nothing and ends no session. */
  quiet?: boolean
  timeoutMs?: number
  signal?: AbortSignal
  /** How much of the body has gone out, from 0 to 1. With it, the time limit begins anew with each part. */
  onProgress?: (share: number) => void
}

export type ApiRequest = SendOptions & {
  /** In lower case: so it is signed. */
  method: string
  path: string
  query?: object
  /** A record goes out as JSON, a form in its parts. */
  body?: unknown
  headers?: Record<string, string>
}

/** What stays with a request that is sent again. */
type Attempt = { session: number; token: string | null; isSignedAgain?: boolean; isRenewed?: boolean }

export const apiClient = axios.create({
  baseURL: API_BASE_URL,
  headers: { Accept: 'application/json' },
})

/** Sends a request and gives the answer's `data`. Throws `ApiError`, nothing else. */
export async function send(request: ApiRequest): Promise<unknown> {
  const sent = { session: sessionNumber(), token: await getAccessToken() }
  const { status, data: body } = await attempt(request, sent)
  if (isForNobody(request, sent)) throw new ApiError('abandoned', '')
  if (status === 204 && !request.strict) return undefined

  const isDone = isRecord(body) && (request.strict ? body.success === true : body.success !== false)
  if (!isDone) throw changes(request) ? asNoAnswer(refusal(status, body)) : refusal(status, body)
  return 'data' in body && !request.whole ? body.data : body
}

const changes = ({ method, reads }: ApiRequest) => method !== 'get' && !reads

/** What one person asked for says nothing to the next. */
const isForNobody = ({ evenLate }: ApiRequest, { session, token }: Attempt) =>
  !evenLate && token !== null && session !== sessionNumber()

async function attempt(request: ApiRequest, sent: Attempt): Promise<AxiosResponse<unknown>> {
  const { method, path, bare, headers, onProgress, timeoutMs = API_TIMEOUT } = request
  // Not only after a success: a refused or lost request may have changed something too.
  if (method !== 'get') clearSharedGets()
  const neverLeft = watchOutage()
  const askedAt = Date.now()
  try {
    const allHeaders = { ...headers, ...bearer(sent.token), ...(!bare && (await appHeaders(method, path))) }
    const answer = await withPatience(timeoutMs, request.signal, (signal, waitOn) =>
      apiClient.request({
        method,
        url: path,
        params: request.query,
        data: request.body,
        headers: allHeaders,
        signal,
        ...(onProgress && {
          onUploadProgress: ({ progress = 0 }) => {
            waitOn()
            onProgress(progress)
          },
        }),
      }),
    )
    syncServerClock(answer.headers, askedAt)
    return answer
  } catch (thrown) {
    if (axios.isAxiosError(thrown) && thrown.response) syncServerClock(thrown.response.headers, askedAt)
    return mend(request, sent, thrown, neverLeft())
  }
}

/** Sends again what a new signature or token can save. Ends the session where the server did. Else throws. */
async function mend(
  request: ApiRequest,
  sent: Attempt,
  thrown: unknown,
  neverLeft: boolean,
): Promise<AxiosResponse<unknown>> {
  const failure = changes(request) ? asNoAnswer(toApiError(thrown), neverLeft) : toApiError(thrown)
  if (failure.kind === 'cancelled' || request.quiet) throw failure

  // By now somebody else may be signed in. Then this answer changes nothing any more.
  const isCurrent = () => sent.session === sessionNumber()

  if (failure.status === 401 && failure.error === 'SIGNATURE_EXPIRED' && !sent.isSignedAgain && isCurrent()) {
    return attempt(request, { ...sent, isSignedAgain: true })
  }
  report(request, failure.status, thrown)

  const ban = banIn(failure)
  if (ban) {
    if (isCurrent() && (ban.type === 'SESSION_REPLACED' || !isToldByPage())) {
      console.warn(`The server ended the session: ${ban.type}`)
      await (ban.type === 'SESSION_REPLACED' ? clearSessionPreserveFcm() : clearSession()).catch(() => {})
      banEvents.emit('BAN_DETECTED', ban)
    }
    throw new ApiError('abandoned', failure.message)
  }

  // Its owner signed out, or was told already why it ended.
  if (isForNobody(request, sent)) throw new ApiError('abandoned', '')

  if (failure.status === 401 && !sent.isRenewed && isCurrent()) {
    const token = await renewToken(sent.token, sent.session)
    if (token && isCurrent()) return attempt(request, { ...sent, token, isRenewed: true })
  }
  throw failure
}

/** "Banned" says why, and for how long. While the app starts, it may be about to. */
const isToldByPage = () => !navigationRef.isReady() || navigationRef.getCurrentRoute()?.name === 'Banned'

/** Never hands on what was thrown: its headers hold the token. */
function report({ method, path }: ApiRequest, status: number | undefined, thrown: unknown): void {
  const { message, code } = thrown as Error & { code?: string }
  if (isOffline(code)) console.error(`No connection: ${method} ${path}: ${message}`)
  logger.error(new Error(message), { kind: 'http', url: path, method, status, code })
}
