import { addRoomState } from '../session/useRoom'

export type BattleTeam = 'red' | 'blue'

declare module '../session/useRoom' {
  interface RoomState {
    /** Whose side people on seats are on, by their id, while teams prepare a battle or fight it. */
    battleTeams: Readonly<Record<string, BattleTeam>>
    /** The room watches something together: its seats are cinema chairs. */
    cinema: boolean
  }
}

addRoomState({ battleTeams: {}, cinema: false })
