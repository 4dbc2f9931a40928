import type {
  Ludo106Config,
  Ludo106Player,
  Ludo106ResultItem,
  Ludo106Snapshot,
  LudoGameEvents,
  LudoServerEvents,
} from '@protocol/ludo'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import type { Board, Player } from './board'
import { activePlayer, optionsOf, winnersOf } from './engine'
import { seatOf } from './robots'
import type { Ticket, WaitingTable } from './waiting'

export type LudoGame = {
  id: string
  fee: number
  pool: number
  /** By place, as shares and as coins. */
  rankShares: readonly number[]
  prizes: readonly number[]
  board: Board
  /** People for whom a robot plays. */
  away: Set<string>
  /** Until when the next action may take; null while apps play the last one. */
  deadline: number | null
  /** What comes by itself next. */
  callOff: () => void
  /** Somebody has looked at it. */
  isSeen: boolean
  /** At whose table it is played; from the lobby come games without one. */
  room?: Room
}

declare module '../core/db' {
  interface Db {
    ludo: {
      config: Required<Ludo106Config>
      games: Map<string, LudoGame>
      tickets: Map<string, Ticket>
      tables: Set<WaitingTable>
      /** People who may not play for coins. */
      held: Set<string>
      /** What somebody rolls next, as the operator wants it. */
      dice: Map<string, number[]>
      /** When somebody has thrown something last. */
      throws: Map<string, number>
    }
  }
}

type TableEvents = LudoGameEvents & Pick<LudoServerEvents, 'l106:emoji' | 'l106:prank'>
type TableNews = {
  [Name in keyof TableEvents]: { game: LudoGame; name: Name; data: TableEvents[Name] }
}[keyof TableEvents]

const news = createHook<TableNews>()

/** What happens at the tables; "l106:over" comes last. */
export const onLudoNews = news.on

const roomOf = (gameId: string) => `ludo ${gameId}`

/** Those who look at the table now. */
export const watchersOf = ({ push }: Service, { id }: LudoGame) => push.inRoom(roomOf(id))

type Watcher = ReturnType<typeof watchersOf>[number]

/** Somebody may have the table of their room open below the one at which they play. */
export const watch = (socket: Watcher, { id }: LudoGame) => socket.join(roomOf(id))
export const stopWatching = (socket: Watcher, { id }: LudoGame) => socket.leave(roomOf(id))

export function tellTable<Name extends keyof TableEvents>(
  service: Service,
  game: LudoGame,
  name: Name,
  data: TableEvents[Name],
): void {
  const sockets = watchersOf(service, game)
  if (sockets.length > 0) service.connections.send('Ludo table', sockets, name, [{ gameId: game.id, ...data }])
  news.tell(service, { game, name, data } as TableNews)
}

/** The one where somebody still plays. */
export const gameOf = ({ ludo }: Service['db'], uid: string): LudoGame | undefined =>
  [...ludo.games.values()].find(({ board }) => board.players.some((player) => player.uid === uid && player.rank === 0))

export const findGame = ({ ludo }: Service['db'], gameId: string): LudoGame =>
  ludo.games.get(gameId) ?? refuse('NOT_IN_GAME', 'There is no such game.')

export function rewardOf({ board, prizes }: LudoGame, player: Player): number {
  const { hasSurrendered, rank } = player
  const winners = winnersOf(board)
  // Partners share it.
  if (winners.length > 1) return winners.includes(player) ? Math.floor((prizes[0] ?? 0) / winners.length) : 0
  return hasSurrendered ? 0 : (prizes[rank - 1] ?? 0)
}

function statusOf({ away }: LudoGame, { hasSurrendered, uid }: Player): string {
  if (hasSurrendered) return 'surrendered'
  return away.has(uid) ? 'robot' : 'playing'
}

function playerRecord({ db }: Service, game: LudoGame, player: Player, seat: number): Ludo106Player {
  const { color, hasSurrendered, ice, kickedNum, kickNum, payDiceLeft, pieces, rank, rolls, uid } = player
  return {
    uid,
    seat,
    color,
    ...seatOf(db, uid),
    status: statusOf(game, player),
    // Whoever gives up hears their place at the end.
    rank: hasSurrendered ? 0 : rank,
    rolls: [...rolls],
    payDiceLeft,
    kickNum,
    kickedNum,
    ice: ice !== undefined,
    pieces: pieces.map((pos, id) => ({ id, pos })),
  }
}

export function snapshotFor(service: Service, game: LudoGame, myUid: string): Ludo106Snapshot {
  const { clock, db } = service
  const { board, deadline, fee, id, pool, rankShares } = game
  return {
    gameId: id,
    mode: board.mode,
    playerCount: board.players.length,
    fee,
    prize: pool,
    rankShares: [...rankShares],
    props: [...board.props],
    myUid,
    players: board.players.map((player, seat) => playerRecord(service, game, player, seat)),
    pranks: db.ludo.config.pranks,
    turn: deadline === null ? null : { ...turnOf(board), timeLeftMs: Math.max(0, deadline - clock.now()) },
  }
}

export const turnOf = (board: Board) => ({
  uid: activePlayer(board).uid,
  phase: board.phase,
  options: board.phase === 'move' ? optionsOf(board) : [],
})

export const resultOf = (db: Service['db'], game: LudoGame): Ludo106ResultItem[] =>
  game.board.players.map((player) => ({
    uid: player.uid,
    rank: player.rank,
    reward: rewardOf(game, player),
    kickNum: player.kickNum,
    kickedNum: player.kickedNum,
    isBot: seatOf(db, player.uid).isBot,
  }))
