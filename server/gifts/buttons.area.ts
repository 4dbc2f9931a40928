/*
 * Gives the operator controls that send gifts in somebody's name, to try out how rooms show them.
 * Most go through the same giving as real gifts, so they count for the room and the rankings, but
 * without the paid mark they bring receivers no diamonds. Names of people and gifts are looked up
 * first, and an unknown one is refused.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse, unlessRefused } from '../core/refuse'
import type { Area } from '../core/service'
import { type SampleGift, sampleGifts } from '../mall/sampleGifts'
import { idOf } from '../people/samplePeople'
import { namedRooms } from '../room/namedRooms'
import { tellRoom } from '../room/tellRoom'
import { combo } from './combo'
import { giftShow } from './giftShow'
import { giveGift } from './giveGift'

const BURST = 25

/** Gifts as the rooms see them. Nobody pays for these. */
export const area: Area = (service) => {
  const { clock, control, db, seed } = service
  const { find, names } = namedRooms(db)
  seed('lastGifts', () => new Map())

  const gifts = [...sampleGifts.keys()]
  const giftCalled = (name: string): SampleGift => sampleGifts.get(name) ?? refuse('NO_GIFT', `No gift "${name}".`)
  /** "can" or "can ayse emre". */
  const peopleCalled = (text: string): SessionUser[] =>
    text
      .split(/[\s,]+/)
      .filter(Boolean)
      .map((name) => db.people.get(idOf(name)) ?? refuse('NO_PERSON', `There is nobody called "${name}".`))

  control.add({
    area: 'Gifts',
    label: 'Give a gift',
    fields: () => ({ room: names(), gift: gifts, quantity: 1, to: 'can' }),
    runFor: (user, { room, gift, quantity, to }) =>
      giveGift(service, find(room), user, { to: peopleCalled(to), gift: giftCalled(gift), quantity }),
  })
  control.add({
    area: 'Gifts',
    label: 'Last gift event again',
    // Sends the stored event once more as it was, so nothing is counted, kept or notified a second
    // time.
    runFor({ _id }) {
      const { room, event } = db.lastGifts.get(_id) ?? refuse('NO_GIFT', 'They have given nothing yet.')
      tellRoom(service, room, 'gift_sent_room', event)
    },
  })
  control.add({
    area: 'Gifts',
    label: `${BURST} gifts at once`,
    fields: () => ({ room: names(), gift: gifts, to: 'can' }),
    runFor(user, { room, gift, to }) {
      // All in one go, with no pause between them. Each is a gift of its own, so the total of the
      // room rises from one to the next.
      for (let i = 0; i < BURST; i++) {
        giveGift(service, find(room), user, { to: peopleCalled(to), gift: giftCalled(gift) })
      }
    },
  })
  control.add({
    area: 'Gifts',
    label: 'Gift told to all rooms',
    fields: () => ({ room: names(), gift: ['Crown', ...gifts], to: 'can' }),
    // The mark goes on a copy; the gift in the shared list stays as it is.
    runFor: (user, { room, gift, to }) =>
      giveGift(service, find(room), user, { to: peopleCalled(to), gift: { ...giftCalled(gift), worldNotice: true } }),
  })
  control.add({
    area: 'Gifts',
    label: 'Combo by somebody',
    // With 12 taps the batches are 1, 4, 4 and 3, each times the quantity.
    fields: () => ({ room: names(), gift: gifts, quantity: 1, taps: 12, to: 'can' }),
    runFor: (user, { room, gift, quantity, taps, to }) =>
      combo(service, find(room), user, { to: peopleCalled(to), gift: giftCalled(gift), quantity }, taps),
  })
  control.add({
    area: 'Gifts',
    label: 'Gift show',
    // Every effect, then every size of flight, then every tier of the list.
    fields: () => ({ room: names(), to: 'can ayse emre' }),
    runFor(user, { room, to }) {
      // Start times add up from now: with pauses of 6 seconds, acts begin after 0, 6 and 12. All
      // are put on the clock at once.
      let at = clock.now()
      for (const { pause, isForAll, ...giving } of giftShow()) {
        // Looked up before the first act is on the clock, so a wrong name stops the show before it
        // begins. The room is looked up only when each act is due.
        const receivers = peopleCalled(to)
        // Only acts marked for all reach everybody named; the others go to the first.
        const some = isForAll ? receivers : receivers.slice(0, 1)
        // The room may close meanwhile.
        clock.at(at, () => unlessRefused(() => giveGift(service, find(room), user, { ...giving, to: some })))
        at += pause
      }
    },
  })
}
