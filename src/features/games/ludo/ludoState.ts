import type {
  Ludo106MoveOption,
  Ludo106Player,
  Ludo106PrankItem,
  Ludo106ResultItem,
  LudoMode,
  LudoPhase,
  LudoProp,
} from '@protocol/ludo'
import type { BoardPoint, BoardPos, LudoColor } from '@protocol/rules/ludoBoard'

export type LudoPlayer = Omit<Ludo106Player, 'pieces' | 'rolls'> & {
  rolls: readonly number[]
  /** Coins won; none until the server names them. */
  reward?: number
}

export type Ludo106Piece = {
  /** "UID:ID" */
  key: string
  uid: string
  color: LudoColor
  id: number
  /** Where it stands, or is heading. */
  pos: BoardPos
  /** How long it takes to get there. */
  ms: number
  moving: boolean
  /** Inside a door. */
  hidden: boolean
}

export type LudoTurn = {
  uid: string
  phase: LudoPhase
  /** By this phone's clock. */
  deadline: number
  totalMs: number
  options: readonly Ludo106MoveOption[]
  /** They have acted, and what comes next is still to be told. */
  isSpent?: boolean
}

export type LudoDice = {
  uid: string | null
  /** 0 shows no face. */
  value: number
  rolling: boolean
  /** Count sixes and lost turns: what rises is played. */
  sixTick: number
  skipTick: number
}

/** On the board as it lies unturned. */
export type Ludo106Effect = { id: number } & (
  | { kind: 'sparkle'; at: BoardPoint }
  | { kind: 'explosion'; at: BoardPoint; big: boolean }
  | { kind: 'emoji'; at: BoardPoint; face: 'cry' | 'laugh' }
  | { kind: 'missile'; from: BoardPoint; to: BoardPoint | null }
  | { kind: 'door' | 'diceProp'; at: BoardPoint }
  | { kind: 'iceFly'; from: BoardPoint; to: BoardPoint }
)

export type Ludo106PrankFlight = {
  id: number
  fromUid: string | null
  toUid: string
  itemId: string
  /** The first of ten carries their number. */
  label: boolean
}

/** What a table draws. Replaced whole at each change; parts that stay are the same objects. */
export type Ludo106State = {
  ready: boolean
  gameId: string
  mode: LudoMode
  playerCount: number
  fee: number
  prize: number
  rankShares: readonly number[]
  props: readonly LudoProp[]
  myUid: string
  /** null: the user watches. */
  myColor: LudoColor | null
  rot: number
  /** In the order of their seats. */
  players: readonly LudoPlayer[]
  pieces: readonly Ludo106Piece[]
  turn: LudoTurn | null
  dice: LudoDice
  effects: readonly Ludo106Effect[]
  emojis: readonly { id: number; uid: string; emoji: string }[]
  pranks: readonly Ludo106PrankFlight[]
  /** Each hit shakes a seat. */
  prankHits: Readonly<Record<string, number>>
  prankItems: readonly Ludo106PrankItem[] | null
  over: readonly Ludo106ResultItem[] | null
  /** The user has finished, and the game goes on. */
  myFinish: { rank: number; reward: number } | null
  /** Something is being played: nobody rolls or moves. */
  busy: boolean
}

export const newLudoState: Ludo106State = {
  ready: false,
  gameId: '',
  mode: 2,
  playerCount: 4,
  fee: 0,
  prize: 0,
  rankShares: [],
  props: [],
  myUid: '',
  myColor: null,
  rot: 0,
  players: [],
  pieces: [],
  turn: null,
  dice: { uid: null, value: 0, rolling: false, sixTick: 0, skipTick: 0 },
  effects: [],
  emojis: [],
  pranks: [],
  prankHits: {},
  prankItems: null,
  over: null,
  myFinish: null,
  busy: false,
}
