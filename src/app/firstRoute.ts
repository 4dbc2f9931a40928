import type { SessionUser } from '@protocol/auth'
import axios from 'axios'
import { API_BASE_URL } from '@/core/config'
import { isRecord, isYes, textIn } from '@/core/records'
import { getAccessToken, getUser, keepAccount, sessionNumber } from '@/core/session'
import { hasProfile } from '@/features/auth/hasProfile'

export type FirstRoute = 'Login' | 'DeviceBanned' | 'Banned' | 'MainTabs' | 'CompleteProfile'

export function firstRouteFor(user: SessionUser | null): FirstRoute {
  if (!user) return 'Login'
  if (isYes(user.isAdvancedBanned)) return 'DeviceBanned'
  if (isYes(user.isBanned)) return 'Banned'
  return hasProfile(user) ? 'MainTabs' : 'CompleteProfile'
}

/** The user in an answer of the service. Null for anything else, such as a proxy's own page. */
export function userIn(body: unknown): SessionUser | null {
  const data = isRecord(body) ? body.data : undefined
  const user = isRecord(data) ? data.user : undefined
  const found = [user, data, body].find((value) => textIn(value, '_id') ?? textIn(value, 'id'))
  return (found as SessionUser | undefined) ?? null
}

/** Where the app starts, by the stored sign-in and a fresh copy of the user. Never fails. */
export async function checkAuth(): Promise<FirstRoute> {
  await new Promise((resolve) => setTimeout(resolve, 2000))
  try {
    const session = sessionNumber()
    const token = await getAccessToken()
    if (!token) return 'Login'
    return firstRouteFor((await loadUser(token, session)) ?? (await getUser()))
  } catch (error) {
    console.error('Auth check error:', error)
    return 'Login'
  }
}

/**
 * Null when there is no fresh user to be had. Asked without the usual client: an expired token
 * or a ban must not end the session here, and the stored user is good enough to start with.
 */
async function loadUser(token: string, session: number): Promise<SessionUser | null> {
  try {
    const { data: body } = await axios.get(`${API_BASE_URL}/auth/me`, {
      headers: { Authorization: `Bearer ${token}` },
      timeout: 10_000,
    })
    const user = userIn(body)
    if (!user) throw new Error('The answer holds no user')
    if (!(await keepAccount(session, { user }))) throw new Error('Somebody else has signed in meanwhile')
    return user
  } catch (error) {
    const reason = error instanceof Error ? error.message : error
    console.warn('⚠️ Could not fetch fresh user on startup, using cached data:', reason)
    return null
  }
}
