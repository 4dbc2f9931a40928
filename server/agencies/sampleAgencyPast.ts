import type { WalletTransaction } from '@protocol/wallet'
import type { Db } from '../core/db'
import { utcDay } from '../core/utcPeriods'
import { type Agency, findAgency } from '../people/agencies'
import { idOf } from '../people/samplePeople'
import { sumOf } from '../wallet/diamondBook'
import { diamondWorth } from '../wallet/diamondWorth'
import { latestLines, payoutLine } from '../wallet/historyLines'
import type { Payout } from '../wallet/payouts'
import { commissionLine, type Gift, noteCommission } from './commissions'
import { earningsIn, type Ledgers, totalIn } from './ledgers'

declare module '../core/db' {
  interface Db {
    /** What Zeynep's agencies had earned and paid out at the start. It adds up to all purses. */
    agencyPast: { ledgers: Ledgers; payouts: Payout[] }
  }
}

const DAY = 24 * 3_600_000
const LATE = 21 * 3_600_000

/** What is left in Zeynep's agency once she was paid twice. */
const LEFT = 12.345
const FIRST_PAYOUT = 4

/** To simulated broadcasters: their agencies alone have kept them. The latest was the day before yesterday. */
const giftsTo = (ids: string[], count: number, daysBetween: number, size: number, today: number): Gift[] =>
  Array.from({ length: count }, (_, i) => ({
    broadcasterId: ids[(i * 5) % ids.length] ?? '',
    diamonds: size * (4 + ((i * 7) % 9)),
    at: today - Math.floor(2 + i * daysBetween) * DAY + LATE,
  }))

/** What came in at both of Zeynep's agencies before today. Deniz brings what she was really given. */
function formerLedgers(db: Db, now: number): Ledgers {
  const today = utcDay(now).startsAt
  const [yildiz, ay] = ['Yıldız Ajansı', 'Ay Ajansı'].map((name) => findAgency(db, idOf(name))) as [Agency, Agency]
  const [[deniz = '', { joinedAt = 0 } = {}] = [], ...others] = yildiz.broadcasters
  const recruits = [...ay.broadcasters].filter(([, { invitedBy }]) => invitedBy === yildiz.ownerId)
  const idsOf = (members: [string, unknown][]) => members.map(([id]) => id)

  const gifts: Gift[] = [
    ...db.career.gifts
      .filter(({ at }) => at >= joinedAt)
      .map(({ at, diamonds = 0 }) => ({ broadcasterId: deniz, diamonds, at })),
    ...giftsTo(idsOf(others), 18, 1.7, 30_000, today),
    ...giftsTo(idsOf(recruits), 40, 1.3, 5000, today),
  ]
  // Each answer goes through all gifts ever given: one for each broadcaster, and not for each gift.
  const worths = new Map(
    [...new Set(gifts.map(({ broadcasterId }) => broadcasterId))].map((id) => [id, diamondWorth(db, id)]),
  )
  const ledgers: Ledgers = new Map()
  for (const gift of gifts.sort((one, other) => one.at - other.at)) {
    noteCommission(db, ledgers, gift, worths.get(gift.broadcasterId))
  }
  return ledgers
}

export function sampleAgencyPast(db: Db, now: number): Db['agencyPast'] {
  const ledgers = formerLedgers(db, now)
  const second = totalIn(ledgers, idOf('Yıldız Ajansı')).beans - FIRST_PAYOUT - LEFT
  const hands = { userId: idOf('zeynep'), dealerId: idOf('burak'), source: 'agency', status: 'paid' } as const
  const payouts: Payout[] = [
    { ...hands, _id: idOf('first payout of Yıldız'), beans: FIRST_PAYOUT, at: now - 20 * DAY },
    { ...hands, _id: idOf('second payout of Yıldız'), beans: Number(second.toFixed(6)), at: now - 3 * DAY },
  ]
  return { ledgers, payouts }
}

/** What came in and wasn't paid out. */
export const samplePurses = ({ agencies, agencyPast: { ledgers, payouts } }: Db): Db['agencyBeans'] =>
  new Map(
    [...agencies.values()].map(({ _id, ownerId }) => {
      const paid = sumOf(payouts, ({ beans, userId }) => (userId === ownerId ? beans : 0))
      return [_id, Number((totalIn(ledgers, _id).beans - paid).toFixed(6))]
    }),
  )

const assistantsIn = ({ agencies, agencyPast }: Db): string[] =>
  [...agencyPast.ledgers.keys()].filter((id) => !agencies.has(id))

/** Assistants have spent nothing of their part. */
export const beansOfAssistants = (db: Db): [userId: string, beans: number][] =>
  assistantsIn(db).map((id) => [id, totalIn(db.agencyPast.ledgers, id).beans])

/** The same in their history, with what the agency was paid that one of them owns. */
export function historyOfAssistants(db: Db): [userId: string, WalletTransaction[]][] {
  const { ledgers, payouts } = db.agencyPast
  const commissionsOf = (id: string) =>
    earningsIn(ledgers, id).map(({ _id, at, beans, broadcasterId }) => ({
      ...{ _id, amount: beans, currency: 'usd', status: 'completed' },
      ...commissionLine(db, broadcasterId),
      createdAt: new Date(at).toISOString(),
    }))
  const payoutsOf = (id: string) =>
    payouts.filter(({ userId }) => userId === id).map((payout) => payoutLine(db.people, payout))
  return assistantsIn(db).map((id) => [id, latestLines([...commissionsOf(id), ...payoutsOf(id)])])
}
