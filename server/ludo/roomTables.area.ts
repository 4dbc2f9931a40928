/*
 * Connects the Ludo table of a room with the people, matches and robots around it. Requests find
 * the room first, change its table through the shared helpers and answer with its new record;
 * changes to mode, robots and start also need a leading role. The tables live in db.ludoTables
 * under the room's id, where match ends and room news find them again. A control and a timed task
 * for the crowd seat people by the same function as a request does.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse, withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { roleIn } from '../room/media/videos'
import { roomWith } from '../room/namedRooms'
import { findInside, type Room } from '../room/rooms'
import { onRoomNews, tellRoom } from '../room/tellRoom'
import { winnersOf } from './engine'
import { isRobot, seatOf } from './robots'
import { onRoomMatchEnd } from './roomMatches'
import { changeTable, type RoomTable, seatRobot, setTable, sitAt, standUp, startTable, tableRecord } from './roomTables'

/**
 * Counted from 1 for whoever picks them, while seats are counted from 0.
 */
const PLACES = ['1', '2', '3', '4', 'none'] as const

/** The table for Ludo that every room has. */
export const area: Area = (service) => {
  const { bots, control, db, onEvent, seed } = service
  seed('ludoTables', () => new Map())

  /** Answers with the table as it is by then. */
  const atTable = (user: SessionUser, roomId: string, run: (room: Room) => void) =>
    withCode(async () => {
      // Looked up within withCode, so that a refusal here takes the same way as one from run.
      const room = findInside(db, roomId, user)
      run(room)
      return { ok: true, table: tableRecord(db, room) }
    })
  const asLeader = (user: SessionUser, roomId: string, run: (room: Room) => void) =>
    atTable(user, roomId, (room) => {
      // Checked before run, so a refusal leaves the table as it was.
      if (roleIn(db, room, user) === 'user') refuse('NOT_HOST', 'Only hosts and admins do this.')
      run(room)
    })

  // Changes nothing: the answer alone is wanted.
  onEvent('l106r:get', (user, { roomId }) => atTable(user, roomId, () => {}))
  onEvent('l106r:sit', (user, { roomId, seat }) => atTable(user, roomId, (room) => sitAt(service, room, user, seat)))
  onEvent('l106r:stand', (user, { roomId }) =>
    atTable(user, roomId, (room) => standUp(service, room, (uid) => uid === user._id)),
  )
  onEvent('l106r:set', (user, { roomId, mode, fee }) =>
    asLeader(user, roomId, (room) => setTable(service, room, { mode, fee })),
  )
  onEvent('l106r:bot', (user, { roomId, seat, add }) =>
    asLeader(user, roomId, (room) => seatRobot(service, room, seat, add)),
  )
  onEvent('l106r:start', (user, { roomId }) => asLeader(user, roomId, (room) => startTable(service, room)))

  onRoomMatchEnd(service, ({ room, game, prize, commission, isCalledOff }) => {
    // The table may be gone or hold another game by now, and then this end must not clear it.
    if (db.ludoTables.get(room._id)?.game !== game) return
    const [winner] = winnersOf(game.board)
    if (winner && !isCalledOff) {
      const result = { winner: seatOf(db, winner.uid), prize, commission }
      tellRoom(service, room, 'l106r:result', { roomId: room._id, gameId: game.id, ...result })
    }
    // Comes after the result, so that apps hear who won before the table opens again.
    changeTable(service, room, { game: undefined })
  })
  onRoomNews(service, ({ room, event }) => {
    if (event === 'room:closed') db.ludoTables.delete(room._id)
    // Robots are left out of this test, for they keep their seats without being looked up among
    // the room's people.
    if (event === 'room:user_left') standUp(service, room, (uid) => !isRobot(uid) && !room.people.has(uid))
  })

  control.add({
    area: 'Ludo',
    label: 'Seat at the room’s table',
    fields: () => ({ seat: PLACES }),
    runFor(user, { seat }) {
      const room = roomWith(db, user)
      // Choosing "3" means seat 2 below, but "none" is no number and has to be caught first.
      if (seat === 'none') standUp(service, room, (uid) => uid === user._id)
      else sitAt(service, room, user, Number(seat) - 1)
    },
  })

  /** One seat stays free for a friend. */
  const isInviting = ({ fee, game, seats }: RoomTable) =>
    !game &&
    fee === 0 &&
    seats.filter((uid) => uid === null).length > 1 &&
    seats.some((uid) => uid && !isRobot(uid) && !db.crowd.has(uid))
  // The pause is drawn anew by a function, from 2000 up to just under 5000.
  bots.add(
    () => 2000 + Math.random() * 3000,
    () => {
      for (const [roomId, table] of db.ludoTables) {
        const room = db.rooms.get(roomId)
        if (!room || !isInviting(table)) continue
        const guest = db.crowd.get(anyOf([...room.people].filter((uid) => db.crowd.has(uid))) ?? '')
        // With one person at four seats, guests may take two, one in each run; then a single seat
        // is free and the table no longer invites. More than one seat was free above, so indexOf
        // finds one.
        if (guest && !table.seats.includes(guest._id)) sitAt(service, room, guest, table.seats.indexOf(null))
      }
    },
  )
}
