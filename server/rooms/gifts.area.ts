/*
 * Gives sample gifts through control actions, and lets simulated people give some in rooms with
 * live connections. Names of gifts and people are looked up first, so an unknown one is refused
 * before anything is given. Each way but the repeat ends in giveGift, which stores its event in
 * the lastGifts map seeded here; the repeat sends that stored event once more.
 */
import type { SessionUser } from '@protocol/auth'
import type { GivenGift } from '@protocol/gifts'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { giveGift, sampleGifts } from './gifts'
import { anyOf } from './guests'
import { namedRooms } from './namedRooms'
import type { Room } from './rooms'
import { tellRoom } from './tellRoom'

const BURST = 25

/** Gifts as the rooms see them. */
export const area: Area = (service) => {
  const { bots, control, db, push, seed } = service
  const { find, names } = namedRooms(db)
  seed('lastGifts', () => new Map())

  const giftCalled = (name: string): GivenGift => sampleGifts.get(name) ?? refuse('NO_GIFT', `No gift "${name}".`)
  /** "can" or "can ayse emre". */
  const peopleCalled = (text: string): SessionUser[] =>
    text
      .split(/[\s,]+/)
      .filter(Boolean)
      .map((name) => db.people.get(idOf(name)) ?? refuse('NO_PERSON', `There is nobody called "${name}".`))

  control.add({
    area: 'Gifts',
    label: 'Give a gift',
    fields: () => ({ room: names(), gift: [...sampleGifts.keys()], quantity: 1, to: 'can' }),
    runFor: (user, { room, gift, quantity, to }) =>
      giveGift(service, find(room), user, { to: peopleCalled(to), gift: giftCalled(gift), quantity }),
  })
  control.add({
    area: 'Gifts',
    label: 'Last gift event again',
    runFor({ _id }) {
      // The stored event goes out unchanged: nothing is counted and no chat line is said, so the
      // room total stays as it was.
      const { room, event } = db.lastGifts.get(_id) ?? refuse('NO_GIFT', 'They have given nothing yet.')
      tellRoom(service, room, 'gift_sent_room', event)
    },
  })
  control.add({
    area: 'Gifts',
    label: `${BURST} gifts at once`,
    fields: () => ({ room: names(), gift: [...sampleGifts.keys()], to: 'can' }),
    runFor(user, { room, gift, to }) {
      for (let i = 0; i < BURST; i++) {
        // Without a quantity each call counts as 1: for a Rose to one person, 25 calls count 10
        // coins each, 250 in all, and send 25 events.
        giveGift(service, find(room), user, { to: peopleCalled(to), gift: giftCalled(gift) })
      }
    },
  })
  control.add({
    area: 'Gifts',
    label: 'Gift told to all rooms',
    fields: () => ({ room: names(), gift: [...sampleGifts.keys()].toReversed(), to: 'can' }),
    // The flag is set on a copy, so the shared sample does not keep it for later givers.
    runFor: (user, { room, gift, to }) =>
      giveGift(service, find(room), user, { to: peopleCalled(to), gift: { ...giftCalled(gift), worldNotice: true } }),
  })

  /** Mostly small ones, to somebody on a seat. */
  function giveSomething(room: Room): void {
    const from = db.people.get(anyOf([...room.people].filter((id) => db.crowd.has(id))) ?? '')
    // An empty seat turns into an empty list, which flatMap drops, so the draw is among taken
    // seats.
    const to = db.people.get(anyOf(room.seats.flatMap(({ userId }) => userId ?? [])) ?? '')
    // Nine times in ten the draw is between the first two, Rose and Coffee. Otherwise the end is
    // undefined, and slice keeps all four.
    const gift = anyOf([...sampleGifts.values()].slice(0, Math.random() < 0.9 ? 2 : undefined))
    if (from && to && from !== to && gift) giveGift(service, room, from, { to: [to], gift })
  }
  // The delay lies between 4 and just under 12 seconds. Rooms without a connection are skipped, so
  // their totals and chats do not grow unseen.
  bots.add(
    () => 4000 + Math.random() * 8000,
    () => {
      for (const room of db.rooms.values()) if (push.inRoom(room._id).length > 0) giveSomething(room)
    },
  )
}
