import { randomUUID } from 'node:crypto'
import type { Tokens } from '@protocol/auth'
import type { Clock } from '../core/clock'
import { refuse } from '../core/refuse'
import { type Claims, readToken, writeToken } from '../core/tokens'

const ACCESS_MS = 15 * 60_000
/** For so long a used refresh token gives its first answer again: that one may have been lost. */
const REPEAT_MS = 60_000

/** What phones call themselves that can't find out who they are. No two of them are the same. */
const UNKNOWN = 'unknown-device'

type SignIn = {
  device: string
  /** When the newest sign-in on this device began. */
  since: number
  /** Sign-ins that began up to then have ended. */
  endedUpTo: number
  lastIssued: number
  /** Access tokens issued up to then have expired early. */
  expiredUpTo: number
}

/** Who is signed in, and where: one device per person. */
export function createSignIns(clock: Clock, onReplaced: (userId: string) => void) {
  const current = new Map<string, SignIn>()
  const used = new Map<unknown, { at: number; tokens: Tokens }>()

  function begin(userId: string, device: string, since: number): SignIn {
    const before = current.get(userId)
    if (before?.device === device) {
      before.since = since
      return before
    }
    const signIn = { device, since, endedUpTo: before?.since ?? 0, lastIssued: 0, expiredUpTo: 0 }
    current.set(userId, signIn)
    if (before) onReplaced(userId)
    return signIn
  }

  function issue(userId: string, signIn: SignIn): Tokens {
    const issued = Math.max(Date.now(), signIn.lastIssued + 1)
    signIn.lastIssued = issued
    const claims = { sub: userId, device: signIn.device, since: signIn.since, issued }
    const exp = Math.floor((clock.now() + ACCESS_MS) / 1000)
    return {
      accessToken: writeToken({ ...claims, kind: 'access', exp }),
      refreshToken: writeToken({ ...claims, kind: 'refresh' }),
    }
  }

  /** The sign-in a token belongs to, if it still lasts. */
  function lasting(token: unknown, kind: Claims['kind']): { claims: Claims; signIn: SignIn } {
    const claims = readToken(token)
    if (claims?.kind !== kind) return refuse('INVALID_TOKEN', 'Please sign in.', 401)
    const known = current.get(claims.sub)
    // After a restart nobody is known. The newest sign-in that shows up counts.
    const signIn = !known || claims.since > known.since ? begin(claims.sub, claims.device, claims.since) : known
    if (claims.device !== signIn.device) refuse('SESSION_REPLACED', 'Signed in on another device.', 401)
    if (claims.since <= signIn.endedUpTo) refuse('SESSION_ENDED', 'Please sign in again.', 401)
    return { claims, signIn }
  }

  return {
    signIn(userId: string, device: string): Tokens {
      // The true time: a clock moved by the operator must not make later sign-ins look older.
      const since = Math.max(Date.now(), (current.get(userId)?.since ?? 0) + 1)
      const own = device === UNKNOWN ? `${UNKNOWN} ${randomUUID()}` : device
      return issue(userId, begin(userId, own, since))
    },

    /** For REST calls. */
    check(accessToken: unknown): Claims {
      const { claims, signIn } = lasting(accessToken, 'access')
      const expired = clock.now() >= (claims.exp ?? 0) * 1000 || claims.issued <= signIn.expiredUpTo
      return expired ? refuse('TOKEN_EXPIRED', 'The access token has expired.', 401) : claims
    },

    /** Who a token belongs to, however old it is: nothing renews the one of the live connection. */
    ownerOf: (token: unknown, kind: Claims['kind'] = 'access'): string => lasting(token, kind).claims.sub,

    refresh(refreshToken: unknown, device: string): Tokens {
      const { claims, signIn } = lasting(refreshToken, 'refresh')
      const isSame = device === UNKNOWN ? claims.device.startsWith(UNKNOWN) : claims.device === device
      if (!isSame) refuse('WRONG_DEVICE', 'This token belongs to another device.', 401)
      const before = used.get(refreshToken)
      if (before && clock.now() - before.at > REPEAT_MS) refuse('TOKEN_USED', 'This token has been used.', 401)
      const tokens = before?.tokens ?? issue(claims.sub, signIn)
      if (!before) used.set(refreshToken, { at: clock.now(), tokens })
      return tokens
    },

    /** Where somebody is, or was last, signed in. */
    deviceOf: (userId: string) => current.get(userId)?.device,

    isSignedIn(userId: string) {
      const signIn = current.get(userId)
      return signIn !== undefined && signIn.since > signIn.endedUpTo
    },

    /** The access tokens given out so far stop working; the sign-in lasts. */
    expireAccess(userId: string) {
      const signIn = current.get(userId) ?? refuse('NOT_SIGNED_IN', 'Nobody has signed in as this person.')
      signIn.expiredUpTo = signIn.lastIssued = Math.max(Date.now(), signIn.lastIssued)
    },

    end(userId: string) {
      const signIn = current.get(userId) ?? refuse('NOT_SIGNED_IN', 'Nobody has signed in as this person.')
      signIn.endedUpTo = signIn.since
    },
  }
}

export type SignIns = ReturnType<typeof createSignIns>
