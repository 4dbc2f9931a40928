import { addRoomState } from '../../session/useRoom'

export type ScoreboardState = {
  /** "running" while a round counts. */
  status: string
  /** When points are lost: "leave_seat" or "leave_room". */
  clearMode: string
  /** Ends by hand. */
  isManual: boolean
  /** In seconds. */
  duration: number
  startedAt: string | null
  endsAt: string | null
  roundId: string | null
}

declare module '../../session/useRoom' {
  interface RoomState {
    /** Null: the room has none. */
    scoreboard: ScoreboardState | null
  }
}
addRoomState({ scoreboard: null })
