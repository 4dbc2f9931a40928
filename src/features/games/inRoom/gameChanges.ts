import type { GameCategory, LudoLaunch } from '@protocol/games'
import { recordsIn } from '@/core/records'

/** A game that is open for everybody in the room. */
export type OpenRoomGame = { gameId: string; url: string; title: string; kind: GameCategory }

/** What the page of a classic match gets to know. */
export type MatchData = {
  online: true
  /** They only watch. */
  audience: boolean
  uid: string
  appName: 'yuvolive'
  gameId: string
  roomId: string
  ws_url: string
  players: { playerId: string | number; nick?: string }[]
  gameMode: number
  magicMode?: number
  betCoins?: number
  maxPlayerCount: number
  soundOpen: boolean
  vibrateOpen: boolean
  balance: number
}

export type ShownGame = {
  url: string
  title: string
  /** Without one it counts as casino. */
  kind?: GameCategory
  /** Set for what was opened for everybody. */
  roomGameId?: string
  /** Set for a match at the room's classic table. */
  match?: MatchData
}

export type RoomGames = {
  /** What somebody plays or watches, also while it is put away. */
  shown: ShownGame | null
  isMinimized: boolean
  roomGame: OpenRoomGame | null
  /** Games and matches that they have closed for themselves: these don't come back uninvited. */
  closed: readonly string[]
  /** For classic Ludo. */
  table: 'none' | 'open' | 'live'
  /** A table that was opened, until its sheet has come up by itself. */
  offer: string | null
  /** It comes up once. */
  offered: string | null
  /** Of a classic match. While it is being read, nothing closes the board behind it. */
  result: object | null
}

export const noGames: RoomGames = {
  shown: null,
  isMinimized: false,
  roomGame: null,
  closed: [],
  table: 'none',
  offer: null,
  offered: null,
  result: null,
}

export type GameChange =
  /** Their own choice. */
  | { type: 'open'; game: ShownGame }
  /** Somebody opened it for everybody just now. Null: one that this app can't show. */
  | { type: 'opened'; game: OpenRoomGame | null }
  /** What is open by the server's word, after a break. */
  | { type: 'synced'; game: OpenRoomGame | null }
  /** They aren't in the middle of what they have on show: see `isOutdated`. */
  | { type: 'freed' }
  | { type: 'back' }
  | { type: 'minimized'; isMinimized: boolean }
  | { type: 'closedForMe' }
  | { type: 'closedForAll' }
  | { type: 'switchedOff'; off: Record<GameCategory, boolean> }
  | { type: 'launched'; url: string; match: MatchData; isOwnChoice: boolean }
  /** `gameId`: of the match that runs there. */
  | { type: 'table'; table: RoomGames['table']; tableId?: string; gameId?: string }
  | { type: 'offerTaken' }
  | { type: 'result'; result: object }
  | { type: 'resultRead' }

/** What happens to the games in a room. What others start never takes away what somebody plays. */
export function changeGame(games: RoomGames, change: GameChange): RoomGames {
  switch (change.type) {
    case 'open':
      return show(games, change.game)
    case 'opened':
      return offerRoomGame({ ...games, roomGame: change.game, closed: without(games, change.game?.gameId) })
    case 'synced':
      return offerRoomGame({ ...games, roomGame: change.game })
    case 'freed':
      return isOutdated(games) ? offerRoomGame(hide(games)) : games
    case 'back':
      if (games.shown) return { ...games, isMinimized: false }
      return games.roomGame ? show(games, toShown(games.roomGame)) : games
    case 'minimized':
      return games.shown ? { ...games, isMinimized: change.isMinimized } : games
    case 'closedForMe': {
      const id = idOf(games.shown)
      return { ...hide(games), closed: id ? [...games.closed, id] : games.closed }
    }
    case 'closedForAll': {
      const left = games.shown?.roomGameId && !isOutdated(games) ? hide(games) : games
      return { ...left, roomGame: null, closed: without(games, games.roomGame?.gameId) }
    }
    case 'switchedOff': {
      const isOff = (game: { kind?: GameCategory } | null) => game !== null && change.off[game.kind ?? 'casino']
      const left = isOff(games.shown) ? hide(games) : games
      return isOff(games.roomGame) ? { ...left, roomGame: null } : left
    }
    case 'launched':
      return launch(games, change)
    case 'table':
      return changeTable(games, change)
    case 'offerTaken':
      return { ...games, offer: null }
    case 'result':
      // The page may say it in the moment in which they leave.
      return games.shown ? { ...games, result: change.result } : games
    case 'resultRead':
      return { ...(games.shown?.match ? hide(games) : games), result: null }
  }
}

/** The room has gone on to another game, or to none. Whoever is in the middle of a match stays there. */
export const isOutdated = ({ shown, roomGame }: RoomGames): boolean =>
  shown?.roomGameId !== undefined && shown.roomGameId !== roomGame?.gameId

const show = (games: RoomGames, shown: ShownGame): RoomGames => ({
  ...games,
  shown,
  isMinimized: false,
  offer: null,
  closed: without(games, idOf(shown)),
})

const hide = (games: RoomGames): RoomGames => ({ ...games, shown: null, isMinimized: false })

const idOf = (shown: ShownGame | null) => shown?.roomGameId ?? shown?.match?.gameId

const without = ({ closed }: RoomGames, id?: string) => closed.filter((other) => other !== id)

const toShown = ({ gameId, ...game }: OpenRoomGame): ShownGame => ({ ...game, roomGameId: gameId })

function offerRoomGame(games: RoomGames): RoomGames {
  const { shown, roomGame, closed } = games
  const isFree = !shown || shown.match?.audience
  return roomGame && isFree && !closed.includes(roomGame.gameId) ? show(games, toShown(roomGame)) : games
}

function launch(games: RoomGames, { url, match, isOwnChoice }: Extract<GameChange, { type: 'launched' }>): RoomGames {
  const { shown, closed } = games
  // Its page would start anew.
  const isOnShow = shown?.match?.gameId === match.gameId && shown.match.audience === match.audience
  if (isOnShow) return isOwnChoice ? { ...games, isMinimized: false } : games
  const isUnwanted = closed.includes(match.gameId) || (match.audience && shown)
  if (!isOwnChoice && isUnwanted) return games
  return { ...show(games, { url, match, title: 'Ludo' }), result: null }
}

function changeTable(games: RoomGames, change: Extract<GameChange, { type: 'table' }>): RoomGames {
  const { table, tableId = null, gameId } = change
  const { shown, result, offered } = games
  const isSame = table === 'live' && (gameId ?? shown?.match?.gameId) === shown?.match?.gameId
  const left = shown?.match && !isSame && !result ? hide(games) : games
  if (table === 'none') return { ...left, table, offer: null, offered: null }
  if (table === 'live') return { ...left, table, offer: null }
  if (!tableId || tableId === offered) return { ...left, table }
  return { ...left, table, offered: tableId, offer: left.shown ? null : tableId }
}

/** From what a match at the classic table begins. */
export function matchData(
  { gameId, roomId, ws_url, players: seats, mode, magicMode, betCoins }: LudoLaunch,
  viewer: Pick<MatchData, 'audience' | 'uid' | 'soundOpen' | 'vibrateOpen' | 'balance'>,
): MatchData {
  const players = recordsIn(seats)
  return {
    online: true,
    appName: 'yuvolive',
    ...viewer,
    gameId,
    roomId,
    ws_url,
    players: players.map(({ playerId, name }) => ({ playerId, nick: name })),
    gameMode: mode,
    magicMode,
    betCoins,
    maxPlayerCount: players.length,
  }
}
