import type { DiceValue, LudoColor } from './rules/ludoBoard'

/** 1: the first piece home wins. 2: all four. 3: all four, with props on the board. */
export type LudoMode = 1 | 2 | 3
/** 0: an ordinary one. Paid ones: 1 small (1–3), 2 big (4–6), 3 odd, 4 even. */
export type DiceType = 0 | 1 | 2 | 3 | 4

export type Ludo106PrankItem = { id: string; price: number; priceTen: number }

export type Ludo106Config = {
  modes?: LudoMode[]
  playerCounts?: number[]
  fees?: number[]
  /** The house's part of all fees. */
  rake?: number
  /** Percentages by place, for so many players: {"4": [70, 30]}. */
  rankShares?: Record<string, number[]>
  payDiceCount?: number
  /** Of the first paid die of a game, the second … */
  payDicePrices?: number[]
  pranks?: Ludo106PrankItem[]
}

/** With which values a piece may move now. */
export type Ludo106MoveOption = { pieceId: number; values: number[] }

export type Ludo106Player = {
  uid: string
  /** Their order at the table. */
  seat: number
  color: LudoColor
  name?: string
  avatar?: string
  isBot?: boolean
  /** "robot": one plays for them. */
  status?: 'robot' | 'surrendered' | (string & {})
  /** Their place, once they have finished. */
  rank?: number
  /** Rolled and not yet used. */
  rolls?: number[]
  payDiceLeft?: number
  /** Pieces they have sent home, and lost. */
  kickNum?: number
  kickedNum?: number
  /** Frozen: they miss a turn. */
  ice?: boolean
  pieces?: { id: number; pos: number }[]
}

export type LudoPropType = 'bomb' | 'door' | 'dice' | 'missile' | 'ice'
export type LudoProp = { pos: number; type: LudoPropType }
export type LudoPhase = 'roll' | 'move'

/** A whole game, as it stands. */
export type Ludo106Snapshot = {
  gameId: string
  mode: LudoMode
  playerCount: number
  fee: number
  prize: number
  rankShares?: number[]
  props?: LudoProp[]
  /** Names no player when the user only watches. */
  myUid: string
  players: Ludo106Player[]
  turn?: { uid: string; phase: LudoPhase; timeLeftMs: number; options?: Ludo106MoveOption[] } | null
  pranks?: Ludo106PrankItem[]
}

/** A piece that was sent home. */
export type Ludo106Kick = { uid: string; pieceId: number; from: number }

export type Ludo106ResultItem = {
  uid: string
  rank: number
  reward?: number
  kickNum?: number
  kickedNum?: number
  isBot?: boolean
}

export type Ludo106Seat = { uid?: string; name?: string; avatar?: string; isBot?: boolean } | null

/** The table of a room. */
export type Ludo106RoomTable = {
  roomId: string
  status: 'open' | 'live'
  gameId?: string
  mode: LudoMode
  /** 0: free. */
  fee: number
  seats: Ludo106Seat[]
}

/** A match somebody waits for. */
export type LudoTicket = { ticketId: string; mode: LudoMode; players: number; fee: number }

type InGame = { gameId?: string }

/** What happens at a table, one after the other. */
export type LudoGameEvents = {
  'l106:turn': InGame & {
    uid: string
    phase: LudoPhase
    timeLeftMs: number
    options?: Ludo106MoveOption[]
    rolls?: number[]
  }
  'l106:rolled': InGame & {
    uid: string
    latest?: number
    values?: number[]
    /** The third six in a row: turn and rolls are lost. */
    skip?: boolean
    rolls?: number[]
    payDiceLeft?: number
  }
  'l106:moved': InGame & {
    uid: string
    pieceId: number
    from: number
    /** Where it rests in the end. */
    to: number
    path?: number[] | null
    kickBacks?: Ludo106Kick[]
    prop?: {
      type: LudoPropType
      pos: number
      /** The exit of a door. */
      doorToPos?: number
      iceUid?: string
      kickBacks?: Ludo106Kick[]
    } | null
    /** Their last step. */
    win?: boolean
    extraRoll?: boolean
    rolls?: number[]
  }
  'l106:status': InGame & { uid: string; status: string }
  'l106:ice': InGame & { uid: string; ice: boolean }
  'l106:rank': InGame & { uid: string; rank: number; reward?: number }
  'l106:over': InGame & { items?: Ludo106ResultItem[] }
}

export type LudoServerEvents = LudoGameEvents & {
  'l106:match_update': { ticketId: string; seats?: Ludo106Seat[]; waitedMs?: number }
  'l106:start': { gameId: string; snapshot?: Ludo106Snapshot }
  'l106:emoji': InGame & { uid: string; emoji: string }
  'l106:prank': InGame & { fromUid?: string; toUid: string; itemId: string; count?: number }
  'l106r:table': { roomId: string; table: Ludo106RoomTable | null }
  'l106r:result': {
    roomId: string
    gameId: string
    winner?: { name?: string; avatar?: string; isBot?: boolean }
    prize?: number
    commission?: number
  }
}

type Done = { ok?: boolean; error?: string; code?: string }
type Ask<Data, Answer = unknown> = { data: Data; answer: Done & Answer }
type Table = { table?: Ludo106RoomTable | null; uid?: string }
type Game = { gameId: string }
type Room = { roomId: string }

export type LudoClientEvents = {
  'l106:config': Ask<
    undefined,
    {
      config?: Ludo106Config
      /** The user's coins. */
      balance?: number
      activeGameId?: string | null
      /** Their match goes on at the table of this room, in place of one that `activeGameId` names. */
      activeRoomId?: string | null
      /** null: nobody waits. Older servers don't say. */
      ticket?: LudoTicket | null
    }
  >
  'l106:match': Ask<{ mode: LudoMode; players: number; fee: number }, { ticketId?: string; balance?: number }>
  'l106:cancel': Ask<{ ticketId: string }>
  'l106:enter': Ask<Game, { snapshot?: Ludo106Snapshot }>
  'l106:roll': Ask<Game & { diceType: DiceType }>
  'l106:move': Ask<Game & { pieceId: number; dice: DiceValue }>
  'l106:unrobot': Ask<Game>
  'l106:surrender': Ask<Game>
  'l106:emoji': Ask<Game & { emoji: string }>
  'l106:prank': Ask<Game & { toUid: string; itemId: string; count: 1 | 10 }>
  'l106r:get': Ask<Room, Table>
  'l106r:sit': Ask<Room & { seat: number }, Table>
  'l106r:stand': Ask<Room, Table>
  'l106r:set': Ask<Room & { mode?: LudoMode; fee?: number }, Table>
  'l106r:bot': Ask<Room & { seat: number; add: boolean }, Table>
  'l106r:start': Ask<Room, Table>
}
