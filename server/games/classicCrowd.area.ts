/*
 * Fills classic tables with guests of the crowd, and lets the control panel seat somebody by hand.
 * Both ways go through `sitDown`, so the same refusals hold for them as for people who ask by
 * themselves.
 */
import { withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { gameOf } from '../ludo/games'
import { anyOf } from '../room/guests'
import { roomWith } from '../room/namedRooms'
import { getUp, openTable, sitDown } from './classicSeats'

/** Who else sits at classic tables. */
export const area: Area = (service) => {
  const { bots, control, db } = service

  /** Where it costs nothing, and as long as somebody else finds a seat too. */
  function joinSomewhere() {
    for (const [roomId, { options, seats, status }] of db.classicTables) {
      const room = db.rooms.get(roomId)
      const free = seats.flatMap((uid, seat) => (uid === null ? [seat] : []))
      // With two seats free, one is left after the guest has sat down.
      if (!room || status !== 'open' || options.betCoins > 0 || free.length < 2) continue
      // Nobody who sits here, plays elsewhere or hosts the room.
      const isReady = (uid: string) => !seats.includes(uid) && !gameOf(db, uid) && uid !== room.host._id
      const guest = db.crowd.get(anyOf([...room.people].filter((uid) => db.crowd.has(uid) && isReady(uid))) ?? '')
      // Some may not play.
      if (guest) void withCode(async () => sitDown(service, room, guest, anyOf(free) ?? 0))
    }
  }
  bots.add(() => 3000 + Math.random() * 4000, joinSomewhere)

  control.add({
    area: 'Ludo',
    label: 'At the classic table',
    // Where there is none, they open one.
    fields: () => ({ sits: true, fee: 0 }),
    // Takes the lowest free seat. At a full table `indexOf` gives -1, but `sitDown` refuses with
    // `TABLE_FULL` before it looks at the seat.
    runFor(user, { sits, fee }) {
      const room = roomWith(db, user)
      const table = db.classicTables.get(room._id)
      const options = { mode: 0, magicMode: 0, gameType: 'MATCH', betCoins: fee, playerCount: 4 } as const
      if (!sits) getUp(service, room, [user._id])
      else if (table) sitDown(service, room, user, table.seats.indexOf(null))
      else openTable(service, room, user, options)
    },
  })
}
