import axios from 'axios'
import { device } from '@/platform/device'
import { banEvents } from './buses'
import { API_BASE_URL } from './config'
import { navigationRef, resetTo } from './navigation'
import { isRecord, textIn } from './records'
import {
  clearSessionPreserveFcm,
  getAccessToken,
  getRefreshToken,
  getUser,
  sessionNumber,
  setAccessToken,
  setRefreshToken,
} from './session'

let refreshInFlight: { session: number; token: Promise<string | null> } | null = null

/** A newer access token than the expired one, or null. However many calls need it, one request goes out. */
export async function renewToken(expired: string | null, session: number): Promise<string | null> {
  const present = await getAccessToken()
  // Some other call was quicker.
  if (present && present !== expired) return present
  return getOrStartRefresh(session)
}

function getOrStartRefresh(session: number): Promise<string | null> {
  if (refreshInFlight?.session === session) return refreshInFlight.token

  const mine = { session, token: refresh(session) }
  refreshInFlight = mine
  mine.token.finally(() => {
    if (refreshInFlight === mine) refreshInFlight = null
  })
  return mine.token
}

/** A refused or missing refresh token ends the session. No answer at all changes nothing: the next call tries again. */
async function refresh(session: number): Promise<string | null> {
  const sent = await getRefreshToken()
  if (!sent) return endSession(session)

  try {
    const { accessToken, refreshToken } = readTokens(await askForTokens(sent))
    if (session !== sessionNumber()) return null
    // Both at once: in between, somebody could sign out.
    await Promise.all([
      setAccessToken(accessToken),
      refreshToken && refreshToken !== sent && setRefreshToken(refreshToken).catch(() => {}),
    ])
    return accessToken
  } catch (failure) {
    if (!axios.isAxiosError(failure)) return endSession(session)
    if (!failure.response) return null
    return endSession(session, textIn(failure.response.data, 'error') === 'SESSION_REPLACED')
  }
}

/** Goes out by itself: through the client, its own 401 would ask for the next refresh. */
async function askForTokens(refreshToken: string): Promise<unknown> {
  const deviceId = await device.id()
  const { data } = await axios.post(
    `${API_BASE_URL}/auth/refresh`,
    { refreshToken, ...(deviceId && { deviceId }) },
    { timeout: 10_000, headers: deviceId ? { 'X-Device-Id': deviceId } : {} },
  )
  return data
}

/** Servers of different ages put them in different places. */
function readTokens(body: unknown): { accessToken: string; refreshToken?: string } {
  const { data, tokens } = isRecord(body) ? body : {}
  const find = (name: string) => textIn(data, name) ?? textIn(tokens, name) ?? textIn(body, name)

  const accessToken = find('accessToken')
  if (!accessToken) throw new Error('refresh response missing accessToken')
  return { accessToken, refreshToken: find('refreshToken') }
}

async function endSession(session: number, isReplaced = false): Promise<null> {
  const wasSignedIn = (await getAccessToken()) && (await getUser())
  if (session !== sessionNumber()) return null

  await clearSessionPreserveFcm().catch(() => {})
  if (isReplaced) banEvents.emit('BAN_DETECTED', { type: 'SESSION_REPLACED', message: '' })
  // Otherwise people would sit in tabs where every call fails.
  const isAtLogin = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'Login'
  if (wasSignedIn && !isAtLogin) resetTo('Login')
  return null
}
