/*
 * Every second or two, looks for rooms with a running battle or scoreboard and somebody connected.
 * There it seats simulated people until there are enough rivals, then has one of them give a small
 * gift, so that scores keep moving.
 */
import type { Area } from '../core/service'
import { anyOf, anyStanding, changeSeats } from '../room/guests'
import { isWelcome } from '../room/order'
import { bringIn } from '../room/places'
import type { Room } from '../room/rooms'
import { anyGiving, smallGifts } from './crowdGifts'
import { giveGift } from './giveGift'

/** So many simulated people sit down wherever somebody plays. */
const RIVALS = 5

/** Simulated people make a close race of every battle and round, also for somebody who is alone. */
export const area: Area = (service) => {
  const { bots, db, push } = service

  const isOn = ({ _id }: Room) => Boolean(db.battles.get(_id)?.fight ?? db.scoreboards.get(_id)?.isRunning)

  function joinIn(room: Room): void {
    const seated = room.seats.filter(({ userId }) => userId && db.crowd.has(userId))
    // Half the seats at most: 8 seats get up to 4 rivals, 10 or more get 5. Rooms with a password
    // get none.
    if (seated.length >= Math.min(RIVALS, room.maxSeats / 2) || room.password !== undefined) return
    if (!anyStanding(service, room)) {
      // Whoever hosts a room is not taken away from it. A guest is brought in only when no
      // simulated one is standing here already.
      const hosts = new Set([...db.rooms.values()].map(({ host }) => host._id))
      const guest = anyOf([...db.crowd.keys()].filter((id) => !hosts.has(id) && isWelcome(service, room, id)))
      if (guest) bringIn(service, room, guest)
    }
    changeSeats(service, room)
  }

  bots.add(
    () => 1000 + Math.random() * 1000,
    () => {
      for (const room of db.rooms.values()) {
        if (!isOn(room) || push.inRoom(room._id).length === 0) continue
        joinIn(room)
        const gift = anyGiving(service, room, smallGifts)
        if (gift) giveGift(service, room, gift.from, gift.giving)
      }
    },
  )
}
