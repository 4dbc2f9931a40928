import type { WalletTransaction } from '@protocol/wallet'
import type { Db } from '../core/db'
import { latestFirst, payoutLine } from '../creators/careerHistory'
import { utcDay } from '../creators/utcPeriods'
import { idOf } from '../people/samplePeople'
import { sumOf } from '../wallet/diamondBook'
import type { Payout } from '../wallet/payouts'
import { type Agency, findAgency } from './agencies'
import { commissionLine, type Gift, noteCommission } from './commissions'
import { earningsIn, type Ledgers, totalIn } from './ledgers'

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
export function sampleLedgers(db: Db, now: number): Ledgers {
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
  const ledgers: Ledgers = new Map()
  for (const gift of gifts.sort((one, other) => one.at - other.at)) noteCommission(db, ledgers, gift)
  return ledgers
}

/** Zeynep's agency was paid twice so far. */
export function agencyPayouts({ ledgers }: Db, now: number): Payout[] {
  const second = Number((totalIn(ledgers, idOf('Yıldız Ajansı')).beans - LEFT - FIRST_PAYOUT).toFixed(6))
  const hands = { userId: idOf('zeynep'), dealerId: idOf('burak'), source: 'agency', status: 'paid' } as const
  return [
    { ...hands, _id: idOf('first payout of Yıldız'), beans: FIRST_PAYOUT, at: now - 20 * DAY },
    { ...hands, _id: idOf('second payout of Yıldız'), beans: second, at: now - 3 * DAY },
  ]
}

/** What came in and wasn't paid out. */
export const samplePurses = ({ agencies, ledgers, payouts }: Db): Db['agencyBeans'] =>
  new Map(
    [...agencies.values()].map(({ _id, ownerId }) => {
      const paid = [...payouts.values()].filter(({ source, userId }) => source === 'agency' && userId === ownerId)
      return [_id, Number((totalIn(ledgers, _id).beans - sumOf(paid, ({ beans }) => beans)).toFixed(6))]
    }),
  )

const assistantsIn = ({ agencies }: Db): string[] =>
  [...agencies.values()].flatMap(({ assistants }) => [...assistants.keys()])

/** Assistants have spent nothing of their part. */
export const beansOfAssistants = (db: Db): [userId: string, beans: number][] =>
  assistantsIn(db).map((id) => [id, totalIn(db.ledgers, id).beans])

/** The same in their history, with what the agency was paid that one of them owns. */
export function historyOfAssistants(db: Db): [userId: string, WalletTransaction[]][] {
  const commissionsOf = (id: string) =>
    earningsIn(db.ledgers, id).map(({ _id, at, beans, broadcasterId }) => ({
      ...{ _id, amount: beans, currency: 'usd', status: 'completed' },
      ...commissionLine(db, broadcasterId),
      createdAt: new Date(at).toISOString(),
    }))
  const payoutsOf = (id: string) =>
    [...db.payouts.values()].filter(({ userId }) => userId === id).map((payout) => payoutLine(db.people, payout))
  return assistantsIn(db).map((id) => [id, latestFirst([...commissionsOf(id), ...payoutsOf(id)])])
}
