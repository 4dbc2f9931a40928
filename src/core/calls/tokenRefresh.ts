import { ApiError } from '@protocol/apiError'
import type { Tokens } from '@protocol/auth'
import axios, { type AxiosResponse } from 'axios'
import { device } from '@/platform/device'
import { authEvents, banEvents } from '../buses'
import { API_BASE_URL } from '../config'
import { navigationRef, resetTo } from '../pages/navigation'
import { fieldsOf, textIn } from '../records'
import {
  clearSessionPreserveFcm,
  getAccessToken,
  getRefreshToken,
  sessionNumber,
  setAccessToken,
  setRefreshToken,
} from '../session'
import { refusal, toApiError } from './apiFailure'

/** `refused`: the service wants a new sign-in. `noAnswer`: nobody knows. */
type Outcome = { token: string } | { problem: 'noAnswer' | 'refused' | 'replaced' }

let refreshInFlight: { session: number; outcome: Promise<Outcome> } | null = null

/**
 * A newer access token than the expired one, or null. However many calls need it, one request goes out.
 * Throws "abandoned" where the session has ended and its owner knows why.
 */
export async function renewToken(expired: string | null, session: number): Promise<string | null> {
  const present = await getAccessToken()
  // Some other call was quicker.
  if (present && present !== expired) return present

  const outcome = await getOrStartRefresh(session)
  if (session !== sessionNumber()) throw new ApiError('abandoned', '')
  if ('token' in outcome) return outcome.token
  // Without an answer nothing is known: the next call tries again.
  if (outcome.problem === 'noAnswer') return null
  await endSession(session, outcome.problem === 'replaced')
  if (outcome.problem === 'replaced') throw new ApiError('abandoned', '')
  return null
}

/** A new access token before the present one expires, or null. A failure changes nothing. */
export async function refreshEarly(): Promise<string | null> {
  const outcome = await getOrStartRefresh(sessionNumber())
  return 'token' in outcome ? outcome.token : null
}

function getOrStartRefresh(session: number): Promise<Outcome> {
  if (refreshInFlight?.session === session) return refreshInFlight.outcome

  const mine = { session, outcome: refresh(session) }
  refreshInFlight = mine
  mine.outcome.finally(() => {
    if (refreshInFlight === mine) refreshInFlight = null
  })
  return mine.outcome
}

async function refresh(session: number): Promise<Outcome> {
  const sent = await getRefreshToken()
  if (!sent) return { problem: 'refused' }

  try {
    const { status, data: body } = await askForTokens(sent)
    const { accessToken, refreshToken } = readTokens(body)
    if (!accessToken) throw refusal(status, body)
    if (session !== sessionNumber()) return { problem: 'noAnswer' }
    // Both at once: in between, somebody could sign out.
    await Promise.all([
      setAccessToken(accessToken),
      refreshToken && refreshToken !== sent && setRefreshToken(refreshToken).catch(() => {}),
    ])
    return { token: accessToken }
  } catch (thrown) {
    const { kind, status = 0, error } = thrown instanceof ApiError ? thrown : toApiError(thrown)
    // A service that is busy or broken, or a proxy before it, says nothing of the session.
    if (kind !== 'refused' || status === 429 || status >= 500) return { problem: 'noAnswer' }
    return { problem: error === 'SESSION_REPLACED' ? 'replaced' : 'refused' }
  }
}

/** Goes out by itself: through the client, its own 401 would ask for the next refresh. */
async function askForTokens(refreshToken: string): Promise<AxiosResponse<unknown>> {
  const deviceId = await device.id()
  return axios.post(
    `${API_BASE_URL}/auth/refresh`,
    { refreshToken, ...(deviceId && { deviceId }) },
    { timeout: 10_000, headers: deviceId ? { 'X-Device-Id': deviceId } : {} },
  )
}

/** Servers of different ages put them in different places. */
function readTokens(body: unknown): Partial<Tokens> {
  const { data, tokens } = fieldsOf(body)
  const find = (name: string) => textIn(data, name) ?? textIn(tokens, name) ?? textIn(body, name)
  return { accessToken: find('accessToken'), refreshToken: find('refreshToken') }
}

/** They are signing out: until that is done, the service may refuse them before the phone has forgotten them. */
let left: number | null = null
export const expectEnd = (): void => {
  left = sessionNumber()
}

async function endSession(session: number, isReplaced: boolean): Promise<void> {
  // Also halfway: behind the profile form there are tokens, but no user yet.
  const wasSignedIn = await getAccessToken()
  // A room is still told goodbye. Ending it anew would take away the notice that says why it ended.
  const isOver = !wasSignedIn && !(await getRefreshToken())
  if (isOver || session !== sessionNumber()) return

  await clearSessionPreserveFcm().catch(() => {})
  if (isReplaced) banEvents.emit('BAN_DETECTED', { type: 'SESSION_REPLACED', message: '' })
  // Otherwise people would sit in pages where every call fails.
  const isAtLogin = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'Login'
  if (!wasSignedIn || isAtLogin) return
  resetTo('Login')
  if (!isReplaced && session !== left) authEvents.emit('SESSION_ENDED')
}
