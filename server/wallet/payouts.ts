import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { BeanSource } from '@protocol/wallet'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { beansIn, move, side } from './move'
import { receiveBeans } from './receiveBeans'

/** Beans on their way to a coin dealer. */
export type Payout = {
  _id: string
  userId: string
  dealerId: string
  beans: number
  source: BeanSource
  at: number
  /** "pending": held for the staff, whose yes makes it "approved". The others were "paid" at once. */
  status: 'pending' | 'approved' | 'paid' | 'rejected' | 'cancelled'
  reason?: string
}

declare module '../core/db' {
  interface Db {
    payouts: Map<string, Payout>
  }
}

/** The same in the history, where it has other words. */
export const lineStatus = {
  pending: 'pending',
  approved: 'completed',
  paid: 'completed',
  rejected: 'rejected',
  cancelled: 'cancelled',
} satisfies Record<Payout['status'], string>

/** Larger ones wait for the staff. */
const HELD_ABOVE = 500

/** The newest first. */
export const payoutsOf = ({ payouts }: Db, userId: string): Payout[] =>
  [...payouts.values()].filter((payout) => payout.userId === userId).sort((one, other) => other.at - one.at)

function dealerCalled({ people }: Db, id: string): SessionUser {
  const dealer = people.get(id)
  return dealer?.businessRoles?.includes('coindealer') ? dealer : refuse('NOT_A_DEALER', 'This is no coin dealer.')
}

export function payOut(
  service: Service,
  user: SessionUser,
  { dealerId, beans, source }: Pick<Payout, 'dealerId' | 'beans' | 'source'>,
): Payout {
  const { clock, db } = service
  const dealer = dealerCalled(db, dealerId)
  if (dealer === user) refuse('SELF_TRANSFER', 'You cannot send beans to yourself.')
  const status = beans > HELD_ABOVE ? 'pending' : 'paid'
  const hands = { userId: user._id, dealerId, source }
  const payout: Payout = { ...hands, _id: randomUUID(), beans, at: clock.now(), status }
  // Comes first: only this one can be refused.
  move(service, user._id, beansIn(source, -beans), {
    _id: payout._id,
    type: 'usd_transfer_to_coindealer',
    from: side(user),
    to: side(dealer),
    status: lineStatus[status],
  })
  db.payouts.set(payout._id, payout)
  if (status === 'paid') receiveBeans(service, dealer, user, beans)
  return payout
}

/** The staff's word on beans that are held: they go on, or come back to the purse they are from. */
export function decidePayout(service: Service, id: string, isApproved: boolean, reason = ''): void {
  const { db } = service
  const payout = db.payouts.get(id) ?? refuse('PAYOUT_NOT_FOUND', 'There is no such payout.', 404)
  const { beans, dealerId, source, userId } = payout
  if (payout.status !== 'pending') refuse('ALREADY_DECIDED', 'Somebody has decided this already.', 409)
  const user = db.people.get(userId) ?? refuse('USER_NOT_FOUND', 'This account no longer exists.', 404)
  if (isApproved) receiveBeans(service, dealerCalled(db, dealerId), user, beans)
  else move(service, userId, beansIn(source, beans), [])

  payout.status = isApproved ? 'approved' : 'rejected'
  if (!isApproved) payout.reason = reason
  const line = db.transactions.get(userId)?.find(({ _id }) => _id === id)
  if (line) Object.assign(line, { status: lineStatus[payout.status], notes: payout.reason })
  const dealer = db.people.get(dealerId)?.username
  const back = `Your beans are back.${reason && ` Reason: ${reason}`}`
  notify(
    service,
    userId,
    isApproved
      ? { type: 'withdrawal_approved', title: 'Withdrawal approved', message: `${dealer} has your beans now.` }
      : { type: 'withdrawal_rejected', title: 'Withdrawal rejected', message: back },
  )
}
