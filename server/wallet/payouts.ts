import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { BeanSource } from '@protocol/wallet'
import { isBannedAt } from '../core/bans'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { tellVerdict } from '../notifications/verdicts'
import { isDealer } from '../people/roles'
import { dealerCoins } from './coinPrices'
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
  /** "pending": held for the staff, whose yes makes it "approved", some by way of "processing". The others were "paid" at once. */
  status: 'pending' | 'processing' | 'approved' | 'paid' | 'rejected' | 'cancelled'
  reason?: string
}

declare module '../core/db' {
  interface Db {
    payouts: Map<string, Payout>
    /** Whose beans are never held again. */
    trustedSenders: Set<string>
  }
}

/** The same in the history, where it has other words. */
export const lineStatus = {
  pending: 'pending',
  processing: 'pending',
  approved: 'completed',
  paid: 'completed',
  rejected: 'rejected',
  cancelled: 'cancelled',
} satisfies Record<Payout['status'], string>

/** Larger ones wait for the staff. */
const HELD_ABOVE = 500

/** The newest first. */
export const payoutsOf = ({ payouts }: Db, userId: string): Payout[] =>
  latestFirst([...payouts.values()].filter((payout) => payout.userId === userId))

function dealerCalled({ people }: Db, id: string): SessionUser {
  const dealer = people.get(id)
  return isDealer(dealer) ? dealer : refuse('NOT_A_DEALER', 'This is no coin dealer.')
}

export function payOut(
  service: Service,
  user: SessionUser,
  { dealerId, beans, source }: Pick<Payout, 'dealerId' | 'beans' | 'source'>,
  isHeld = beans > HELD_ABOVE && !service.db.trustedSenders.has(user._id),
): Payout {
  const { clock, db } = service
  const dealer = dealerCalled(db, dealerId)
  if (dealer === user) refuse('SELF_TRANSFER', 'You cannot send beans to yourself.')
  if (dealerCoins(db, beans) === 0) refuse('AMOUNT_TOO_SMALL', 'This is less than one coin.')
  const status = isHeld ? 'pending' : 'paid'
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

/** Much may have happened to a dealer since the beans were sent. */
function receiverOf({ people }: Db, id: string, now: number): SessionUser {
  const dealer = people.get(id) ?? refuse('NOT_A_DEALER', 'Satıcının hesabı silinmiş. Fasulyeler beklemede.', 409)
  if (isBannedAt(dealer, now)) refuse('DEALER_BANNED', 'Satıcı banlı. Fasulyeler beklemede.', 409)
  return isDealer(dealer) ? dealer : refuse('NOT_A_DEALER', 'Artık satıcı değil. Fasulyeler beklemede.', 409)
}

/** The staff's word on beans that are held: they go on, or come back to the purse they are from. */
export function decidePayout(service: Service, id: string, isApproved: boolean, reason = ''): void {
  const { clock, db, push } = service
  const payout = db.payouts.get(id) ?? refuse('PAYOUT_NOT_FOUND', 'Böyle bir gönderim yok.', 404)
  const { beans, dealerId, source, userId } = payout
  if (payout.status === 'processing') refuse('PROCESSING', 'Bu gönderim şu anda işleniyor.', 409)
  if (payout.status !== 'pending') refuse('ALREADY_DECIDED', 'Bu gönderim zaten sonuçlandı.', 409)
  const user = db.people.get(userId) ?? refuse('USER_NOT_FOUND', 'Gönderenin hesabı silinmiş.', 409)
  if (isApproved) {
    receiveBeans(service, receiverOf(db, dealerId, clock.now()), user, beans)
    push.toUser(userId, 'wallet_updated', user.wallets ?? {})
  } else move(service, userId, beansIn(source, beans), [])

  payout.status = isApproved ? 'approved' : 'rejected'
  if (!isApproved) payout.reason = reason
  const line = db.transactions.get(userId)?.find(({ _id }) => _id === id)
  if (line) Object.assign(line, { status: lineStatus[payout.status], notes: payout.reason })
  const type = isApproved ? 'withdrawal_approved' : 'withdrawal_rejected'
  tellVerdict(
    service,
    userId,
    { about: 'payout', isApproved, reason, name: db.people.get(dealerId)?.username },
    { type },
  )
}
