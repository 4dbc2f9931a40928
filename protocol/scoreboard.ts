import type { ToRoom } from './toRoom'

/** When points are lost. Leaving the room always loses them. */
export type ClearMode = 'leave_seat' | 'leave_room'

type ScoreboardStatus = 'running' | 'idle' | 'off'

/**
 * What has just happened: the first start, a start on a board that was there, the end of a round, the end of the board.
 */
export type ScoreboardAct = 'open' | 'clean' | 'prepare' | 'close'

type ScoreboardSeat = {
  seatNumber: number
  score: number
  /** From 1 to 6. */
  boardLevel: number
  /** An id. */
  user: string | null
}

/** Hidden people come masked, like everybody else by their id. */
export type ScoreboardStanding = { user: string; nick: string; avatar: string | null; score: number }

/** The best come first. */
export type ScoreboardResult = { draw: boolean; standings: ScoreboardStanding[] }

export type ScoreboardState = {
  /** "running" while a round counts, "off" without a board. */
  status: ScoreboardStatus
  clearMode: ClearMode
  /** Ends by hand. */
  isManual: boolean
  /** In seconds. */
  duration: number
  /** Both as ISO text. */
  startedAt: string | null
  endsAt: string | null
  roundId: string | null
}

/** The whole board, at every change. */
export type ScoreboardNews = ScoreboardState & {
  roomId: string
  act?: ScoreboardAct
  /** The server's clock, in milliseconds. */
  serverNow: number
  seats: ScoreboardSeat[]
  hostName: string
  /** With "clean". */
  lastWinnerName?: string | null
  /** Of the round that has just ended. */
  result?: ScoreboardResult | null
}

export type ScoreboardRoundSummary = {
  roundId: string
  /** None when nobody won. */
  winner?: { nick: string; avatar: string | null } | null
  startedAt: string
}

export type ScoreboardRoundDetail = {
  roundId: string
  /** The best come first. */
  users: { nick: string; avatar: string | null; score: number }[]
  startedAt: string
  endedAt: string
}

export type ScoreboardServerEvents = {
  'scoreboard:nty': ScoreboardNews
  'scoreboard:history_result': { roomId: string; rounds?: ScoreboardRoundSummary[]; failed?: boolean }
  'scoreboard:detail_result': {
    roomId: string
    roundId: string
    detail?: ScoreboardRoundDetail | null
    failed?: boolean
  }
}

/** Answered by events of their own. */
export type ScoreboardClientEvents = {
  /** `v`: the form of the board that the app reads. */
  'scoreboard:get': ToRoom<{ v: 2 }>
  /** No minutes: until it is stopped by hand. */
  'scoreboard:start': ToRoom<{ clearMode: ClearMode; durationMinutes: number }>
  'scoreboard:stop': ToRoom
  'scoreboard:close': ToRoom
  'scoreboard:history': ToRoom
  'scoreboard:detail': ToRoom<{ roundId: string }>
}
