/*
 * Seeds the stores whose sample content draws on several areas at once, from balances and
 * transactions to gifts and notifications. Each store gets a function instead of a value, and the
 * career and the agency past found in `known` feed several of them, so that payouts, conversions
 * and gifts tell the same story.
 */
import { beansOfAssistants, historyOfAssistants } from '../agencies/sampleAgencyPast'
import type { Area } from '../core/service'
import { careerHistory } from '../creator/careerHistory'
import { historyOfBurak } from '../dealer/historyOfBurak'
import { idOf } from '../people/samplePeople'
import { formerGifts } from './formerGifts'
import { sampleHolds } from './sampleHolds'
import { sampleNotifications } from './sampleNotifications'

/** What sample people have behind them, as several areas tell it together. */
export const area: Area = ({ clock, seed }) => {
  const deniz = idOf('deniz')
  // In a Map the last pair with a key wins, so an assistant who shared an id with the two before
  // would replace their balance.
  seed('beans', (known) => new Map([[deniz, 12.345], [idOf('burak'), 8], ...beansOfAssistants(known)]))
  seed(
    'transactions',
    (known) =>
      new Map([[deniz, careerHistory(known)], [idOf('burak'), historyOfBurak(known)], ...historyOfAssistants(known)]),
  )
  seed('conversions', ({ career }) => new Map([[deniz, career.conversions]]))
  seed('payouts', (known) => {
    const payouts = [...known.career.payouts, ...known.agencyPast.payouts, ...sampleHolds(known, clock.now())]
    // Keyed by `_id`: of payouts with the same one, the last of career, agency and holds stays.
    return new Map(payouts.map((payout) => [payout._id, payout]))
  })
  seed('formerGifts', (known) => [...formerGifts(known), ...known.career.gifts])
  seed('notifications', (known) => sampleNotifications(known, clock.now()))
  seed('trustedSenders', () => new Set())
  // Emre has long reached the top.
  seed('earlierDiamonds', () => new Map([[idOf('emre'), 12_400_000]]))
}
