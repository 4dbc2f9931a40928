import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { detachRoomEvents, emitSocketEvent } from '../line/roomSocket'
import { exitRoom, useRoomVisit } from '../roomVisit'
import { roomVoice } from '../roomVoice'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { noVoice } from '../voice/voiceState'

/**
 * Somebody was removed, or the room is gone: they hear and receive nothing more, and no reconnect brings them back.
 * However they close the notice, they leave.
 */
export async function endVisitByServer(notice: { title: string; message: string; icon: IconName }): Promise<void> {
  const { activeRoomId: roomId, visitNumber } = useRoomVisit.getState()
  if (!roomId || visit.signal.aborted) return
  // Whatever waits for this visit, rejoins among it, gives up now.
  visit.end()
  detachRoomEvents()
  roomVoice.disconnect()
  useRoom.setState({ mySeat: null, voice: noVoice })
  emitSocketEvent('voice:leave_room', { roomId })
  await dialog.tell({ ...notice, tone: 'error', isNews: true })
  if (useRoomVisit.getState().visitNumber === visitNumber) await exitRoom()
}
