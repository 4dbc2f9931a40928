/*
 * Rebuilds a wallet history out of the records of sales, restocks and arrivals. Completed sales,
 * approved restocks and arrivals each become wallet lines; then an opening line per currency fills
 * the gap between what those lines add up to and the balances held at the start. The opening lines
 * need that sum and the earliest date, so the other lines must be built first.
 */
import type { WalletTransaction } from '@protocol/wallet'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { beanLines } from '../wallet/beanLines'
import { sumOf } from '../wallet/diamondBook'
import { latestLines } from '../wallet/historyLines'
import { side } from '../wallet/move'
import { saleLine } from './sellCoins'

/** What he has at the start. */
const balances = { coins: 250_000, usd: 8 }
const DAY = 24 * 3_600_000

const line = (at: number, _id: string, rest: Partial<WalletTransaction>): WalletTransaction => ({
  ...{ _id, amount: 0, currency: 'coins', status: 'completed' },
  ...rest,
  createdAt: new Date(at).toISOString(),
})

function pastLines(db: Db): WalletTransaction[] {
  const { arrivals, restocks, sales } = db.dealerPast
  const sold = sales.filter(({ status }) => status === 'completed')
  const bought = restocks.filter(({ status }) => status === 'approved')
  return [
    ...sold.map((sale) => line(sale.at, sale._id, { ...saleLine(db, sale), amount: -sale.coins })),
    ...bought.flatMap((restock) => {
      const { _id, at, paymentReference, reviewedAt = at } = restock
      // Counts on `beanLines` giving the payment first and the coins second. The currency in the
      // id keeps the two lines of one restock apart.
      const [paid, came] = beanLines(restock).map((each) => line(reviewedAt, `${_id} ${each.currency}`, each))
      // A bank has moved no beans.
      return [paymentReference ? undefined : paid, came].filter((each) => each !== undefined)
    }),
    ...arrivals.map(({ _id, at, coins, fromId }) => {
      const sender = db.people.get(fromId)
      return line(at, _id, { type: 'topup', amount: coins, from: sender && side(sender) })
    }),
  ]
}

/** Every coin and bean that came and went, after those he had brought along. */
export function historyOfBurak(db: Db): WalletTransaction[] {
  const lines = pastLines(db)
  // A day before the oldest line, so that what he brought along comes before everything else.
  const start = Math.min(...lines.map(({ createdAt = '' }) => Date.parse(createdAt))) - DAY
  const brought = Object.entries(balances).map(([currency, balance]) => {
    // If the coin lines add up to -40,000, he must have brought 250,000 + 40,000 = 290,000.
    const moved = sumOf(lines, (each) => (each.currency === currency ? each.amount : 0))
    return line(start, idOf(`brought ${currency}`), {
      ...{ type: 'admin_credit', from: null, currency },
      amount: balance - moved,
    })
  })
  return latestLines([...lines, ...brought])
}
