/*
 * Keeps one dealer's business moving with two bots. One views a random active offer and sometimes
 * clicks it. The other has his simulated seller send coins to a random person of the crowd.
 */
import { unlessRefused } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { anyOf } from '../room/guests'
import { offersOf } from './offers'
import { sellCoins } from './sellCoins'
import { simulatedSeller } from './sellers'

/** Simulated people look at Burak's packages, and one of them sells for him. */
export const area: Area = (service) => {
  const { bots, db } = service
  const burak = idOf('burak')

  bots.add(
    () => 5000 + Math.random() * 10_000,
    () => {
      const offer = anyOf(offersOf(db, burak).filter(({ isActive }) => isActive))
      if (!offer) return
      offer.views++
      if (Math.random() < 0.3) offer.clicks++
    },
  )
  bots.add(
    () => 30_000 + Math.random() * 60_000,
    () => {
      const seller = simulatedSeller(db, burak)
      const recipientId = anyOf([...db.crowd.keys()])
      // In hundreds up to 2,000: a random 0.33 gives 6.6, rounded up to 7, so 700 coins.
      const coins = 100 * Math.ceil(Math.random() * 20)
      // He may have run out of coins.
      if (seller && recipientId) unlessRefused(() => sellCoins(service, seller, { recipientId, coins }))
    },
  )
}
