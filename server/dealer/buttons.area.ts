/*
 * Adds entries to the service's control for trying out dealers by hand. Each gives the default
 * values of its fields and a runFor, which acts on the chosen user, either through the dealer
 * functions or by changing stored records directly. Refuse ends a run, so the lines after it can
 * rely on the record being there.
 */
import type { SessionUser } from '@protocol/auth'
import { atRate } from '../core/atRate'
import { refuse, unlessRefused } from '../core/refuse'
import type { Area } from '../core/service'
import { isDealer } from '../people/roles'
import { idOf } from '../people/samplePeople'
import { receiveBeans } from '../wallet/receiveBeans'
import { detailsOf } from './dealers'
import { decideRestock, restocksOf } from './restocks'
import type { Sale } from './sales'
import { rollBack, sellCoins } from './sellCoins'
import { simulatedSeller } from './sellers'

const HOUR = 3_600_000

/** What staff, buyers and sellers do with a dealer. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  // Runs before anything is changed, so for somebody who is no dealer nothing happens.
  const dealer = (user: SessionUser): SessionUser =>
    isDealer(user) ? user : refuse('NOT_COINDEALER', `${user.username} is no coin dealer.`)

  control.add({
    area: 'Dealers',
    label: 'Decide a restock',
    // The newest that waits.
    fields: () => ({ isApproved: true, note: '' }),
    runFor(user, { isApproved, note }) {
      const restock = restocksOf(db, user._id).find(({ status }) => status === 'pending')
      if (!restock) return refuse('NOTHING_WAITS', `${user.username} waits for no coins.`)
      return decideRestock(service, restock, isApproved, idOf('emre'), note)
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Send a dealer beans',
    fields: () => ({ beans: 2, from: 'deniz' }),
    runFor(user, { beans, from }) {
      const sender = db.people.get(idOf(from)) ?? refuse('NO_PERSON', `There is nobody called "${from}".`)
      receiveBeans(service, dealer(user), sender, beans)
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Daily limit of a dealer',
    // With all sellers.
    fields: () => ({ coins: 500_000 }),
    runFor(user, { coins }) {
      detailsOf(db, dealer(user)._id).dailyLimit = coins
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Unlock or forget a PIN',
    // Of dealers and sellers.
    fields: () => ({ isForgotten: false }),
    runFor({ _id, username }, { isForgotten }) {
      const pin = db.pins.get(_id) ?? refuse('PIN_NOT_SET', `${username} has no PIN.`)
      if (isForgotten) db.pins.delete(_id)
      else Object.assign(pin, { lockedUntil: 0, wrong: 0 })
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Roll a transfer back',
    // The newest of a dealer.
    fields: () => ({ reason: 'Sent to the wrong person' }),
    runFor(user, { reason }) {
      // Coin sales stand newest first, so the first match is the latest.
      const sale = db.coinSales.find(({ dealerId, status }) => dealerId === user._id && status === 'completed')
      if (!sale) return refuse('NOTHING_SOLD', `${user.username} has sold nothing.`)
      return rollBack(service, sale, reason)
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Many transfers',
    // From before today, below those that are there. No coins move.
    fields: () => ({ transfers: 5000 }),
    runFor(user, { transfers }) {
      const dealerId = dealer(user)._id
      const buyers = [...db.crowd.keys()]
      const oldest = db.coinSales.at(-1)?.at ?? clock.now()
      db.coinSales.push(
        ...Array.from({ length: transfers }, (_, i): Sale => {
          const hands = { dealerId, buyerId: buyers[(i * 7) % buyers.length] ?? '' }
          // Starts at least 25 hours back and goes an hour further with each sale, so that pushing
          // them to the end keeps the newest first. If the oldest sale is ten days old, the first
          // new one is ten days and an hour old.
          const at = Math.min(oldest, clock.now() - 24 * HOUR) - (i + 1) * HOUR
          // From 100 to 9,000 coins, then from 100 again at the 91st. The id is made from the
          // time, which no two of them share.
          return { ...hands, _id: idOf(`${at} ${dealerId}`), coins: 100 * (1 + (i % 90)), at, status: 'completed' }
        }),
      )
    },
  })
  control.add({
    area: 'Dealers',
    label: 'Stream of sales',
    // By a seller, a coin each.
    fields: () => ({ perSecond: 10, seconds: 20 }),
    runFor(user, { perSecond, seconds }) {
      const seller =
        simulatedSeller(db, user._id) ?? refuse('NO_SELLER', `Nobody simulated sells for ${user.username}.`)
      const buyers = [...db.crowd.keys()].filter((id) => id !== seller._id)
      atRate(perSecond, seconds, (count) => {
        const recipientId = buyers[count % buyers.length] ?? ''
        // A refused sale, as when the seller has run out of coins, doesn't end the stream.
        unlessRefused(() => sellCoins(service, seller, { recipientId, coins: 1 }))
      })
    },
  })
}
