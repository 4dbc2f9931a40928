/*
 * Gives a chosen room removals, blocked people and gifts, so that its lists have something to
 * show. Everybody needed is taken from one list of free simulated people, and whoever is used
 * leaves that list, so nobody plays two parts. Times are counted back from the present moment of
 * the service clock.
 */
import type { Area } from '../core/service'
import { hasBlocked } from '../people/blocks'
import { countGift } from './contributions'
import { logOf, writeLog } from './log'
import { namedRooms } from './namedRooms'
import { block } from './order'
import { recordOf } from './rooms'
import { tellRoom } from './tellRoom'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE
const LOCK = 65 * MINUTE

/** Minutes ago, and why. The first lock still holds. */
const removals = [
  { ago: 0, reason: 'Sürekli bağırıyor, üç kez uyardık. Biraz sakinleşsin, sonra yine gelebilir.' },
  { ago: 12 },
  { ago: 59, reason: 'Reklam' },
  { ago: 3 * 60, isUnsigned: true },
  { ago: 26 * 60 },
  { ago: 6 * 24 * 60 },
  { ago: 9 * 24 * 60 },
]
const BLOCKED = 3
const gifts = [1_000_000, 999_999, 250_000, 88_000, 64_500, 41_000, 25_500, 18_200, 12_000, 9800, 7500, 5000]
const smallGifts = [3200, 2400, 1500, 1499, 1200, 999, 800, 500, 250, 120, 60, 20, 10]
const OLD_GIFTS = 5

/** Gives a room the past that its sheets tell of. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'Order',
    label: 'Fill the sheets of a room',
    fields: () => ({ room: names() }),
    run({ room: name }) {
      const room = find(name)
      const now = clock.now()
      // Hosts are added by themselves, since a host need not be among the people in the room.
      const busy = new Set([...db.rooms.values()].flatMap(({ people, host }) => [...people, host._id]))
      const free = [...db.crowd.values()].filter(({ _id }) => !busy.has(_id) && !hasBlocked(db, room.host._id, _id))

      for (const { ago, reason, isUnsigned } of removals) {
        const userId = free.pop()?._id ?? ''
        const at = now - ago * MINUTE
        // The first lock runs for 65 minutes from now. The others last one minute, so a removal 12
        // minutes ago ended 11 minutes ago.
        const until = at + (ago === 0 ? LOCK : MINUTE)
        room.removed.set(userId, until)
        writeLog(service, room, { userId, byId: isUnsigned ? undefined : room.host._id, at, until, reason })
      }
      // splice takes them out of `free`, so they cannot turn up among the givers.
      const blocked = free.splice(-BLOCKED)
      for (const { _id } of blocked) block(service, room.host, _id)
      // The log has lost two of them.
      db.roomLogs.set(room._id, logOf(service, room).slice(BLOCKED - 1))

      // One giver for each of the 25 amounts, as far as the crowd reaches.
      const givers = free.splice(-gifts.length - smallGifts.length)
      const hidden = givers[2]
      // Changes the person, not just their place in this room, so they become invisible
      // everywhere.
      if (hidden) hidden.vipSettings = { ...hidden.vipSettings, isInvisible: true }
      for (const [place, diamonds] of [...gifts, ...smallGifts].entries()) {
        // Places 1, 6, 11, 16 and 21 are old. Their gifts are two days back and fall out of a
        // ranking of the last day, while the others lie as many minutes back as their place.
        const isOld = place % OLD_GIFTS === 1
        countGift(service, room, givers[place]?._id ?? '', diamonds, isOld ? now - 2 * DAY : now - place * MINUTE)
      }
      // countGift changes the sum without telling anybody, so the room hears of it here, once for
      // all gifts.
      tellRoom(service, room, 'room:updated', { room: { stats: recordOf(room).stats } })
    },
  })
}
