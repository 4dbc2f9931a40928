/*
 * Makes simulated people show what they own. A repeating job has one seated person of the crowd
 * put on another thing, and a control fills a room's seats with one person of each rank. Both
 * leave alone people outside db.crowd, and the job also those with an open connection.
 */
import type { SessionUser } from '@protocol/auth'
import type { Area } from '../../core/service'
import { owned } from '../../mall/holdings'
import { wear, worn } from '../../mall/wear'
import { anyOf, strangersTo } from '../guests'
import { namedRooms } from '../namedRooms'
import { bringIn } from '../places'
import { freeSeat, seatPerson } from '../seats/seating'
import { resizeSeats } from '../seats/seats'
import { tellRoom } from '../tellRoom'

const CHANGE_MS = 15_000

/**
 * Counts wealth in tens: level 47 gives 4, and a missing level gives 0.
 */
const wealthOf = ({ levelInfo }: SessionUser) => Math.floor((levelInfo?.wealthLevel ?? 0) / 10)

/** Five levels of VIP, and seven of wealth. */
const ranks = [
  ...[1, 2, 3, 4, 5].map(
    (level) =>
      ({ vip }: SessionUser) =>
        vip?.level === level,
  ),
  ...[2, 3, 4, 5, 6, 7, 8].map((tens) => (person: SessionUser) => !person.vip?.level && wealthOf(person) === tens),
]

/** What simulated people show of what they have. */
export const area: Area = (service) => {
  const { bots, connections, control, db } = service
  const { find, names } = namedRooms(db)

  /** Somebody on a seat puts on something else. */
  function changeClothes() {
    const seated = [...db.rooms.values()].flatMap(({ seats }) => seats.flatMap(({ userId }) => userId ?? []))
    // Not those whom somebody signs in as.
    const userId = anyOf(seated.filter((id) => db.crowd.has(id) && connections.of(id).length === 0)) ?? ''
    // Without a suitable person the ID is empty. Things already worn, and types that have no entry
    // in worn, are left out.
    const next = anyOf(owned(db, userId).filter(({ isEquipped, type }) => !isEquipped && type in worn))
    if (next) wear(service, userId, next.type, next)
  }
  // Gives a pause between 7.5 and 22.5 seconds.
  bots.add(() => CHANGE_MS * (0.5 + Math.random()), changeClothes)

  control.add({
    area: 'Mall',
    label: 'All ranks sit down',
    fields: () => ({ room: names() }),
    run({ room: name }) {
      const room = find(name)
      // Nobody who tries the app loses their seat.
      const guests = room.seats.filter(({ userId }) => userId && !db.crowd.has(userId))
      // There are 12 ranks, so with 2 guests seated 14 seats are wanted. The room only grows here,
      // and must do so before the loop below goes through its seats.
      const wanted = ranks.length + guests.length
      if (room.maxSeats < wanted) {
        const kickedUserIds = resizeSeats(room, wanted)
        tellRoom(service, room, 'voice:mic_mode_changed', { maxSeats: wanted, kickedUserIds })
      }
      const strangers = strangersTo(service, room)
      // A rank that no stranger has is skipped. Nobody comes twice, since the wealth ranks take
      // only people without a VIP level.
      const people = ranks.flatMap((isMeant) => strangers.find(isMeant) ?? [])
      for (const [place, { userId }] of room.seats.entries()) {
        if (userId && !db.crowd.has(userId)) continue
        const person = people.shift()
        // Once all have a seat, the remaining seats stay as they are.
        if (!person) return
        // The simulated person who sits here has to leave before the next one takes the seat.
        if (userId) freeSeat(service, room, userId)
        bringIn(service, room, person._id)
        seatPerson(service, room, person._id, place + 1, true)
      }
    },
  })
}
