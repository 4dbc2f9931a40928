/*
 * Changes the classic table of a room: opening, sitting down, getting up, starting and finishing.
 * A table goes from open to live to finished, and back to open once somebody sits down again.
 * Checks come before changes, so a refused call leaves the table as it was, and each change is
 * told to the room.
 */
import type { SessionUser } from '@protocol/auth'
import type { LudoTableOptions } from '@protocol/games'
import { checkCasino } from '../core/gamesAccess'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { gameOf, type LudoGame } from '../ludo/games'
import { startRoomMatch } from '../ludo/roomMatches'
import type { Room } from '../room/rooms'
import { tellRoom } from '../room/tellRoom'
import { isPlaying, launchFor, newTable, planOf, seatedAt, type Table, tellEach, tellTable } from './classicTables'

const fees = [0, 100, 500, 1000, 5000, 10_000]
const variants = [0, 1, 2]
const isOffered = ({ betCoins, gameType, magicMode, mode }: LudoTableOptions) =>
  fees.includes(betCoins) && variants.includes(mode) && variants.includes(magicMode) && /^(MATCH|TEAM)$/.test(gameType)

export const findTable = ({ classicTables }: Service['db'], { _id }: Room): Table =>
  classicTables.get(_id) ?? refuse('NO_TABLE', 'There is no table in this room.')

function checkPlayer({ db }: Service, user: SessionUser) {
  checkCasino(db, user)
  if (gameOf(db, user._id)) refuse('ALREADY_IN_GAME', 'Their last game goes on.')
}

export function openTable(service: Service, room: Room, user: SessionUser, options: LudoTableOptions): void {
  const { db } = service
  checkPlayer(service, user)
  const before = db.classicTables.get(room._id)
  // A finished table may be replaced by a new one, whoever had it.
  if (before && before.status !== 'finished') refuse('TABLE_EXISTS', 'This room has a table.')
  if (!isOffered(options)) refuse('BAD_PARAMS', 'There is no such game.')
  // Only compared, not taken: fees are due when the match starts. `sitDown` doesn't look at coins,
  // so a start can still be refused for them.
  if ((user.wallets?.yuvoCoins ?? 0) < options.betCoins) refuse('INSUFFICIENT_BALANCE', 'Not enough coins.')
  const table = newTable(user._id, options)
  db.classicTables.set(room._id, table)
  tellTable(service, room, table)
}

export function dropTable(service: Service, room: Room): void {
  if (service.db.classicTables.delete(room._id)) {
    tellRoom(service, room, 'ludo:table_closed', { roomId: room._id })
  }
}

/** After a match this opens the table for another one. */
export function sitDown(service: Service, room: Room, user: SessionUser, seat: number): void {
  const table = findTable(service.db, room)
  if (table.seats.includes(user._id)) refuse('ALREADY_SEATED', 'They sit there already.')
  checkPlayer(service, user)
  if (isPlaying(table)) refuse('TABLE_LIVE', 'A match is on.')
  if (!table.seats.includes(null)) refuse('TABLE_FULL', 'No seat is free.')
  // A seat that doesn't exist is refused here too: `seats[7]` is undefined, which isn't null.
  if (table.seats[seat] !== null) refuse('SEAT_TAKEN', 'Somebody else sits there.')
  table.seats[seat] = user._id
  // When the last match is over but its end still shows, this also stops `finishTable` from
  // clearing the new seats, as it wants a live table.
  table.status = 'open'
  tellTable(service, room, table)
}

/** A match goes on without them; any other table closes with its host. */
export function getUp(service: Service, room: Room, uids: readonly string[]): void {
  const table = service.db.classicTables.get(room._id)
  // Asks the board, not the status, so people can get up as soon as the match is decided.
  if (!table || isPlaying(table)) return
  if (uids.includes(table.host)) {
    dropTable(service, room)
  } else if (seatedAt(table).some((uid) => uids.includes(uid))) {
    table.seats = table.seats.map((uid) => (uid && uids.includes(uid) ? null : uid))
    tellTable(service, room, table)
  }
}

export function startTable(service: Service, room: Room): void {
  const table = findTable(service.db, room)
  if (isPlaying(table)) refuse('TABLE_LIVE', 'A match is on.')
  if (seatedAt(table).length < 2) refuse('NEED_2_PLAYERS', 'Nobody plays alone.')
  // Has to come before the table changes: if it refuses, say for lack of coins, the table stays
  // open with everybody seated. Once `game` is set, a second start meets `TABLE_LIVE`.
  const game = startRoomMatch(service, room, planOf(table))
  Object.assign(table, { game, status: 'live' })
  tellEach(service, room, 'ludo:table_started', (viewer) => launchFor(service, room, table, game, viewer))
}

/** Nobody pays for another match unless they sit down again. */
export function finishTable(service: Service, room: Room, game: LudoGame): void {
  const table = service.db.classicTables.get(room._id)
  // Called with a delay, when the table may be gone, open again or busy with another match.
  // Comparing the game itself keeps an old call from ending a new match.
  if (table?.game !== game || table.status !== 'live') return
  table.status = 'finished'
  // With the host on seat 0 and a guest on seat 2, only seat 0 stays taken.
  table.seats = table.seats.map((uid) => (uid === table.host ? uid : null))
  if (room.people.has(table.host)) tellTable(service, room, table)
  else dropTable(service, room)
}
