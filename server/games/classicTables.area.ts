/*
 * Connects the events of apps to the functions that change tables. A request first finds the room
 * with the sender in it, then runs the change; its answer says little more than ok, and the new
 * state reaches everybody through `tellTable`. Tables also react to the end of a match, to people
 * leaving, to a closing room and to casino games being switched off.
 */
import type { SessionUser } from '@protocol/auth'
import { onGamesSwitched } from '../core/gamesAccess'
import { refuse, withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { giveUp } from '../ludo/actions'
import { onRoomMatchEnd } from '../ludo/roomMatches'
import { roleIn } from '../room/media/videos'
import { findInside, type Room } from '../room/rooms'
import { onRoomNews } from '../room/tellRoom'
import { dropTable, findTable, finishTable, getUp, openTable, sitDown, startTable } from './classicSeats'
import { isPlaying, recordFor, seatedAt, tellTable } from './classicTables'

/** Until pages have shown the last moves, and the result. */
const END_SHOWN_MS = 8000

/** Each room has one table for classic Ludo at most. What changes there, everybody in the room hears. */
export const area: Area = (service) => {
  const { clock, db, onEvent, seed } = service
  seed('classicTables', () => new Map())

  // What `run` refuses becomes the answer, as it runs inside `withCode`.
  const inRoom = (user: SessionUser, roomId: string, run: (room: Room) => void) =>
    withCode(async () => {
      run(findInside(db, roomId, user))
      return { ok: true }
    })

  onEvent('ludo:get_table', (user, { roomId }) =>
    withCode(async () => {
      const room = findInside(db, roomId, user)
      const table = db.classicTables.get(room._id)
      // Made for this viewer, so `playerId` below can be looked up among those who left. Without a
      // table the record is null and the flags are false.
      const record = table ? recordFor(service, room, table, user) : null
      const playerId = String(user.playerId ?? user._id)
      const me = {
        playerId,
        seated: table?.seats.includes(user._id) ?? false,
        host: table?.host === user._id,
        left: record?.leftPlayerIds?.includes(playerId) ?? false,
      }
      return { ok: true, table: record, me }
    }),
  )
  onEvent('ludo:open_table', (user, { roomId, mode, magicMode, gameType, betCoins, playerCount }) =>
    inRoom(user, roomId, (room) =>
      openTable(service, room, user, { mode, magicMode, gameType, betCoins, playerCount }),
    ),
  )
  onEvent('ludo:join_table', (user, { roomId, seat }) =>
    inRoom(user, roomId, (room) => sitDown(service, room, user, seat)),
  )
  onEvent('ludo:leave_table', (user, { roomId }) =>
    inRoom(user, roomId, (room) => {
      const table = findTable(db, room)
      // True from the last move on, also while the status is still "live". From then on hosts and
      // admins of the room close the table by leaving, even if somebody else opened it.
      const isOver = table.status !== 'open' && !isPlaying(table)
      if (isOver && roleIn(db, room, user) !== 'user') dropTable(service, room)
      else getUp(service, room, [user._id])
    }),
  )
  onEvent('ludo:start_table', (user, { roomId }) =>
    inRoom(user, roomId, (room) => {
      if (findTable(db, room).host !== user._id && roleIn(db, room, user) === 'user') {
        refuse('ONLY_HOST_OR_ADMIN', 'Only hosts and admins do this.', 403)
      }
      startTable(service, room)
    }),
  )
  onEvent('ludo:leave_game', (user, { roomId, gameId }) =>
    inRoom(user, roomId, (room) => {
      const table = findTable(db, room)
      const isIn = table.game?.board.players.some(({ rank, uid }) => uid === user._id && rank === 0)
      // The id of another match, or a player who has a rank already, gets an ok and changes
      // nothing.
      if (table.game?.id !== gameId || !isIn) return
      giveUp(service, gameId, user._id)
      // If giving up has ended the match, `onRoomMatchEnd` takes over instead.
      if (isPlaying(table)) tellTable(service, room, table)
    }),
  )

  onRoomMatchEnd(service, ({ game, isCalledOff, room }) => {
    // A match that was called off has no result to show, so its table goes at once. Any other
    // waits, and `finishTable` checks by then whether the table still holds this game.
    if (isCalledOff && db.classicTables.get(room._id)?.game === game) dropTable(service, room)
    else clock.at(clock.now() + END_SHOWN_MS, () => finishTable(service, room, game))
  })
  onRoomNews(service, ({ room, event }) => {
    const table = db.classicTables.get(room._id)
    if (!table) return
    if (event === 'room:closed') dropTable(service, room)
    else if (event === 'room:user_left') {
      const isGone = (uid: string) => !room.people.has(uid)
      // Goes by who is in the room now, not by whom the news is about. During a match `getUp` does
      // nothing, and `finishTable` closes the table later if its host is still away.
      getUp(service, room, [table.host, ...seatedAt(table)].filter(isGone))
    }
  })
  onGamesSwitched(service, ({ kind, isOff }) => {
    if (kind !== 'casino' || !isOff) return
    // Running matches lose their table too. Rooms without one hear nothing, since `dropTable`
    // tells only what it has deleted.
    for (const room of db.rooms.values()) dropTable(service, room)
  })
}
