import { type ReactNode, useEffect } from 'react'
import { authEvents } from '@/core/buses'
import { setTimerFreezeBeaconRoomActive } from './line/timerFreezeBeacon'
import {
  clearPendingRoomGame,
  enterRoom,
  exitRoom,
  exitRoomAtOnce,
  minimizeRoom,
  queueRoomGame,
  type RoomVisit,
  registerLeaveHandler,
  restoreRoom,
  updateRoomInfo,
  useRoomVisit,
} from './roomVisit'
import { useRoomNotice } from './useRoomNotice'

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
  useRoomNotice()

  useEffect(() => {
    if (!isRoomActive) return
    setTimerFreezeBeaconRoomActive(true)
    return () => setTimerFreezeBeaconRoomActive(false)
  }, [isRoomActive])

  useEffect(() => {
    // Children listen first: the connection still has to know which room it leaves.
    const off = authEvents.on('AUTH_LOGOUT', exitRoomAtOnce)
    return () => {
      off()
      exitRoomAtOnce()
    }
  }, [])
  return children
}

export const useLiveRoomContext = (): LiveRoomValue => ({ ...useRoomVisit(), ...operations })
