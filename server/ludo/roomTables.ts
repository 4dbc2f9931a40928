/*
 * Keeps the Ludo table of a room: who sits where, the mode and fee, and the game being played.
 * Tables live in db.ludoTables by room id, and a room without an entry gets an empty, free one.
 * Callers check first, where needed with openTable, and then hand their change to changeTable,
 * which stores a new table and tells the room. Starting clears out people who are busy elsewhere,
 * passes the others to startRoomMatch and puts the game on the table; from then on openTable
 * refuses.
 */
import type { SessionUser } from '@protocol/auth'
import type { Ludo106RoomTable, LudoMode } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import type { Db } from '../core/db'
import { checkCasino } from '../core/gamesAccess'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import { tellRoom } from '../room/tellRoom'
import { gameOf, type LudoGame } from './games'
import { ticketOf } from './matching'
import { anyRobot, isRobot, seatOf } from './robots'
import { startRoomMatch } from './roomMatches'

const MODES: readonly LudoMode[] = [1, 2, 3]
const FEES: readonly number[] = [0, 500, 1000]
/** Of the seats. */
const COLORS: readonly LudoColor[] = [2, 3, 4, 1]

/** Where people of a room sit down for Ludo, with robots when it costs nothing. */
export type RoomTable = {
  mode: LudoMode
  fee: number
  /**
   * The index is the place at the table, null an empty one; startTable takes the color from the
   * same index.
   */
  seats: readonly (string | null)[]
  /** Being played there. */
  game?: LudoGame
}

declare module '../core/db' {
  interface Db {
    /** By room. */
    ludoTables: Map<string, RoomTable>
  }
}

/** Every room has one. */
const tableIn = ({ ludoTables }: Db, { _id }: Room): RoomTable =>
  ludoTables.get(_id) ?? { mode: 1, fee: 0, seats: [null, null, null, null] }

export function tableRecord(db: Db, room: Room): Ludo106RoomTable {
  const { fee, game, mode, seats } = tableIn(db, room)
  return {
    roomId: room._id,
    status: game ? 'live' : 'open',
    gameId: game?.id,
    mode,
    fee,
    seats: seats.map((uid) => (uid ? { uid, ...seatOf(db, uid) } : null)),
  }
}

/**
 * Lays the change over a copy of the table, so a key given as undefined overwrites too: { game:
 * undefined } would open the table again. It checks nothing itself; that is up to the callers.
 */
export function changeTable(service: Service, room: Room, change: Partial<RoomTable>): void {
  const { db } = service
  db.ludoTables.set(room._id, { ...tableIn(db, room), ...change })
  // After the set, since tableRecord reads the table from db again.
  tellRoom(service, room, 'l106r:table', { roomId: room._id, table: tableRecord(db, room) })
}

/** Nothing changes at a table where people play. */
function openTable(db: Db, room: Room): RoomTable {
  const table = tableIn(db, room)
  return table.game ? refuse('TABLE_LIVE', 'A game goes on there.') : table
}

function freeSeat({ seats }: RoomTable, seat: number): void {
  // seats[4] and seats[-1] are undefined and not null, so without this they would be refused as
  // taken.
  if (!seats.some((_, place) => place === seat)) refuse('BAD_PARAMS', 'There is no such seat.')
  if (seats[seat] !== null) refuse('SEAT_TAKEN', 'Somebody sits there.')
}

const playsElsewhere = (db: Db, uid: string): boolean => Boolean(gameOf(db, uid) ?? ticketOf(db, uid))

/** Whoever sits there already moves. */
export function sitAt(service: Service, room: Room, user: SessionUser, seat: number): void {
  const { db } = service
  const table = openTable(db, room)
  // Before freeSeat, which would refuse their own seat as taken.
  if (table.seats[seat] === user._id) return
  freeSeat(table, seat)
  checkCasino(db, user)
  if (playsElsewhere(db, user._id)) refuse('ALREADY_IN_GAME', 'Their last game goes on.')
  // Moving empties the old seat: [A, null, null, null] with seat 2 becomes [null, null, A, null].
  const seats = table.seats.map((uid) => (uid === user._id ? null : uid))
  changeTable(service, room, { seats: seats.with(seat, user._id) })
}

/** Those for whom `isGone` holds. Their match goes on, but not the next one. */
export function standUp(service: Service, room: Room, isGone: (uid: string) => boolean): void {
  const { seats } = tableIn(service.db, room)
  const left = seats.map((uid) => (uid === null || isGone(uid) ? null : uid))
  // Without a change the room hears nothing.
  if (left.some((uid, i) => uid !== seats[i])) changeTable(service, room, { seats: left })
}

/**
 * What is left out stays as it is. A fee may be set while robots sit there; startTable refuses the
 * game then.
 */
export function setTable(service: Service, room: Room, { mode, fee }: { mode?: LudoMode; fee?: number }): void {
  const table = openTable(service.db, room)
  const next = { mode: mode ?? table.mode, fee: fee ?? table.fee }
  if (!MODES.includes(next.mode) || !FEES.includes(next.fee)) refuse('BAD_PARAMS', 'There is no such game.')
  changeTable(service, room, next)
}

export function seatRobot(service: Service, room: Room, seat: number, isComing: boolean): void {
  const table = openTable(service.db, room)
  const { fee, seats } = table
  if (isComing) {
    if (fee > 0) refuse('PAID_NO_BOTS', 'Robots have no coins.')
    freeSeat(table, seat)
  } else if (!isRobot(seats[seat] ?? '')) refuse('BAD_PARAMS', 'No robot sits there.')
  changeTable(service, room, { seats: seats.with(seat, isComing ? anyRobot(seats) : null) })
}

/** Takes the fee from everybody who sits there, or from nobody. */
export function startTable(service: Service, room: Room): void {
  const { db } = service
  if (db.games.gamesOff) refuse('GAMES_OFF', 'Casino games are switched off.')
  openTable(db, room)
  // Nobody pays for a game while they play another one.
  standUp(service, room, (uid) => !isRobot(uid) && playsElsewhere(db, uid))
  // Read after standUp, which stores a new table instead of changing the old one.
  const { fee, mode, seats } = tableIn(db, room)
  // Colors go by seat and not by the order of players: with seats 0 and 2 taken they are 2 and 4.
  const players = seats.flatMap((uid, i) => (uid ? [{ uid, color: COLORS[i] as LudoColor }] : []))
  if (players.length < 2) refuse('NOT_ENOUGH_PLAYERS', 'Nobody plays alone.')
  if (fee > 0 && players.some(({ uid }) => isRobot(uid))) refuse('PAID_NO_BOTS', 'Robots have no coins.')
  const game = startRoomMatch(service, room, {
    mode,
    fee,
    seats: players.map(({ uid }) => uid),
    colors: players.map(({ color }) => color),
  })
  changeTable(service, room, { game })
}
