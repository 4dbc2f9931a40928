import type { StoreItem } from '@protocol/mall'
import type { Service } from '../core/service'
import { grant } from '../mall/grant'
import { addReward, vipReward } from '../mall/rewards'
import { move } from '../wallet/move'
import { settle } from '../wallet/settle'

export type Prize = {
  coins?: number
  /** Broadcasters get them as they are, others in coins. */
  usd?: number
  vipLevel?: number
  vipDays?: number
  itemDays?: number
}

/** What stands on a list of prizes for this place. */
export const tierAt = <Tier extends { from: number; to: number }>(tiers: readonly Tier[], rank: number) =>
  tiers.find(({ from, to }) => rank >= from && rank <= to)

/** `what`: how the history calls it. */
export function givePrize(
  service: Service,
  userId: string,
  { coins = 0, usd = 0, vipLevel = 0, vipDays = 0, itemDays = 0 }: Prize,
  items: StoreItem[],
  [type, notes]: [type: string, notes: string],
): void {
  const { db } = service
  const { coinToUSD = 0.00012 } = db.settings.exchange ?? {}
  const isBroadcaster = db.people.get(userId)?.businessRoles?.includes('broadcaster') ?? false
  const sum = coins + (isBroadcaster ? 0 : Math.round(usd / coinToUSD))
  if (sum > 0) settle(service, userId, sum, type, notes)
  if (isBroadcaster && usd > 0) move(service, userId, { beans: usd }, { type, notes, from: null })
  // Some have a higher level already: they use it later, or give it away.
  if (vipLevel > 0 && vipDays > 0) addReward(db, userId, vipReward(vipLevel, 1, vipDays))
  if (itemDays > 0) for (const item of items) grant(service, userId, item, itemDays)
}
