import { addRoomState } from '../session/useRoom'

declare module '../session/useRoom' {
  interface RoomState {
    /** The room watches something together: its seats are cinema chairs. */
    cinema: boolean
  }
}

addRoomState({ cinema: false })
