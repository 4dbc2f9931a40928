/*
 * Serves the weekly star contest and pays its winners. Each contest gift has its own ranking per
 * side and pool, all computed by starPlaces at the moment they are asked for. Routes show the
 * current or the last week, and the payout runs over the same rankings once a week has ended. The
 * switches in db.weeklyStar are read on each use, so the operator's changes work at once.
 */
import type { SessionUser } from '@protocol/auth'
import type { StarPool, StarSide } from '@protocol/rankings'
import { type Period, periodBefore, periodOf } from '../core/periods'
import type { Area } from '../core/service'
import { faceOf } from '../room/faceOf'
import { isSettled, onPeriodEnd } from './ends'
import { givePrize } from './prizes'
import { shownAs } from './shownAs'
import { contestGifts, itemsFor, NEW_DAYS, pools, prizeFor, sides, starPlaces, tiers } from './weeklyStar'

const LONGEST = 100

/** Who gives and gets most of the week's gifts. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('weeklyStar', () => ({ isOn: true, hasRising: true }))

  const weekOf = (which: string) => (which === 'last' ? periodBefore : periodOf)('week', clock.now())
  const poolsNow = () => pools.filter((pool) => pool === 'super' || db.weeklyStar.hasRising)

  route('GET /weekly-star/current', () => ({
    enabled: db.weeklyStar.isOn,
    serverNow: clock.now(),
    endsAt: weekOf('current').endsAt,
    gifts: contestGifts,
    lastWeek: { gifts: contestGifts, settled: isSettled(service, 'week', weekOf('last')) },
    risingEnabled: db.weeklyStar.hasRising,
    newUserDays: NEW_DAYS,
    rewards: tiers,
    rewardItems: { charm: itemsFor(db, 'charm'), rich: itemsFor(db, 'rich') },
  }))

  route('GET /weekly-star/ranking', ({ user, params: { which, gift, side, pool } }) => {
    const places = starPlaces(db, weekOf(which), gift, side as StarSide, pool as StarPool)
    // Sought in the whole list, also beyond the cut. Without a place the index is -1, which makes
    // the rank 0 and the count 0.
    const own = places.findIndex(({ key }) => key === user._id)
    return {
      items: places.slice(0, LONGEST).map(({ key, value: count }, i) => {
        const { name: nick, avatar } = faceOf(db, key)
        // The id comes from shownAs, which blanks it for whoever hides.
        return { userId: shownAs(db, key).id, nick, avatar, count, rank: i + 1 }
      }),
      me: { rank: own + 1, count: places[own]?.value ?? 0 },
    }
  })

  /** 0 without one. */
  const bestPlaceOf = ({ _id }: SessionUser) => {
    // One index for each side and gift, -1 where the person has no place. The rising pool is left
    // out.
    const places = sides.flatMap((side) =>
      contestGifts.map(({ giftId }) =>
        starPlaces(db, weekOf('current'), giftId, side, 'super').findIndex(({ key }) => key === _id),
      ),
    )
    // Places beyond the visible list count as none. Of -1, 6 and 120 just the 6 stays, which gives
    // rank 7.
    const listed = places.filter((place) => place >= 0 && place < LONGEST)
    return listed.length > 0 ? Math.min(...listed) + 1 : 0
  }
  route('GET /weekly-star/entrance', ({ user }) => ({ enabled: db.weeklyStar.isOn, rank: bestPlaceOf(user) }))

  function reward(period: Period, side: StarSide, pool: StarPool): void {
    for (const { coinPrice, giftId, name } of contestGifts) {
      for (const [i, { key, value }] of starPlaces(db, period, giftId, side, pool).entries()) {
        // The value is a number of gifts, but upgrades ask for coins: 5000 gifts at 10 coins count
        // as 50,000.
        const prize = prizeFor(tiers[side][pool], i + 1, value * coinPrice)
        // Leaves this gift's ranking; the next gift still gets its turn.
        if (!prize) break
        givePrize(service, key, prize, itemsFor(db, side), ['Weekly Star', `${name} · TOP ${i + 1}`])
      }
    }
  }
  onPeriodEnd(service, ({ kind, period }) => {
    // The week is marked as settled before this runs, so one that ends while the contest is off is
    // not paid later.
    if (kind !== 'week' || !db.weeklyStar.isOn) return
    // A newcomer can win in both pools with the same gifts.
    for (const side of sides) for (const pool of poolsNow()) reward(period, side, pool)
  })
}
