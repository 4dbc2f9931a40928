/*
 * Lets simulated people give gifts on two timers of random length: small ones every 4 to 12
 * seconds, grand ones every 40 to 80. Each tick goes through all rooms and gives at most one gift
 * or combo in each.
 */
import type { SessionUser } from '@protocol/auth'
import type { Area } from '../core/service'
import type { SampleGift } from '../mall/sampleGifts'
import type { Room } from '../room/rooms'
import { combo } from './combo'
import { anyGiving, grandGifts, smallGifts } from './crowdGifts'
import { type Giving, giveGift } from './giveGift'

/** Those that fill no screen come some ten times as often. */
const COMBO = 0.12

/** Simulated people are generous, above all to those on a seat. */
export const area: Area = (service) => {
  const { bots, db, push } = service

  function give(gifts: readonly SampleGift[], how: (room: Room, from: SessionUser, giving: Giving) => void): void {
    for (const room of db.rooms.values()) {
      // Rooms where nobody is connected are passed over, as are those without a fitting giver and
      // receiver.
      const gift = push.inRoom(room._id).length > 0 && anyGiving(service, room, gifts)
      if (gift) how(room, gift.from, gift.giving)
    }
  }

  bots.add(
    () => 4000 + Math.random() * 8000,
    () =>
      give(smallGifts, (room, from, giving) => {
        // Ten taps arrive as 1, 4, 4 and 1, a second apart.
        if (Math.random() < COMBO) combo(service, room, from, giving, 10)
        else giveGift(service, room, from, giving)
      }),
  )
  bots.add(
    () => 40_000 + Math.random() * 40_000,
    () => give(grandGifts, (room, from, giving) => giveGift(service, room, from, giving)),
  )
}
