/*
 * Answers what broadcasters ask about their income and work: dashboard, live records, wallet,
 * withdrawals, supporters and payslip. Each route calls `checkRole` first and then reads with the
 * id of the signed-in user, so nobody can ask for another person's figures. The dashboard is put
 * together here from the wallet, agency and stay data, while the other routes mostly pass their
 * parameters on. Days and months are UTC periods.
 */
import type { SessionUser } from '@protocol/auth'
import type { BroadcasterDashboard, WithdrawalRequest } from '@protocol/creator'
import { beansFor } from '@protocol/rules/beans'
import { contractFor } from '../agencies/moves'
import { numberedPage } from '../core/pages'
import type { Period } from '../core/periods'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isIn, timeOf, utcDay, utcMonth } from '../core/utcPeriods'
import { agencyOf } from '../people/agencies'
import { giftsTo, lifetimeOf, sumOf } from '../wallet/diamondBook'
import { diamondWorth, isBroadcaster, walletOf } from '../wallet/diamondWorth'
import { type Payout, payoutsOf } from '../wallet/payouts'
import { liveIn, liveRecords } from './liveRecords'
import { payslipFor } from './payslip'
import { supportersOf } from './supporters'

/**
 * Ends the call by throwing, so a route needs no branch of its own, but it must call this before
 * it reads anything.
 */
function checkRole(user: SessionUser): void {
  if (!isBroadcaster(user)) refuse('NOT_BROADCASTER', 'This is for broadcasters.', 403)
}

/** What broadcasters see of their work. */
export const area: Area = (service) => {
  const { clock, db, route } = service

  // Sums the gifts whose time lies in the period; its end is excluded, so a gift at exactly
  // midnight UTC counts for the new day. The rate is the one `diamondWorth` gives now, not one
  // stored with each gift.
  function earnedIn(userId: string, period: Period) {
    const diamonds = sumOf(giftsTo(db, userId), (gift) => (isIn(period, gift.at) ? gift.diamonds : 0))
    return { diamonds, usd: beansFor(diamonds, diamondWorth(db, userId).rate) }
  }

  function dashboardFor(user: SessionUser): BroadcasterDashboard {
    const { _id } = user
    // One reading of the clock serves the whole dashboard. With separate readings around midnight,
    // today and this month could belong to different periods.
    const now = clock.now()
    const { currentLevel, nextLevel } = diamondWorth(db, _id).levels
    const agency = agencyOf(db, _id)
    // `totals` is null in a month without stays or gifts, hence the zeros further down.
    const { sessions, totals } = liveIn(service, _id, utcMonth(now))
    return {
      level: {
        current: currentLevel,
        nextLevel: nextLevel ?? null,
        diamondsToNextLevel: nextLevel?.diamondsToNextLevel,
        unconvertedDiamonds: lifetimeOf(db, _id).unconverted,
      },
      agencySummary: agency ? { agencyName: agency.name } : null,
      earnings: { today: earnedIn(_id, utcDay(now)), thisMonth: earnedIn(_id, utcMonth(now)) },
      wallet: walletOf(service, user),
      liveOverview: {
        totalSessions: sessions.length,
        liveDurationMinutes: totals?.totalActiveDurationMinutes ?? 0,
        liveDays: totals?.totalValidDays ?? 0,
      },
      contract: contractFor(db, _id, now),
    }
  }

  // The dealer is looked up when the record is made, so it shows their present username, or none
  // if they are no longer among `people`.
  const payoutRecord = ({ _id, at, beans, dealerId, reason, status }: Payout): WithdrawalRequest => ({
    ...{ _id, status, amount: beans, method: 'coindealer_transfer', rejectionReason: reason },
    coindealerInfo: { coindealerUsername: db.people.get(dealerId)?.username },
    createdAt: new Date(at).toISOString(),
  })

  route('GET /broadcaster/dashboard', ({ user }) => {
    checkRole(user)
    return dashboardFor(user)
  })
  route('GET /broadcaster/live-records', ({ user, params: { month, date } }) => {
    checkRole(user)
    return liveRecords(service, user._id, month, date)
  })
  route('GET /broadcaster/wallet', ({ user }) => {
    checkRole(user)
    return walletOf(service, user)
  })
  route('GET /broadcaster/withdrawals', ({ user, params }) => {
    checkRole(user)
    // The page is cut first, so only its own rows are turned into records.
    return { requests: numberedPage(payoutsOf(db, user._id), params).rows.map(payoutRecord) }
  })
  route('GET /broadcaster/supporters', ({ user, params }) => {
    checkRole(user)
    // Without a month there is no period to limit the supporters. "2026-12" becomes the whole of
    // December in UTC, and text that is no date is refused by `timeOf`.
    const period = params.month ? utcMonth(timeOf(params.month)) : undefined
    return supportersOf(db, user._id, period, params)
  })
  route('GET /broadcaster/payslip', ({ user, params: { month } }) => {
    checkRole(user)
    return payslipFor(service, user._id, month)
  })
}
