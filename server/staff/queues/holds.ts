/*
 * Builds the queue of payouts to dealers that are held, and their total. Both start from
 * heldPayouts, but the queue lists pending and processing ones while the total takes the pending
 * alone. Each row joins the payout with both people and with what the sender has sent before.
 */
import type { DealerHold } from '@protocol/staffQueues'
import { isBannedAt } from '../../core/bans'
import { dateOf } from '../../core/dateOf'
import { longestFirst } from '../../core/longestFirst'
import type { Service } from '../../core/service'
import { agencyOwnedBy } from '../../people/agencies'
import { sumOf } from '../../wallet/diamondBook'
import { decidePayout, type Payout, payoutsOf } from '../../wallet/payouts'
import type { Waiting } from './waiting'

const isSent = ({ status }: Payout): boolean => status === 'paid' || status === 'approved'

function recordOf({ clock, db }: Service, payout: Payout): DealerHold {
  const { _id: id, at, beans: amount, dealerId, source, status, userId } = payout
  // Gives null for a person who is not stored, so the hold stays listed even when its dealer is
  // gone.
  const side = (personId: string) => {
    const user = db.people.get(personId)
    if (!user) return null
    const { businessRoles: roles = [], createdAt, playerId, username } = user
    return { username, playerId: String(playerId), createdAt, isBanned: isBannedAt(user, clock.now()), roles }
  }
  // Looks at the same sender's payouts to whichever dealer. The strict comparison leaves out this
  // payout itself and others made at the same moment.
  const prior = payoutsOf(db, userId).filter((other) => isSent(other) && other.at < at)
  return {
    ...{ id, amount, source, status, createdAt: dateOf(at), user: side(userId), dealer: side(dealerId) },
    agencyName: source === 'agency' ? agencyOwnedBy(db, userId)?.name : undefined,
    prior: { count: prior.length, usd: beansIn(prior) },
  }
}

/**
 * Rounding to six places drops the noise of adding fractions: 0.1 and 0.2 sum to
 * 0.30000000000000004 and come out as 0.3. Callers report the sum of beans as usd without
 * converting it.
 */
const beansIn = (payouts: readonly Payout[]): number => Number(sumOf(payouts, ({ beans }) => beans).toFixed(6))

const heldPayouts = ({ payouts }: Service['db']): Payout[] =>
  longestFirst([...payouts.values()].filter(({ status }) => status === 'pending' || status === 'processing'))

/** Beans on their way to a dealer, with all that the owner judges them by. */
export const waitingHolds = (service: Service): Waiting<DealerHold>[] =>
  heldPayouts(service.db).map((payout) => ({
    id: payout._id,
    row: recordOf(service, payout),
    decide: (isApproved, reason) => decidePayout(service, payout._id, isApproved, reason),
  }))

/**
 * With three pending and one processing, the count is 3 although the queue has four entries.
 */
export function heldTotal({ db }: Service): { count: number; usd: number } {
  const pending = heldPayouts(db).filter(({ status }) => status === 'pending')
  return { count: pending.length, usd: beansIn(pending) }
}
