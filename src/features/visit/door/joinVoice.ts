import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { call } from '@/core/calls/call'
import { logger } from '@/core/faults/logger'
import { emitSocketEvent } from '../line/roomSocket'
import { useRoomVisit } from '../roomVisit'
import { roomVoice } from '../roomVoice'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { hasMusic } from '../voice/microphone'
import { noteBefore, planSeat } from '../voice/seatVoice'
import { preloadVoice, setVoice } from '../voice/voiceLink'

/** The service needs this long to notice that somebody has gone. */
const PAUSE_AFTER_END_MS = 800
const ASK_TO_LISTEN_AFTER_MS = 500
/** The engine holds everything up while it starts: better when the answers are on their way than before anybody asked. */
const CALLS_FIRST_MS = 50

/** Before a join. Whoever is in the room already keeps a connection that still lives. */
export async function prepareVoice(isRejoin: boolean): Promise<void> {
  visit.after(CALLS_FIRST_MS, preloadVoice)
  if (isRejoin) noteBefore()
  if (isRejoin && roomVoice.isAlive()) return
  const isOff = roomVoice.state() === 'off'
  const { activeRoomId: roomId } = useRoomVisit.getState()
  // Or the room would take the music for ended.
  if (roomId && hasMusic()) emitSocketEvent('voice:host_reconnecting', { roomId })
  await roomVoice.disconnect()
  if (!isOff) await new Promise((resolve) => setTimeout(resolve, PAUSE_AFTER_END_MS))
}

type JoinVoice = { voice?: VoiceConfig; seat?: SeatGrant | null }

/** After a join, whose answer says whether there is a seat. */
export function takeUpVoice({ voice, seat }: JoinVoice): void {
  if (useRoom.getState().voice.outage === 'elsewhere') return

  // Whoever has sat down since then is connecting with a newer answer.
  if (!seat && roomVoice.state() === 'connecting') return

  if (!voice?.token) visit.after(ASK_TO_LISTEN_AFTER_MS, listen)
  else {
    planSeat(seat)
    if (!roomVoice.isAlive()) roomVoice.connect(voice)
  }
}

/** The join came without a word about voice. Whoever gets none here either hears nothing until they ask again. */
async function listen(): Promise<void> {
  const { signal } = visit
  const { activeRoomId } = useRoomVisit.getState()
  if (!activeRoomId || roomVoice.isAlive()) return
  try {
    const params = { id: activeRoomId }
    const options = { reads: true, timeoutMs: 10_000 }
    const config = await call('POST /voice/rooms/:id/listener-credentials', params, undefined, options)
    const isUsable = config.token && config.serverUrl && config.roomName
    if (isUsable && !signal.aborted) await roomVoice.connect(config)
  } catch (error) {
    if (!signal.aborted) setVoice({ outage: 'gone' })
    logger.error(error, { step: 'listener credentials', roomId: activeRoomId })
  }
}
