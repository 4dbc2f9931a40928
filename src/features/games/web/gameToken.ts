import { refreshEarly } from '@/core/calls/tokenRefresh'
import { fieldsOf } from '@/core/records'
import { serverNow } from '@/core/serverClock'
import { getAccessToken } from '@/core/session'

/** Games run on for a while. */
const MARGIN_S = 120
const MAX_TRIES = 2

/** For the page of a game: the access token, renewed when it is about to expire. Null when there is none that holds. */
export async function getFreshGameToken(): Promise<string | null> {
  let token = await getAccessToken()
  for (let tries = 0; tries < MAX_TRIES && !holdsFor(token, MARGIN_S); tries++) token = (await refreshEarly()) ?? token
  return holdsFor(token, 0) ? token : null
}

/** One that doesn't say when it ends is never handed out. */
function holdsFor(token: string | null, seconds: number): boolean {
  return (jwtExpSeconds(token) ?? 0) > Math.floor(serverNow() / 1000) + seconds
}

/** When a token ends, in seconds since 1970, if it says so. */
export function jwtExpSeconds(token: unknown): number | null {
  const parts = typeof token === 'string' ? token.split('.') : []
  if (parts.length !== 3) return null
  try {
    const { exp } = fieldsOf(JSON.parse(decode(parts[1])))
    return typeof exp === 'number' ? exp : null
  } catch {
    return null
  }
}

/** The date is plain ASCII, whatever the names beside it are made of. */
const decode = (text = ''): string =>
  atob(
    text
      .replaceAll('-', '+')
      .replaceAll('_', '/')
      .replaceAll(/[^A-Za-z0-9+/]/g, ''),
  )
