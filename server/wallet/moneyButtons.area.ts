import { atRate } from '../core/atRate'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { move, side } from './move'
import { sampleGames, sampleTransactions } from './sampleHistory'

/** What the operator does with people's money, and with what they read of it. */
export const area: Area = (service) => {
  const { clock, control, db, push } = service

  control.add({
    area: 'Money',
    label: 'Give or take',
    // Below zero it is taken. `from`: a person such as "burak", else the service. Agency beans are for owners.
    fields: () => ({ coins: 500, diamonds: 0, beans: 0, agencyBeans: 0, from: '' }),
    runFor(user, { from, ...change }) {
      const { _id } = user
      const { coins, diamonds, beans, agencyBeans } = change
      const giver = db.people.get(idOf(from))
      if (giver) {
        move(service, _id, change, { type: 'coindealer_purchase', from: side(giver), to: side(user) })
        return
      }
      const isGift = (coins || diamonds || beans || agencyBeans) > 0
      move(service, _id, change, isGift ? { type: 'admin_credit', from: null } : { type: 'admin_debit', to: null })
    },
  })

  control.add({
    area: 'Money',
    label: 'Notice without numbers',
    // The app has to read the new balance by itself.
    fields: () => ({ coins: 500 }),
    runFor({ _id }, { coins }) {
      move(service, _id, { coins }, { type: 'admin_credit', from: null }, { isQuiet: true })
      push.toUser(_id, 'wallet_updated', {})
    },
  })

  control.add({
    area: 'Money',
    label: 'Stream of gifts',
    // Each brings a coin, and a notice of the new balance.
    fields: () => ({ perSecond: 100, seconds: 20 }),
    runFor({ _id }, { perSecond, seconds }) {
      atRate(perSecond, seconds, () => move(service, _id, { coins: 1 }, { type: 'gift_received' }))
    },
  })

  control.add({
    area: 'Money',
    label: 'Fill the history',
    // Takes the place of what was there. 5000 try a long list.
    fields: () => ({ transactions: 45 }),
    runFor(user, { transactions }) {
      const other = db.people.get(idOf(user._id === idOf('can') ? 'ayse' : 'can')) ?? user
      db.transactions.set(user._id, sampleTransactions(transactions, clock.now(), side(user), side(other)))
    },
  })

  control.add({
    area: 'Money',
    label: 'One game of each kind',
    runFor({ _id }) {
      db.playedGames.set(_id, [...sampleGames(clock.now()), ...(db.playedGames.get(_id) ?? [])])
    },
  })
}
