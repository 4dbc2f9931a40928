/*
 * Serves the Party Star board and pays its winners. The route and the payout both rank with
 * partyStars, so what people see for a period is what gets rewarded when ends.ts reports its end.
 */
import type { Area } from '../core/service'
import { notify } from '../notifications/notify'
import { isSettled, onPeriodEnd } from './ends'
import { partyStarRows, partyStars, partyTiers, starPeriod } from './partyStar'
import type { Place } from './places'
import { givePrize, tierAt } from './prizes'

const texts = {
  en: ['You are a Party Star! 🏆', 'Place {rank} has brought you {coins} coins.'],
  tr: ['Parti Yıldızı oldun! 🏆', '{rank}. sıra sana {coins} coin kazandırdı.'],
} as const

/** Whose parties got the most gifts, and from whom. */
export const area: Area = (service) => {
  const { clock, db, route } = service

  route('GET /party-square/star', ({ params }) => {
    const { kind, period } = starPeriod(params.type, clock.now())
    const [startsAt, endsAt] = [period.startsAt, period.endsAt].map((time) => new Date(time).toISOString())
    // Stays false for a running period: it is marked when the clock reaches its end.
    const settled = isSettled(service, kind, period)
    return { period: { startsAt, endsAt }, settled, rewards: partyTiers[kind], items: partyStarRows(db, period) }
  })

  function reward({ key: userId }: Place, rank: number, coins: number, vip: { vipLevel?: number; vipDays?: number }) {
    // The empty list means that this prize brings nothing to wear, just coins and VIP days.
    givePrize(service, userId, { coins, ...vip }, [], ['Party Star', `TOP ${rank}`])
    const [title, message] = texts[db.languages.get(userId) ?? 'en']
    notify(service, userId, {
      type: 'party_star_reward',
      title,
      message: message.replace('{rank}', String(rank)).replace('{coins}', String(coins)),
      actionData: { action: 'open_party_star' },
    })
  }

  onPeriodEnd(service, ({ kind, period }) => {
    for (const [i, host] of partyStars(db, period).entries()) {
      const tier = tierAt(partyTiers[kind], i + 1)
      // Places come in order and the tiers have no gaps, so the first place without a tier ends
      // the payout. With tiers up to 10, place 11 stops it.
      if (!tier) return
      const { hostCoins = 0, fanCoins = 0, vipLevel, vipDays } = tier
      reward(host, i + 1, hostCoins, { vipLevel, vipDays })
      // The fan is paid by the host's rank. Second of a month: 50,000 coins for the host, 12,000
      // for the fan, and VIP 4 for 30 days for both. Whoever is top fan of two hosts is paid
      // twice.
      if (host.fan) reward(host.fan, i + 1, fanCoins, { vipLevel, vipDays })
    }
  })
}
