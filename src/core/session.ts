import type { SessionUser, Tokens } from '@protocol/auth'
import { getUserId } from '@protocol/rules/roomRoles'
import { useSyncExternalStore } from 'react'
import { kv } from '@/platform/storage/kv'
import { authEvents } from './buses'
import { isRecord } from './records'

/** The keys are also read by older versions of the app: their names and forms are fixed. */
export const SESSION_KEYS = {
  ACCESS_TOKEN: 'accessToken',
  REFRESH_TOKEN: 'refreshToken',
  USER: 'user',
  FCM_TOKEN: 'fcmToken',
} as const

const { ACCESS_TOKEN, REFRESH_TOKEN, USER, FCM_TOKEN } = SESSION_KEYS

let number = 0

/** Grows with every sign-in and sign-out. An answer that belongs to an older number changes nothing. */
export const sessionNumber = (): number => number

let lastWrite: Promise<unknown> = Promise.resolve()

/** Writes follow one another in the order of their calls. Otherwise a slow one could bring back what was signed out. */
function write<Result>(work: () => Promise<Result>): Promise<Result> {
  const result = lastWrite.then(work)
  lastWrite = result.catch(() => {})
  return result
}

/**
 * Renewed tokens that a full phone refused, each by the used-up one that it still holds. Where it holds any other, that one
 * counts.
 */
const renewed = new Map<string, string>()

/** Waits for the writes before it, so nobody ever sees half a session. What can't be read counts as missing. */
const read = (key: string): Promise<string | null> =>
  lastWrite
    .then(() => kv.get(key))
    .then((text) => renewed.get(text ?? '') ?? text)
    .catch(() => null)

const renew = (key: string, token: string): Promise<void> =>
  write(async () => {
    try {
      await kv.set({ [key]: token })
    } catch (error) {
      const usedUp = await kv.get(key)
      if (!usedUp) throw error
      renewed.set(usedUp, token)
    }
  })

export const getAccessToken = (): Promise<string | null> => read(ACCESS_TOKEN)
export const setAccessToken = (token: string): Promise<void> => renew(ACCESS_TOKEN, token)
export const getRefreshToken = (): Promise<string | null> => read(REFRESH_TOKEN)
export const setRefreshToken = (token: string): Promise<void> => renew(REFRESH_TOKEN, token)
export const getFcmToken = (): Promise<string | null> => read(FCM_TOKEN)
export const setFcmToken = (token: string): Promise<void> => write(() => kv.set({ [FCM_TOKEN]: token }))
export const removeFcmToken = (): Promise<void> => write(() => kv.remove(FCM_TOKEN))

export const isAuthenticated = async (): Promise<boolean> => Boolean(await getAccessToken())

function parseUser(text: string | null): SessionUser | null {
  try {
    const user = JSON.parse(text ?? 'null')
    return isRecord(user) ? (user as SessionUser) : null
  } catch {
    return null
  }
}

export const getUser = async (): Promise<SessionUser | null> => parseUser(await read(USER))

/** Changes part of the stored user, one change at a time. Does nothing while nobody is stored. */
export function updateUser(change: (user: SessionUser) => SessionUser): Promise<void> {
  const session = number
  return write(async () => {
    const user = parseUser(await kv.get(USER))
    // A change that had to wait may be meant for whoever was signed in before.
    if (user && session === number) await storeUser(change(user))
  })
}

/**
 * Keeps what the service says of somebody's account, in one step. `session` is the number taken **before** the question:
 * false, and nothing is written, when that session has ended by now. An event tells only of half a session that has
 * become a whole one.
 */
export function keepAccount(
  session: number,
  { tokens, user }: { tokens?: Partial<Tokens>; user?: SessionUser },
): Promise<boolean> {
  return write(async () => {
    if (session !== number) return false
    const { accessToken, refreshToken } = tokens ?? {}
    const isNowWhole = user && (await kv.get(USER)) === null
    await kv.set({
      ...(accessToken && { [ACCESS_TOKEN]: accessToken }),
      ...(refreshToken && { [REFRESH_TOKEN]: refreshToken }),
      ...(user && { [USER]: JSON.stringify(user) }),
    })
    if (user) show(user)
    if (isNowWhole) authEvents.emit('AUTH_LOGIN')
    return true
  })
}

async function storeUser(user: SessionUser): Promise<void> {
  await kv.set({ [USER]: JSON.stringify(user) })
  show(user)
}

/** Nobody inherits: whoever else was signed in here goes first, as with "Log Out", also one who lacks a profile. */
async function endOthers({ tokens, user }: { tokens?: Tokens; user?: SessionUser }): Promise<void> {
  const [token, last] = await Promise.all([getAccessToken(), getUser()])
  // Nobody is stored behind the profile form: whoever has filled it in comes with the tokens that lie here.
  const isSame = last ? getUserId(last) === getUserId(user) : token === tokens?.accessToken
  if ((token || last) && !isSame) await clearSession()
}

export async function setSession(whole: { tokens: Tokens; user: SessionUser }): Promise<void> {
  await endOthers(whole)
  number += 1
  const { tokens, user } = whole
  return write(async () => {
    const { accessToken, refreshToken } = tokens
    // The one that is stored belongs to an older sign-in.
    if (!refreshToken) await kv.remove(REFRESH_TOKEN)
    await kv.set({
      [ACCESS_TOKEN]: accessToken,
      ...(refreshToken && { [REFRESH_TOKEN]: refreshToken }),
      [USER]: JSON.stringify(user),
    })
    show(user)
    authEvents.emit('AUTH_LOGIN')
  })
}

/**
 * Half a session, without an event: the tokens of an account that still lacks its profile, or the user of a banned one.
 * The half that is stored may be of somebody else, and goes.
 */
export async function setHalfSession(half: { tokens: Tokens } | { user: SessionUser }): Promise<void> {
  await endOthers(half)
  number += 1
  return write(async () => {
    await kv.remove(ACCESS_TOKEN, REFRESH_TOKEN, USER)
    if ('user' in half) return storeUser(half.user)
    show(null)
    const { accessToken, refreshToken } = half.tokens
    await kv.set({ [ACCESS_TOKEN]: accessToken, ...(refreshToken && { [REFRESH_TOKEN]: refreshToken }) })
  })
}

/** Signs out: the push token goes too. */
export const clearSession = (): Promise<void> => clear(ACCESS_TOKEN, REFRESH_TOKEN, USER, FCM_TOKEN)

/** For sessions that ended by themselves: this device still gets its push messages. */
export const clearSessionPreserveFcm = (): Promise<void> => clear(ACCESS_TOKEN, REFRESH_TOKEN, USER)

function clear(...keys: string[]): Promise<void> {
  number += 1
  return write(async () => {
    // iPhones don't say when they couldn't remove a token. What stays then is used up.
    renewed.clear()
    try {
      await kv.remove(...keys)
    } finally {
      // Also when the store failed: room and connection must end in any case.
      show(null)
      authEvents.emit('AUTH_LOGOUT')
    }
  })
}

/** The stored user as widgets see it; undefined until it was first read or written. */
let shown: SessionUser | null | undefined
const listeners = new Set<() => void>()

function show(user: SessionUser | null): void {
  shown = user
  for (const listener of [...listeners]) listener()
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  if (shown === undefined) getUser().then((user) => shown === undefined && show(user))
  return () => listeners.delete(listener)
}

/** React compares what it gets, so the same user has to give the same part, even one that `select` makes anew. */
function partOf<Part>(select: (user: SessionUser | null) => Part): () => Part {
  let last: { user: SessionUser | null; part: Part } | undefined
  return () => {
    const user = shown ?? null
    if (!last || last.user !== user) last = { user, part: select(user) }
    return last.part
  }
}

/** Part of the stored user, in a widget. Redraws only when that part changes. */
export function useSessionUser<Part>(select: (user: SessionUser | null) => Part): Part {
  return useSyncExternalStore(subscribe, partOf(select))
}
