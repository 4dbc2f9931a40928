/*
 * Sums up one calendar month in UTC for one person: what their gifts brought, what they converted,
 * and their totals of all time. Gifts and conversions come from the diamond book and are cut to
 * the month here, while level and lifetime totals are taken as they stand, whichever month is
 * asked for.
 */
import type { Payslip } from '@protocol/creator'
import type { Service } from '../core/service'
import { isIn, timeOf, utcMonth } from '../core/utcPeriods'
import { giftById } from '../mall/sampleGifts'
import { conversionsOf, giftsTo, lifetimeOf, sumOf } from '../wallet/diamondBook'
import { diamondWorth } from '../wallet/diamondWorth'

/** A month of somebody's income. Of earlier ones in which nothing came, there is none. */
export function payslipFor({ clock, db }: Service, userId: string, month?: string): Payslip {
  const now = clock.now()
  const period = utcMonth(month ? timeOf(month) : now)
  // Gifts that brought no diamonds are left out, so they neither appear in the list nor keep an
  // earlier month from being empty.
  const gifts = giftsTo(db, userId).filter(({ at, diamonds }) => diamonds && isIn(period, at))
  const conversions = conversionsOf(db, userId).filter(({ at }) => isIn(period, at))
  // The running month gets a whole payslip even if its sums are zero.
  if (gifts.length + conversions.length === 0 && !isIn(period, now)) return {}
  const { currentLevel } = diamondWorth(db, userId).levels
  const { converted, earned, unconverted } = lifetimeOf(db, userId)
  return {
    month: new Date(period.startsAt).toISOString().slice(0, 7),
    currentLevel,
    thisMonth: {
      usdConverted: Number(sumOf(conversions, ({ beans }) => beans).toFixed(6)),
      diamondsReceivedFromGifts: sumOf(gifts, ({ diamonds }) => diamonds),
      diamondsConverted: sumOf(conversions, ({ diamonds }) => diamonds),
    },
    lifetimeStats: {
      totalDiamondsEarned: earned,
      totalDiamondsConverted: converted,
      unconvertedDiamonds: unconverted,
    },
    giftTransactions: gifts.toReversed().map(({ at, diamonds, giftId }) => ({
      giftName: giftById(giftId)?.name,
      diamonds,
      date: new Date(at).toISOString(),
    })),
  }
}
