import { agencyPayouts, beansOfAssistants, historyOfAssistants } from '../agencies/sampleLedgers'
import type { Area } from '../core/service'
import { careerHistory } from '../creators/careerHistory'
import { idOf } from '../people/samplePeople'

/** Balances and their history. */
export const area: Area = ({ clock, seed }) => {
  const deniz = idOf('deniz')
  seed('beans', (known) => new Map([[deniz, 12.345], ...beansOfAssistants(known)]))
  seed('transactions', (known) => new Map([[deniz, careerHistory(known)], ...historyOfAssistants(known)]))
  seed('conversions', ({ career }) => new Map([[deniz, career.conversions]]))
  seed('payouts', (known) => {
    const payouts = [...known.career.payouts, ...agencyPayouts(known, clock.now())]
    return new Map(payouts.map((payout) => [payout._id, payout]))
  })
  // Emre has long reached the top.
  seed('earlierDiamonds', () => new Map([[idOf('emre'), 12_400_000]]))
}
