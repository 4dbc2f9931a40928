/*
 * Keeps simulated people busy with pouches. One room gets a new pouch whenever it holds none with
 * shares left, and room news drives the rest: a new pouch draws people in, an active one makes
 * them grab. A recurring bot task also puts up small pouches in busy rooms.
 */
import type { Area } from '../../core/service'
import { idOf } from '../../people/samplePeople'
import { anyOf } from '../guests'
import { isListed } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { crowdIn, grabSomehow, rushIn, treat } from './pouchCrowd'
import { isActive, pouchesIn } from './pouches'
import { readPlan } from './pouchPresets'

const MINUTE = 60_000
const MANY = 8
/** Here the next pouch comes as soon as one is empty. */
const POUCH_HOUR = idOf('Şans Kesesi Saati')

const small = (people: number) => readPlan({ tier: 'normal', amount: 1000, people })

/** Simulated people put up pouches, and share those of others. */
export const area: Area = (service) => {
  const { bots, clock, db } = service

  function keepPouchHour() {
    const room = db.rooms.get(POUCH_HOUR)
    if (!room?.isActive || pouchesIn(db, room).length > 0) return
    treat(service, room, room.host, { ...small(20), gatherSeconds: 30 }, true)
  }
  clock.at(clock.now(), keepPouchHour)

  onRoomNews(service, ({ room, event }) => {
    // This stands before the check on the bots, so the room gets its next pouch even while they
    // are asleep. An update after which shares remain changes nothing, because keepPouchHour then
    // finds the pouch still there.
    if (room._id === POUCH_HOUR && (event === 'pouch:update' || event === 'pouch:ended')) keepPouchHour()
    if (!bots.isAwake() || room.password !== undefined) return
    const pouches = pouchesIn(db, room)
    const newest = pouches.at(-1)
    if (event === 'pouch:new' && newest) rushIn(service, newest)
    if (event !== 'pouch:active') return
    for (const pouch of pouches) if (isActive(service, pouch)) grabSomehow(service, pouch)
  })

  bots.add(
    () => MINUTE,
    () => {
      const busy = [...db.rooms.values()].filter(
        (room) => isListed(room) && room.password === undefined && room.people.size >= MANY,
      )
      const room = anyOf(busy)
      const from = room && anyOf(crowdIn(service, room))
      // Each of these counts is an option of the preset for 1000 coins; another number could make
      // readPlan refuse.
      if (from) treat(service, room, from, small(anyOf([5, 10, 20]) ?? 5))
    },
  )
}
