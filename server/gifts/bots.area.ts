import type { SessionUser } from '@protocol/auth'
import type { Area } from '../core/service'
import { anyOf } from '../rooms/guests'
import type { Room } from '../rooms/rooms'
import { type SampleGift, sampleGifts } from './catalogue'
import { combo } from './combo'
import { type Giving, giveGift } from './giveGift'

const all = [...sampleGifts.values()].filter((gift) => !gift.cpLevelRequired && !gift.guardLevelRequired)
const small = all.filter(({ coinPrice, animationUrl }) => coinPrice <= 100 && !animationUrl)
const grand = all.filter(({ animationUrl }) => animationUrl)
/** Those that fill no screen come some ten times as often. */
const COMBO = 0.12

/** Simulated people are generous, above all to those on a seat. */
export const area: Area = (service) => {
  const { bots, db, push } = service

  function give(gifts: readonly SampleGift[], how: (room: Room, from: SessionUser, giving: Giving) => void): void {
    for (const room of db.rooms.values()) {
      if (push.inRoom(room._id).length === 0) continue
      const from = db.people.get(anyOf([...room.people].filter((id) => db.crowd.has(id))) ?? '')
      const to = db.people.get(anyOf(room.seats.flatMap(({ userId }) => userId ?? [])) ?? '')
      const gift = anyOf(gifts)
      if (from && to && from !== to && gift) how(room, from, { to: [to], gift })
    }
  }

  bots.add(
    () => 4000 + Math.random() * 8000,
    () =>
      give(small, (room, from, giving) => {
        if (Math.random() < COMBO) combo(service, room, from, giving, 10)
        else giveGift(service, room, from, giving)
      }),
  )
  bots.add(
    () => 40_000 + Math.random() * 40_000,
    () => give(grand, (room, from, giving) => giveGift(service, room, from, giving)),
  )
}
