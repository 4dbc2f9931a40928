/*
 * Makes sample payouts: held ones from the newest to the oldest, then paid ones from the past.
 * Unusual cases lead the held ones, and the ordinary ones come from a circle of forty senders, who
 * also supply the paid ones. Building the unusual cases changes the db too: two accounts get a new
 * creation date, and one person becomes a dealer and is banned. The people therefore have to be in
 * the db first.
 */
import type { SessionUser } from '@protocol/auth'
import { markBanned } from '../auth/banAccount'
import type { Db } from '../core/db'
import { setRole } from '../people/roles'
import { idOf } from '../people/samplePeople'
import type { Payout } from '../wallet/payouts'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE

const ORDINARY = 120
const SENDERS = 40
const burak = idOf('burak')

/**
 * Needs a person and an amount. Whatever else it holds replaces the defaults in sampleHolds.
 */
type Sample = Pick<Payout, 'userId' | 'beans'> & Partial<Payout>

/** What the owner has to look at twice: new accounts, agencies, dealers to whom something has happened. */
function oddOnes(db: Db, now: number): Sample[] {
  const guest = (number: number): SessionUser | undefined => db.crowd.get(idOf(`guest-${number}`))
  // Sets the date on the way and returns the id: with 13 days, createdAt lies 13 times 24 hours
  // before now. For a missing guest nothing changes, but the id still comes back.
  const accountOf = (number: number, days: number) => {
    Object.assign(guest(number) ?? {}, { createdAt: new Date(now - days * DAY).toISOString() })
    return idOf(`guest-${number}`)
  }
  // The fourth payout below goes to this person, which makes it one to a banned dealer.
  const banned = guest(1005)
  if (banned) {
    setRole(db, banned._id, 'coindealer', true)
    markBanned(banned, { reason: 'Fraud' })
  }
  const ownerOfAy = db.agencies.get(idOf('Ay Ajansı'))?.ownerId ?? ''
  return [
    { userId: accountOf(1010, 13), beans: 640 },
    { userId: accountOf(1011, 14), beans: 1250.5 },
    { userId: ownerOfAy, beans: 4800, source: 'agency' },
    { userId: idOf('guest-101'), beans: 720, dealerId: idOf('guest-1005') },
    { userId: idOf('guest-102'), beans: 555, dealerId: idOf('guest-1006') },
    { userId: idOf('guest-103'), beans: 980, dealerId: idOf('a dealer who is gone') },
    { userId: idOf('guest-105'), beans: 610, status: 'processing' },
  ]
}

/** Beans on their way to dealers that are held, the newest first, and what the same people have sent before. */
export function sampleHolds(db: Db, now: number): Payout[] {
  // Goes round in a circle: 0, 40 and 80 all give guest-100, so the 120 ordinary payouts are three
  // for each sender.
  const sender = (i: number) => idOf(`guest-${100 + (i % SENDERS)}`)
  const ordinary = Array.from({ length: ORDINARY }, (_, i) => ({ userId: sender(i), beans: 505 + i * 7.5 }))
  // The sample is spread last, so its own dealer, source or status wins over the defaults. The
  // place sets the age: 3 minutes for the first, 13 for the second, 1263 for the last of 127.
  const held = [...oddOnes(db, now), ...ordinary].map(
    (sample, i): Payout => ({
      ...{ _id: idOf(`held ${i}`), dealerId: burak, source: 'personal', status: 'pending' },
      at: now - (3 + i * 10) * MINUTE,
      ...sample,
    }),
  )
  // Everybody but each fourth has done so before.
  const former = Array.from({ length: 2 * SENDERS }, (_, i) => i)
    .filter((i) => i % 4 > 0)
    .map((i): Payout => {
      // Of 80 numbers 60 are left. Forty divides by 4, so both rounds skip the same senders: 1 and
      // 41 give guest-101 two payouts, 21 and 61 days old, while guest-100 has none.
      const sent = { userId: sender(i), dealerId: burak, source: 'personal', status: 'paid' } as const
      return { ...sent, _id: idOf(`sent ${i}`), beans: 20 + i * 3.5, at: now - (20 + i) * DAY }
    })
  return [...held, ...former]
}
