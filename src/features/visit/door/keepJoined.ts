import type { AppSocket } from '@/core/connection/socket'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { followSocket } from '../line/roomSocket'
import { exitRoom, registerLeaveHandler, useRoomVisit } from '../roomVisit'
import { visit } from '../visit'
import { catchUp, handleJoinRoom } from './joinRoom'
import { handleLeaveRoomInternal } from './leaveRoom'

/** So long a visit waits for the live connection. Then it does without, as far as that goes. */
const PATIENCE_MS = 5000

/** Joins the visited room: at its start, and again whenever the connection has come back. Gives back how to stop. */
export function keepJoined(socket: AppSocket | null, isConnected: boolean): (() => void) | undefined {
  const { activeRoomId } = useRoomVisit.getState()
  followSocket(socket)
  if (!activeRoomId || visit.signal.aborted) return
  registerLeaveHandler(() => handleLeaveRoomInternal(activeRoomId))

  if (!socket || !isConnected) return visit.after(PATIENCE_MS, () => (socket ? handleJoinRoom() : sayDisconnected()))
  // The room hasn't heard of somebody who joined just before.
  catchUp()
}

async function sayDisconnected(): Promise<void> {
  const { signal } = visit
  const t = i18n.bind('liveRoom')
  const [title, message] = [t('room.connectionError'), t('room.connectionErrorMessage')]
  await dialog.tell({ title, message, tone: 'error', icon: 'wifi-outline' })
  if (!signal.aborted) await exitRoom()
}
