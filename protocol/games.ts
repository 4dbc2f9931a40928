export type GameCategory = 'casino' | 'fun'

export type GameConfigEntry = {
  gameId?: string
  /** Any other value than "fun" means casino. */
  category?: string
  label?: string
  name?: string
  order?: number
  sortOrder?: number
  icon?: string
  /** "ion" for Ionicons. */
  iconLib?: string
  color?: string
  hasNew?: boolean
  url?: string
  thumbnail?: string
}

export type GamesConfig = { gamesOff?: boolean; funOff?: boolean; games?: GameConfigEntry[] }

/** A machine with three reels, as its page shows it. */
export type SlotMachine = {
  bets: number[]
  /** Three equal pictures bring so many times the bet. */
  pays: number[]
  balance: number
}
export type SlotSpin = {
  /** What stands in the middle of each reel, as places in `pays`. */
  reels: number[]
  win: number
  balance: number
}

export type GameRoutes = {
  'GET /games/config': { data: GamesConfig }
  // Pages of games ask these, not the app.
  'GET /games/:gameId/machine': { data: SlotMachine }
  'POST /games/:gameId/spins': { body: { bet: number; idempotencyKey: string }; data: SlotSpin }
}

/** A game that is open for everybody in a room. */
export type RoomGame = { gameId: string; url: string; title?: string; category?: string }

export type ClassicSeat = { playerId: string | number; name?: string; avatar?: string } | null

/** From what a page of classic Ludo begins. */
export type LudoLaunch = {
  roomId: string
  gameId: string
  /** The page, and where it finds its game. */
  client_url: string
  ws_url: string
  players: { playerId: string | number; name?: string }[]
  mode: number
  magicMode?: number
  betCoins?: number
}

export type LudoTableOptions = {
  /** 0 classic, 1 quick, 2 the third one. */
  mode: number
  /** 0 is off. */
  magicMode: number
  gameType: 'MATCH' | 'TEAM'
  betCoins: number
  playerCount: number
}

/** A room's table for classic Ludo. */
export type ClassicTable = {
  roomId: string
  /** Another one means a newly opened table. */
  tableId: string
  status: 'open' | 'live' | (string & {})
  mode?: number
  magicMode?: number
  betCoins?: number
  playerCount?: number
  seats?: ClassicSeat[] | null
  hostPlayerId?: string | number
  /** They have left the running game. */
  leftPlayerIds?: (string | number)[] | null
  launch?: LudoLaunch
}

type InRoom = { roomId: string }

export type GameServerEvents = {
  /** Games of one kind were switched off or on. */
  'games:access': { kind?: string; disabled?: boolean }
  'roomgame:opened': InRoom & RoomGame
  'roomgame:closed': InRoom
  'ludo:table_update': ClassicTable
  'ludo:table_closed': InRoom
  'ludo:table_started': LudoLaunch
}

/** `name`: whose coins don't do. */
type Done = { ok?: boolean; error?: string; code?: string; name?: string }
type Ask<Data, Answer = unknown> = { data: InRoom & Data; answer: Done & Answer }

export type GameClientEvents = {
  'roomgame:get': Ask<unknown, { game?: RoomGame | null }>
  'roomgame:open': Ask<{ gameId: string }>
  'roomgame:close': Ask<unknown>
  'ludo:get_table': Ask<
    unknown,
    {
      table?: ClassicTable | null
      /** The asking user, as the server sees them. */
      me?: { playerId?: string | number; seated?: boolean; host?: boolean; left?: boolean }
    }
  >
  'ludo:open_table': Ask<LudoTableOptions>
  'ludo:join_table': Ask<{ seat: number }>
  /** Gives up a seat. The host's table closes. */
  'ludo:leave_table': Ask<unknown>
  'ludo:start_table': Ask<unknown>
  'ludo:leave_game': Ask<{ gameId: string }>
}
