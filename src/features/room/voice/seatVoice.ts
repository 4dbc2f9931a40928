import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { logger } from '@/core/logger'
import { emitSocketEvent } from '../session/roomSocket'
import { leaveSeat, takeSeat } from '../session/roomsApi'
import { useRoomVisit } from '../session/roomVisit'
import { useRoom } from '../session/useRoom'
import { visit } from '../session/visit'
import { micAfterConnect } from './micAfterConnect'
import { closeMicForSeat, hasMusic, openMicForSeat, waitForPublishPermission } from './microphone'
import { connectVoice, disconnectVoice, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'

/** What has to be done once voice is connected, each once. */
type Plans = {
  /** A seat that is ours. */
  openOn: number | null
  /** A seat that was ours. */
  takeAgain: number | null
  /** How the microphone was when voice was given up. Kept until a join succeeds. */
  before: { seat: number | null; wasMuted: boolean } | null
}

const none = (): Plans => ({ openOn: null, takeAgain: null, before: null })
let plans = none()
visit.onStart(() => {
  plans = none()
})

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

const setForced = (isForced: boolean) => useRoom.setState(({ mic }) => ({ mic: { ...mic, isForced } }))

/** Muted by oneself or a moderator counts, whatever the engine says. */
function noteBefore(): void {
  const { mySeat, mic } = useRoom.getState()
  plans.before ??= { seat: mySeat, wasMuted: mySeat !== null && (mic.isSelfMuted || mic.isForced) }
}

voiceEvents.on('lost', noteBefore)

/** After a join: what a new connection has to do about the seat it gave, or about the one that was lost. */
export function planOnConnect(seat?: SeatGrant | null): void {
  const { before } = plans
  plans.openOn = seat && !seat.seatMuted ? seat.seatNumber : null
  plans.takeAgain = seat ? null : (before?.seat ?? null)
}

async function openAsBefore(): Promise<void> {
  const wish = micAfterConnect({
    isForced: useRoom.getState().mic.isForced,
    wasMuted: plans.before?.wasMuted ?? false,
    hasMusic: hasMusic(),
  })
  plans.before = null
  if (wish === 'closed') await closeMicForSeat()
  else await openMicForSeat({ isSilent: wish === 'openSilent' })
}

voiceEvents.on('connected', async () => {
  const { openOn, takeAgain } = plans
  try {
    if (openOn !== null) {
      plans.openOn = null
      await openAsBefore()
    } else if (takeAgain !== null) {
      plans.takeAgain = null
      await takeBack(takeAgain)
    }
  } catch (error) {
    logger.error(error, { step: 'microphone after connecting' })
  }
})

const isStillThere = (error: unknown) => {
  const { error: code, message } = error as { error?: string; message?: string }
  return code === 'SEAT_OCCUPIED' || message === 'Seat is already occupied'
}

/** The seat from before the break, if it is still free. */
async function takeBack(seatNumber: number): Promise<void> {
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  let answer: Awaited<ReturnType<typeof takeSeat>>
  try {
    answer = await takeSeat(roomId, seatNumber)
  } catch (error) {
    if (!isStillThere(error)) throw error
    // It may be ourselves who sit there.
    await leaveSeat(roomId)
    await pause(200)
    answer = await takeSeat(roomId, seatNumber)
  }
  if (signal.aborted || !answer.voice?.token) return
  useRoom.setState({ mySeat: seatNumber })
  await speakFrom(seatNumber, answer.voice, answer.seat?.seatMuted)
  emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
}

/** From listening to speaking: on the present connection if the service allows it there, else on one of its own. */
export async function speakFrom(seatNumber: number, config: VoiceConfig, isSeatMuted = false): Promise<void> {
  const { signal } = visit
  if (isSeatMuted) {
    plans.openOn = null
    plans.before = null
    setForced(true)
    if (!voiceConfig()) connectVoice(config)
    return
  }
  if (voiceConnection()?.state === 'connected' && (await isAllowed())) {
    if (!signal.aborted) await openAsBefore().catch((error) => logger.error(error))
    return
  }
  if (signal.aborted) return
  if (voiceConfig()) {
    await disconnectVoice()
    await pause(80)
  }
  if (signal.aborted) return
  plans.openOn = seatNumber
  connectVoice(config)
}

/** A connection that is being rebuilt gets more time. */
async function isAllowed(): Promise<boolean> {
  for (let tries = 0; tries < 3; tries++) {
    if (await waitForPublishPermission()) return true
    if (voiceConnection()?.state !== 'reconnecting') return false
  }
  return false
}
