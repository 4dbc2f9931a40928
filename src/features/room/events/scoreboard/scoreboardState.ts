import type { ClearMode, ScoreboardResult, ScoreboardState } from '@protocol/scoreboard'
import { addRoomPart } from '@/features/visit/roomParts'
import { addRoomState, type RoomState } from '@/features/visit/useRoom'
import { maskStandings } from './maskStandings'

/** How somebody on a seat stands. */
export type SeatScore = { score: number; level: number; user: string | null }

export type RoundPlan = {
  clearMode: ClearMode
  /** 0: until it is stopped by hand. */
  minutes: number
}

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Null: the room has none. */
    scoreboard: ScoreboardState | null
    /** By seat number minus one. Every board brings new records: read single fields of them. */
    seatScores: Readonly<Record<number, SeatScore>>
    /** The result on show. */
    scoreboardResult: ScoreboardResult | null
    /** What we have started last. */
    lastRound: RoundPlan
  }
}
addRoomState({
  scoreboard: null,
  seatScores: {},
  scoreboardResult: null,
  lastRound: { clearMode: 'leave_seat', minutes: 0 },
})
addRoomPart({
  mask: ({ scoreboardResult }, hidden) => ({
    scoreboardResult: scoreboardResult && maskStandings(scoreboardResult, hidden),
  }),
})

/** What the host's choice begins with: the present board, or the last one. */
export function plannedRound({ scoreboard, lastRound }: RoomState): RoundPlan {
  if (!scoreboard) return lastRound
  const { clearMode, isManual, duration } = scoreboard
  return { clearMode, minutes: isManual ? 0 : Math.round(duration / 60) }
}

/** Of whoever sits there now: the points of somebody who has just left the seat aren't theirs. */
export function seatScoreOf({ seatScores, seats }: RoomState, index: number): SeatScore | undefined {
  const standing = seatScores[index]
  return standing?.user && standing.user !== seats[index]?.id ? undefined : standing
}

/** Whether leaving the room would cost us points. */
export function hasPointsToLose({ scoreboard, seatScores, me }: RoomState): boolean {
  const own = Object.values(seatScores).find(({ user }) => user === me.id)
  return scoreboard?.status === 'running' && own !== undefined && own.score > 0
}
