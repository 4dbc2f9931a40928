import { type ReactNode, useEffect } from 'react'
import { authEvents } from '@/core/buses'
import { startRoomKeepAlive, stopRoomKeepAlive } from '@/platform/roomKeepAlive'
import {
  clearPendingRoomGame,
  dropVisit,
  enterRoom,
  exitRoom,
  minimizeRoom,
  queueRoomGame,
  type RoomVisit,
  registerLeaveHandler,
  restoreRoom,
  updateRoomInfo,
  useRoomVisit,
} from './roomVisit'
import { setTimerFreezeBeaconRoomActive } from './timerFreezeBeacon'

const operations = {
  enterRoom,
  minimizeRoom,
  restoreRoom,
  exitRoom,
  registerLeaveHandler,
  updateRoomInfo,
  queueRoomGame,
  clearPendingRoomGame,
}

export type LiveRoomValue = RoomVisit & typeof operations

/** What runs along with a room visit. It ends together with the session, and with the app when that has to start again. */
export function LiveRoomProvider({ children }: { children: ReactNode }) {
  const isRoomActive = useRoomVisit((visit) => visit.isRoomActive)

  useEffect(() => {
    if (!isRoomActive) return
    startRoomKeepAlive()
    setTimerFreezeBeaconRoomActive(true)
    return () => {
      stopRoomKeepAlive()
      setTimerFreezeBeaconRoomActive(false)
    }
  }, [isRoomActive])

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
