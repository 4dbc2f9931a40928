/*
 * Describes a classic table and translates it for others: `planOf` for the Ludo engine,
 * `recordFor` and `launchFor` for apps. Tables hold plain user ids, while records carry the
 * numbers that `playerIdFor` gives for one viewer, so a record made for one person doesn't suit
 * another. `tellTable` therefore has `tellEach` build one for each connection in the room.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { ServerEvents } from '@protocol/events'
import type { ClassicSeat, ClassicTable, LudoLaunch, LudoTableOptions } from '@protocol/games'
import type { LudoMode } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import type { Service } from '../core/service'
import { shortName } from '../core/shortName'
import type { GamePlan } from '../ludo/course'
import { isOver } from '../ludo/engine'
import type { LudoGame } from '../ludo/games'
import { seatOf } from '../ludo/robots'
import type { Room } from '../room/rooms'
import { classicPage } from './pages/classicPage'
import { playerIdFor } from './playerIdFor'

/** A room's table for classic Ludo. */
export type Table = {
  id: string
  options: LudoTableOptions
  /** Whose it is: whoever has opened it. */
  host: string
  /** People by seat. */
  seats: (string | null)[]
  /** As apps know it. After a match it stays "live" until their pages have shown the end. */
  status: 'open' | 'live' | 'finished'
  /** The latest one. */
  game?: LudoGame
}

declare module '../core/db' {
  interface Db {
    /** By room. */
    classicTables: Map<string, Table>
  }
}

/** Red, green, yellow and blue, as apps show the seats. */
const seatColors: readonly LudoColor[] = [4, 1, 2, 3]
const SEATS = seatColors.length

export const newTable = (host: string, options: LudoTableOptions): Table => ({
  id: randomUUID(),
  options: { ...options, playerCount: SEATS },
  host,
  seats: [host, null, null, null],
  status: 'open',
})

export const seatedAt = ({ seats }: Table): string[] => seats.filter((uid) => uid !== null)
/**
 * False as soon as the board is decided, though `status` may say "live" for some seconds more.
 */
export const isPlaying = ({ game }: Table): boolean => game !== undefined && !isOver(game.board)

/**
 * By the table's mode: 0 runs as the engine's 2, while 1 and 2 both run as its 1. `planOf` tells
 * those two apart by `isLaneLocked` and `isOneOut`.
 */
const modes: readonly [LudoMode, LudoMode, LudoMode] = [2, 1, 1]

/** The same engine as the app's own Ludo, by the rules that people read at the table. */
export function planOf({ options, seats }: Table): GamePlan {
  const { betCoins, gameType, magicMode, mode } = options
  // Empty seats drop out, but colours stay with the seat: people on seats 0 and 2 get colours 4
  // and 2. Both lists of the plan come from this one, so their order matches.
  const taken = seats.flatMap((uid, seat) => (uid === null ? [] : [{ uid, color: seatColors[seat] as LudoColor }]))
  // Teams need all four: with three people at a table of type TEAM, each plays alone.
  return {
    mode: modes[mode] ?? 2,
    fee: betCoins,
    seats: taken.map(({ uid }) => uid),
    colors: taken.map(({ color }) => color),
    rules: { isLaneLocked: mode === 2, areTeams: gameType === 'TEAM' && taken.length === SEATS },
    hasProps: magicMode > 0,
    isOneOut: mode === 2,
  }
}

export function launchFor({ db }: Service, room: Room, table: Table, game: LudoGame, viewer: SessionUser): LudoLaunch {
  const { betCoins, magicMode, mode } = table.options
  // From the board, not from the seats, so it names those who play this match.
  const players = game.board.players.map(({ uid }) => ({
    playerId: playerIdFor(db, viewer, uid),
    name: seatOf(db, uid).name,
  }))
  return { roomId: room._id, gameId: game.id, ...classicPage, players, mode, magicMode, betCoins }
}

export function recordFor(service: Service, room: Room, table: Table, viewer: SessionUser): ClassicTable {
  const { db } = service
  const { game, host, id, options, seats, status } = table
  // Keeps `gameType` out of the record; the other options go along.
  const { gameType: _, ...shown } = options
  // Stays true while the end is shown, so someone who asks then still gets the page of the match.
  // Once the table is finished or open again, `launch` and the list of those who left are empty,
  // though `game` still holds the last match.
  const isLive = status === 'live' && game !== undefined
  const left = isLive ? game.board.players.filter(({ hasSurrendered }) => hasSurrendered) : []
  return {
    roomId: room._id,
    tableId: id,
    status,
    ...shown,
    seats: seats.map((uid) => (uid === null ? null : seatRecord(db, viewer, uid))),
    hostPlayerId: playerIdFor(db, viewer, host),
    leftPlayerIds: left.map(({ uid }) => playerIdFor(db, viewer, uid)),
    launch: isLive ? launchFor(service, room, table, game, viewer) : undefined,
  }
}

function seatRecord(db: Service['db'], viewer: SessionUser, uid: string): ClassicSeat {
  const { name, avatar } = seatOf(db, uid)
  return { playerId: playerIdFor(db, viewer, uid), name, avatar }
}

type TableEvents = Pick<ServerEvents, 'ludo:table_update' | 'ludo:table_started'>

/** Each gets their own record: only they know themselves by their number when they hide. */
export function tellEach<Name extends keyof TableEvents>(
  { connections, push }: Service,
  room: Room,
  event: Name,
  dataFor: (viewer: SessionUser) => TableEvents[Name],
): void {
  for (const socket of push.inRoom(room._id)) {
    // Read from the socket, as somebody with two connections gets a record on each.
    const viewer: SessionUser = socket.data.user
    connections.send(shortName(viewer), [socket], event, [dataFor(viewer)])
  }
}

export const tellTable = (service: Service, room: Room, table: Table): void =>
  tellEach(service, room, 'ludo:table_update', (viewer) => recordFor(service, room, table, viewer))
