/*
 * At the end of each UTC day, adds up what every ledger took in and sends one notification to its
 * holder, or to the owner if the ledger is an agency's. Nothing is sent for a sum of 0.
 */
import type { Area } from '../core/service'
import { utcDay } from '../core/utcPeriods'
import { notify } from '../notifications/notify'
import { agencyWords } from './agencyWords'
import { sumUp } from './ledgers'

/** Commissions come in quietly. Once a day people hear what they were together. */
export const area: Area = (service) => {
  const { clock, db } = service

  function tellOf(day: number): void {
    for (const [id, { days }] of db.ledgers) {
      const { beans } = sumUp([...days.values()].flatMap((sums) => sums.get(day) ?? []))
      if (beans === 0) continue
      const ownerId = db.agencies.get(id)?.ownerId
      // Rounds to four places and drops trailing zeros: 12.50004 becomes 12.5.
      const values = { beans: String(Number(beans.toFixed(4))) }
      const words = agencyWords(db, ownerId ?? id, ownerId ? 'agencyIncome' : 'assistantIncome', values)
      notify(service, ownerId ?? id, { type: 'commission_earned', ...words })
    }
  }

  function waitForEvening(): void {
    // `startsAt` is kept from before the wait, because by the time the callback runs the clock is
    // in the next day.
    const { endsAt, startsAt } = utcDay(clock.now())
    clock.at(endsAt, () => {
      tellOf(startsAt)
      waitForEvening()
    })
  }
  waitForEvening()
}
