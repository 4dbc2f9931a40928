/*
 * Sorts the gifts that simulated people may give and picks giver, receiver and gift at random for
 * a room.
 */
import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { type SampleGift, sampleGifts } from '../mall/sampleGifts'
import { anyOf } from '../room/guests'
import type { Room } from '../room/rooms'
import type { Giving } from './giveGift'

/**
 * Gifts that ask for a level are left out, as no level is checked here.
 */
const all = [...sampleGifts.values()].filter((gift) => !gift.cpLevelRequired && !gift.guardLevelRequired)
/**
 * A gift above 100 coins without an animation is in neither list.
 */
export const smallGifts = all.filter(({ coinPrice, animationUrl }) => coinPrice <= 100 && !animationUrl)
export const grandGifts = all.filter(({ animationUrl }) => animationUrl)

/** What a simulated person may give to somebody on a seat, where there are both. */
export function anyGiving(
  { db }: Service,
  room: Room,
  gifts: readonly SampleGift[],
): { from: SessionUser; giving: Giving } | undefined {
  const from = db.people.get(anyOf([...room.people].filter((id) => db.crowd.has(id))) ?? '')
  // Givers are taken out, so nobody gives to themselves. If giver, receiver or gift is missing,
  // the result is undefined.
  const others = room.seats.flatMap(({ userId }) => (userId && userId !== from?._id ? userId : []))
  const to = db.people.get(anyOf(others) ?? '')
  const gift = anyOf(gifts)
  if (from && to && gift) return { from, giving: { to: [to], gift, isPaid: true } }
}
