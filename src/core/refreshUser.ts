import type { SessionUser } from '@protocol/auth'
import { AppEvents } from './buses'
import { call } from './calls/call'
import { getUser, keepAccount, sessionNumber, updateUser } from './session'
import { whileSignedIn } from './whileSignedIn'

/**
 * Brings the stored user up to date. For whatever changes oneself on the server: things put on, VIP, an ID, a reward.
 * Never fails; false when nothing came.
 */
export const refreshUser = (): Promise<boolean> => readUser().catch(() => false)

type Read = { session: number; done: Promise<boolean>; next?: Promise<boolean> }

let reading: Read | null = null

/**
 * The same for pages that tell of a failure. Whoever asks during a read gets the next one, which all who wait
 * share: the present one may have begun before what they know of.
 */
export function readUser(): Promise<boolean> {
  const session = sessionNumber()
  if (reading?.session === session) {
    reading.next ??= reading.done.then(readUser, readUser)
    return reading.next
  }
  const mine: Read = { session, done: read() }
  reading = mine
  const end = () => {
    if (reading === mine) reading = null
  }
  mine.done.then(end, end)
  return mine.done
}

/** What the live connection has told since the present read began. */
const heard = new Set<string>()

/** Says that a field is known from the live connection. Answers on their way are older, even if nothing has changed. */
export const hearOf = (field: keyof SessionUser): unknown => heard.add(field)

async function read(): Promise<boolean> {
  heard.clear()
  const session = sessionNumber()
  const { before, fresh } = await whileSignedIn(async () => ({
    before: await getUser(),
    fresh: (await call('GET /auth/me'))?.user,
  }))
  if (!fresh?._id) return false
  if (!before) {
    return keepAccount(session, { user: fresh })
  }
  let hasNewBalance = false
  await updateUser((now) => {
    const user = keepNewer(fresh, before, now)
    hasNewBalance = !isSame(user.wallets, now.wallets)
    return user
  })
  if (hasNewBalance) AppEvents.emit('wallet_updated')
  return true
}

/** The server's answer, but for what has changed here while it was on its way: a balance, a follow, a new picture. */
export function keepNewer(fresh: SessionUser, before: SessionUser, now: SessionUser): SessionUser {
  const old = before as Record<string, unknown>
  const newer = Object.entries(now).filter(([field, value]) => heard.has(field) || !isSame(value, old[field]))
  return { ...fresh, ...Object.fromEntries(newer) }
}

const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)
