import { addRoomState, type RoomState } from '@/features/visit/useRoom'
import './videoState'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** The viewer wants the stage, also while no video is open. */
    hostOpen: boolean
  }
}

addRoomState({ hostOpen: false })

/** The room watches something, or somebody is about to choose it: a stage, a curtain, and chairs in place of seats. */
export const isCinema = ({ hostOpen, video }: RoomState): boolean => hostOpen || video !== null
