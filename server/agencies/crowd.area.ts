/*
 * Keeps two agencies earning: a bot now and then picks a broadcaster of theirs who belongs to the
 * crowd, brings them into a room, seats them if it can and has somebody give them a gift. A round
 * ends quietly when no broadcaster or no room is found.
 */
import type { Area } from '../core/service'
import { anyGiving, smallGifts } from '../gifts/crowdGifts'
import { giveGift } from '../gifts/giveGift'
import { idOf } from '../people/samplePeople'
import { anyOf } from '../room/guests'
import { isWelcome } from '../room/order'
import { bringIn } from '../room/places'
import { isListed, type Room } from '../room/rooms'
import { seatPerson } from '../room/seats/seating'

const agencies = [idOf('Yıldız Ajansı'), idOf('Ay Ajansı')]

/** Broadcasters of both agencies sit in rooms and are given something, so that commissions come in. */
export const area: Area = (service) => {
  const { bots, db } = service

  // Seats count from 1 here. findIndex gives -1 for none, which becomes 0, so 0 means that no seat
  // is free.
  const freeSeatIn = ({ seats }: Room): number =>
    seats.findIndex(({ isLocked, keptFor, userId }) => !userId && !isLocked && !keptFor) + 1

  /** Where they are, or else in some open room. */
  function roomFor(userId: string): Room | undefined {
    const rooms = [...db.rooms.values()].filter((room) => isListed(room) && room.password === undefined)
    const present = rooms.find(({ people }) => people.has(userId))
    // The room they are in wins even if its seats are taken, hence the second look for a free seat
    // in broadcast.
    return present ?? anyOf(rooms.filter((room) => freeSeatIn(room) > 0 && isWelcome(service, room, userId)))
  }

  function broadcast(): void {
    const members = [...(db.agencies.get(anyOf(agencies) ?? '')?.broadcasters.keys() ?? [])]
    const userId = anyOf(members.filter((id) => db.crowd.has(id)))
    const room = userId && roomFor(userId)
    if (!room) return
    bringIn(service, room, userId)
    const isSeated = room.seats.some((seat) => seat.userId === userId)
    if (!isSeated && freeSeatIn(room) > 0) seatPerson(service, room, userId, freeSeatIn(room))
    const to = db.people.get(userId)
    const gift = anyGiving(service, room, smallGifts)
    // A giver who turns out to be the broadcaster is passed over.
    if (gift && to && gift.from !== to) giveGift(service, room, gift.from, { ...gift.giving, to: [to], quantity: 99 })
  }

  bots.add(() => 10_000 + Math.random() * 20_000, broadcast)
}
