import { type ReactNode, useEffect } from 'react'
import { authEvents } from '@/core/buses'
import {
  dropVisit,
  enterRoom,
  exitRoom,
  minimizeRoom,
  type RoomVisit,
  registerLeaveHandler,
  restoreRoom,
  useRoomVisit,
} from './roomVisit'

const operations = { enterRoom, minimizeRoom, restoreRoom, exitRoom, registerLeaveHandler }

export type LiveRoomValue = RoomVisit & typeof operations

/** Ends the room visit together with the session, and with the app when that has to start again. */
export function LiveRoomProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    // Children listen first: the connection still has to know which room it leaves.
    const off = authEvents.on('AUTH_LOGOUT', dropVisit)
    return () => {
      off()
      dropVisit()
    }
  }, [])
  return children
}

export const useLiveRoomContext = (): LiveRoomValue => ({ ...useRoomVisit(), ...operations })
