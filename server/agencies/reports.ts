/*
 * Turns ledgers, purses and conversions into the figures that owners and assistants see. Ledgers
 * are kept under the id of whoever earns, an agency or an assistant, so commissionsOf and totalIn
 * serve both dashboards with a different id. The dashboards show sums over all time, while
 * incomeByBroadcaster and reportOn cut the ledger at the start of a range. Nothing here writes to
 * the database.
 */
import type {
  AssistantDashboard,
  BroadcasterIncome,
  BroadcasterReport,
  Commission,
  OwnerDashboard,
} from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Agency } from '../people/agencies'
import { presenceOf } from '../room/presence'
import { conversionsOf, sumOf } from '../wallet/diamondBook'
import { walletOf } from '../wallet/diamondWorth'
import { type Earning, earningsIn, incomeSince, startOf, sumUp, totalIn } from './ledgers'
import { personOf } from './members'

const RECENT = 5

/** Each is called after whoever got the gift. */
export const commissionsOf = ({ ledgers, people }: Db, ownerId: string): Commission[] =>
  earningsIn(ledgers, ownerId).map(({ _id, at, beans, broadcasterId }: Earning) => ({
    _id,
    source: people.get(broadcasterId)?.username,
    amount: beans,
    createdAt: new Date(at).toISOString(),
  }))

/** On any day, and in any amount. */
const withdrawalWindow = { canWithdrawToday: true, minWithdrawalUSD: 0 }

/**
 * A missing logo is sent as null, since JSON would drop an undefined field altogether.
 */
const cardOf = ({ _id: id, code: agencyCode, logo, name }: Agency) => ({ id, name, agencyCode, logo: logo ?? null })

export function ownerDashboard(service: Service, user: SessionUser, agency: Agency): OwnerDashboard {
  const { db } = service
  // What was ever earned. The agency's wallet below is read from agencyBeans instead, so the two
  // differ once something was paid out.
  const { beans, gifts } = totalIn(db.ledgers, agency._id)
  return {
    agency: cardOf(agency),
    agencyWallet: { usdWithdrawable: db.agencyBeans.get(agency._id) ?? 0 },
    userWallet: walletOf(service, user),
    withdrawalWindow,
    stats: {
      totalBroadcasters: agency.broadcasters.size,
      totalAssistants: agency.assistants.size,
      totalCommissionEarned: beans,
      totalCommissionTransactions: gifts,
    },
    recentCommissions: commissionsOf(db, agency._id).slice(0, RECENT),
  }
}

export function assistantDashboard(service: Service, user: SessionUser, agency: Agency): AssistantDashboard {
  const { db } = service
  // Without an entry for this user the share stays undefined and the founding of the agency stands
  // in for the day they joined.
  const { commissionShare, joinedAt = agency.createdAt } = agency.assistants.get(user._id) ?? {}
  const { beans, gifts } = totalIn(db.ledgers, user._id)
  // Counts only recruits who are still in the agency. The total earned above is not narrowed to
  // them.
  const recruits = [...agency.broadcasters.values()].filter(({ invitedBy }) => invitedBy === user._id)
  return {
    agency: cardOf(agency),
    wallet: walletOf(service, user),
    withdrawalWindow,
    myRole: { commissionShare, joinedAt: new Date(joinedAt).toISOString() },
    stats: {
      myRecruitedBroadcasters: recruits.length,
      totalAgencyBroadcasters: agency.broadcasters.size,
      totalAgencyAssistants: agency.assistants.size,
      myTotalCommissionEarned: beans,
      myTotalCommissionTransactions: gifts,
    },
    recentCommissions: commissionsOf(db, user._id).slice(0, RECENT),
  }
}

/** Who brought in what, the most first. Also those who have left since. */
export function incomeByBroadcaster({ clock, db }: Service, { _id }: Agency, range: string) {
  // Pairs of a broadcaster's id and their sums since the start of the range. The total is taken
  // over all of them, so it equals the sum of the rows below.
  const income = incomeSince(db.ledgers, _id, startOf(range, clock.now()))
  const { beans: total, diamonds, gifts } = sumUp(income.map(([, sums]) => sums))
  const broadcasters = income
    .sort(([, one], [, other]) => other.beans - one.beans)
    .map(([broadcasterId, sums]): BroadcasterIncome => {
      // Takes _id out of the person, as the row carries the same person under broadcasterId.
      const { _id, ...person } = personOf(db, broadcasterId)
      return { ...person, broadcasterId, gifts: sums.gifts, diamonds: sums.diamonds, total: sums.beans }
    })
  return { broadcasters, totals: { total, gifts, diamonds } }
}

/** What a member has brought and done since they joined: the time before belongs to others. */
export function reportOn(
  service: Service,
  viewer: SessionUser,
  agency: Agency,
  broadcasterId: string,
  range: string,
): BroadcasterReport {
  const { clock, db } = service
  const member = agency.broadcasters.get(broadcasterId)
  const person = db.people.get(broadcasterId)
  // Both are needed: the entry for the day they joined, the person for their presence.
  if (!member || !person) return refuse('MEMBER_LEFT', 'They are no longer in your agency.', 404)
  const start = startOf(range, clock.now())
  // Copied into an array before sorting, so the ledger's own map keeps its order. Oldest day
  // first, as the daily list needs it; no ledger or no gifts gives an empty list.
  const days = [...(db.ledgers.get(agency._id)?.days.get(broadcasterId) ?? [])].sort(([one], [other]) => one - other)
  const { beans, biggest, diamonds, gifts } = sumUp(days.filter(([day]) => day >= start).map(([, income]) => income))
  // Conversions belong to the person and not to the agency, so the range alone isn't enough. With
  // a range from the 10th and joining on the 12th, one made on the 11th is left out. The days
  // above come from this agency's own ledger.
  const conversions = conversionsOf(db, broadcasterId).filter(({ at }) => at >= Math.max(start, member.joinedAt))
  // The sum of conversions is rounded to six decimals against floating-point noise: 0.1 + 0.2
  // becomes 0.3. The daily list has entries only for days that are in the ledger; days without
  // gifts are not filled in with zeros.
  return {
    broadcaster: { ...personOf(db, broadcasterId), ...presenceOf(service, person, viewer) },
    membership: {
      joinedAgencyAt: new Date(member.joinedAt).toISOString(),
      invitedByUsername: db.people.get(member.invitedBy ?? '')?.username ?? null,
    },
    gifts: { count: gifts, diamonds, biggest },
    commissionToAgency: { usd: beans },
    conversions: { times: conversions.length, usd: Number(sumOf(conversions, (each) => each.beans).toFixed(6)) },
    // Whatever the range is.
    daily: days
      .filter(([day]) => day >= startOf('30d', clock.now()))
      .map(([day, sums]) => ({
        date: new Date(day).toISOString().slice(0, 10),
        gifts: sums.gifts,
        diamonds: sums.diamonds,
      })),
  }
}
