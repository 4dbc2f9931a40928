import type { Area } from '../core/service'
import { anyGiving, smallGifts } from '../gifts/crowdGifts'
import { giveGift } from '../gifts/giveGift'
import { anyOf } from '../room/guests'

const HANDFULS = [1, 7, 17, 77]

/** Also where nobody looks on, simulated people give: the boards move all the time. */
export const area: Area = (service) => {
  const { bots, db, push } = service
  bots.add(
    () => 3000 + Math.random() * 5000,
    () => {
      const room = anyOf([...db.rooms.values()].filter(({ _id }) => push.inRoom(_id).length === 0))
      const gift = room && anyGiving(service, room, smallGifts)
      if (gift) giveGift(service, room, gift.from, { ...gift.giving, quantity: anyOf(HANDFULS) })
    },
  )
}
