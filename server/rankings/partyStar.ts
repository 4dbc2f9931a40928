/*
 * Ranks hosts by the coins they got in their own rooms during their parties, and finds the top fan
 * of each. partyStars does the counting on the shared gift book; partyStarRows dresses its result
 * for the app, and the payout takes it as it is. starPeriod turns the app's word for a period into
 * its bounds and the kind that picks the tiers.
 */
import type { PartyStarBoard, PartyStarPeriod, PartyStarPerson, PartyStarRow } from '@protocol/parties'
import type { Db } from '../core/db'
import { type Period, type PeriodKind, periodBefore, periodOf } from '../core/periods'
import type { GivenGift } from '../wallet/givenGifts'
import { giftsIn, type Place, placesBy } from './places'
import { shownAs } from './shownAs'

const LONGEST = 100

type Tier = NonNullable<PartyStarBoard['rewards']>[number]

/**
 * `from` and `to` both belong to the tier. Keep the ranks in order and without gaps from 1 on: the
 * payout stops at the first rank that has no tier.
 */
export const partyTiers: Record<'week' | 'month', Tier[]> = {
  week: [
    { from: 1, to: 1, hostCoins: 20_000, fanCoins: 5000, vipLevel: 4, vipDays: 7 },
    { from: 2, to: 2, hostCoins: 10_000, fanCoins: 2500, vipLevel: 3, vipDays: 7 },
    { from: 3, to: 3, hostCoins: 5000, fanCoins: 1000 },
    { from: 4, to: 10, hostCoins: 1000, fanCoins: 250 },
  ],
  month: [
    { from: 1, to: 1, hostCoins: 100_000, fanCoins: 25_000, vipLevel: 5, vipDays: 30 },
    { from: 2, to: 2, hostCoins: 50_000, fanCoins: 12_000, vipLevel: 4, vipDays: 30 },
    { from: 3, to: 3, hostCoins: 25_000, fanCoins: 6000, vipLevel: 3, vipDays: 30 },
    { from: 4, to: 10, hostCoins: 5000, fanCoins: 1000 },
  ],
}

const periods: Record<PartyStarPeriod, [kind: 'week' | 'month', find: (kind: PeriodKind, now: number) => Period]> = {
  thisWeek: ['week', periodOf],
  lastWeek: ['week', periodBefore],
  thisMonth: ['month', periodOf],
  lastMonth: ['month', periodBefore],
}

export function starPeriod(type: string, now: number) {
  // An unknown or missing type falls back to this week.
  const [kind, find] = periods[type as PartyStarPeriod] ?? periods.thisWeek
  return { kind, period: find(kind, now) }
}

export type Star = Place & { fan?: Place }

/** Hosts by what they got while their parties ran, each with whoever gave them most of it. */
export function partyStars(db: Db, period: Period): Star[] {
  // Parties in other states, such as those not begun yet, don't count even when a gift falls into
  // their hours.
  const held = [...db.parties.values()].filter(({ status }) => status === 'live' || status === 'ended')
  // Room, receiver and time must all fit one and the same party, and its first and last moment
  // both count. A gift to a guest at the party brings its host nothing.
  const isForParty = ({ from, to, at, roomId }: GivenGift) =>
    from !== to &&
    held.some((party) => party.roomId === roomId && party.hostId === to && at >= party.startAt && at <= party.endAt)
  const gifts = giftsIn(db, period).filter((gift) => gift.roomId && isForParty(gift))
  // The fan is sought among the same filtered gifts, so what somebody gave the host elsewhere
  // doesn't make them top fan.
  return placesBy(gifts, ({ to }) => to)
    .slice(0, LONGEST)
    .map((host) => ({
      ...host,
      fan: placesBy(
        gifts.filter(({ to }) => to === host.key),
        ({ from }) => from,
      )[0],
    }))
}

const personOf = (db: Db, { key, value }: Place): PartyStarPerson => ({ ...shownAs(db, key), value })

export const partyStarRows = (db: Db, period: Period): PartyStarRow[] =>
  partyStars(db, period).map((host, i) => ({
    rank: i + 1,
    presenter: personOf(db, host),
    fan: host.fan ? personOf(db, host.fan) : null,
  }))
