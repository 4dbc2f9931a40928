import type { GiftItem } from '@protocol/gifts'
import { giftTabs, sampleGifts } from '../mall/sampleGifts'

type Act = { gift: GiftItem; quantity: number; pause: number; isForAll?: boolean }

const EFFECT_MS = 6000
const FLIGHT_MS = 7500
const ROW_MS = 7000

/** How many fly. */
const sizes = [1, 3, 7, 17, 77, 555, 777]
/** Of a gift for 100 coins: from each on, the row in the list looks dearer. */
const tiers = [1, 10, 50, 150, 300, 500, 1000]

/** All that a gift can look like, once each, in order. */
export function giftShow(): Act[] {
  const effects = Object.values(giftTabs)
    .flat()
    .filter(({ animationUrl }) => animationUrl)
  const rose = sampleGifts.get('Rose') ?? {}
  const teddy = sampleGifts.get('Teddy') ?? {}
  return [
    ...effects.map((gift) => ({ gift, quantity: 1, pause: EFFECT_MS })),
    // The smallest of the banners; the others came with the effects.
    { gift: { ...rose, roomNotice: true }, quantity: 1, pause: EFFECT_MS },
    ...sizes.map((quantity) => ({ gift: rose, quantity, pause: FLIGHT_MS })),
    ...sizes.map((quantity) => ({ gift: rose, quantity, pause: FLIGHT_MS, isForAll: true })),
    ...tiers.map((quantity) => ({ gift: teddy, quantity, pause: ROW_MS })),
  ]
}
