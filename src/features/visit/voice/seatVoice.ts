import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { logger } from '@/core/faults/logger'
import { pause } from '@/core/pause'
import { emitSocketEvent } from '../line/roomSocket'
import { leaveSeat, takeSeat } from '../roomsApi'
import type { SeatSlot } from '../roomTypes'
import { useRoomVisit } from '../roomVisit'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { micAfterConnect } from './micAfterConnect'
import { closeMicForSeat, hasMusic, muteMicrophone, openMicForSeat, waitForPublishPermission } from './microphone'
import { connectVoice, disconnectVoice, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'

/** What has to be done once voice is connected, each once. */
type Plans = {
  /** A seat is ours: the microphone opens, unless this says that we had muted it before. */
  openUnless: Promise<boolean> | null
  /** A seat that was ours. */
  takeAgain: number | null
  /** How the microphone was when voice was given up. Kept until a join succeeds. */
  before: { seat: number | null; wasMuted: boolean } | null
}

const none = (): Plans => ({ openUnless: null, takeAgain: null, before: null })
let plans = none()
visit.onStart(() => {
  plans = none()
})

/**
 * For a seat that ends by somebody's wish: voice that comes back later doesn't sit down there again.
 * The service's own release of a seat, whose voice was away for too long, is nobody's wish.
 */
export function endSeat(): Promise<void> {
  plans = none()
  return closeMicForSeat()
}

const setForced = (isForced: boolean) => useRoom.setState(({ mic }) => ({ mic: { ...mic, isForced } }))

/** Muted by oneself or a moderator counts, whatever the engine says. */
function noteBefore(): void {
  const { mySeat, seatTask, mic } = useRoom.getState()
  const { isSelfMuted, isForced, isLost } = mic
  plans.before ??= {
    seat: seatTask === 'leaving' ? null : mySeat,
    wasMuted: mySeat !== null && (isSelfMuted || isForced || isLost),
  }
}

voiceEvents.on('lost', noteBefore)
voiceEvents.on('replaced', noteBefore)

/** After a join: what a new connection has to do about the seat it gave, or about the one that was lost. */
export function planOnConnect(seat: SeatGrant | null | undefined, wasMuted: Promise<boolean>): void {
  // The muted seat decides, now and when it is left.
  if (seat?.seatMuted) plans.before = null
  plans.openUnless = seat && !seat.seatMuted ? wasMuted : null
  plans.takeAgain = seat ? null : (plans.before?.seat ?? null)
}

/** Who comes back after a new start of the app stays as they were. */
async function recall(wasMuted: Promise<boolean>): Promise<void> {
  const { signal } = visit
  if (plans.before || !(await wasMuted) || signal.aborted) return
  plans.before ??= { seat: useRoom.getState().mySeat, wasMuted: true }
  useRoom.setState(({ mic }) => ({ mic: { ...mic, isSelfMuted: true } }))
}

async function openAsBefore(): Promise<void> {
  const wish = micAfterConnect({
    isForced: useRoom.getState().mic.isForced,
    wasMuted: plans.before?.wasMuted ?? false,
    hasMusic: hasMusic(),
  })
  plans.before = null
  if (wish === 'closed') await closeMicForSeat()
  else if (wish === 'openSilent') await muteMicrophone()
  else await openMicForSeat()
}

voiceEvents.on('connected', async () => {
  const mine = plans
  const { openUnless, takeAgain } = mine
  try {
    if (openUnless) {
      plans.openUnless = null
      await recall(openUnless)
      if (useRoom.getState().mySeat !== null) await openAsBefore()
    } else if (takeAgain !== null) {
      plans.takeAgain = null
      await takeBack(takeAgain).catch((error) => {
        // Later they would no longer expect it.
        mine.before = null
        throw error
      })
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
  await speakFrom(answer.voice, answer.seat?.seatMuted)
  emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
}

/**
 * From listening to speaking, on a new seat: on the present connection if the service allows it there, else on one of its own.
 * Without a `config`, whose answer was lost, a new join brings it.
 */
export async function speakFrom(config: VoiceConfig | null, isSeatMuted = false): Promise<void> {
  const { signal } = visit
  // They may have got up again, while the service or a browser took its time.
  const isOver = () => signal.aborted || useRoom.getState().mySeat === null
  // News of the seat may follow the answer: a mute stays on the seat they had before.
  setForced(isSeatMuted)
  if (isSeatMuted) {
    plans.openUnless = null
    plans.before = null
    if (!voiceConfig() && config) connectVoice(config)
    return
  }
  if (voiceConnection()?.state === 'connected' && (await isAllowed())) {
    if (!isOver()) await openAsBefore().catch(() => {})
    return
  }
  if (isOver()) return
  if (voiceConfig()) {
    await disconnectVoice()
    await pause(80)
  }
  if (isOver()) return
  if (!config) return voiceEvents.emit('lost')
  plans.openUnless = Promise.resolve(false)
  connectVoice(config)
}

/**
 * After a move the new seat decides, as if they had sat down there first. Their own mute goes with them,
 * and a microphone that couldn't be had gets another try.
 */
export function followMove(oldSeat: SeatSlot | undefined, isSeatMuted = false): void {
  if (isSeatMuted) {
    setForced(true)
    muteMicrophone()
    return
  }
  const { isForced, isLost, isSelfMuted } = useRoom.getState().mic
  // It is told twice, by the answer and by the room: the second time finds nothing to lift.
  const isFreed = Boolean(oldSeat?.seatMuted && isForced)
  if (isFreed) setForced(false)
  if (isSelfMuted || !(isFreed || isLost)) return
  // Voice may be away just now.
  if (plans.before) plans.before.wasMuted = false
  openMicForSeat().catch(() => {})
}

/** A connection that is being rebuilt gets more time. */
async function isAllowed(): Promise<boolean> {
  for (let tries = 0; tries < 3; tries++) {
    if (await waitForPublishPermission()) return true
    if (voiceConnection()?.state !== 'reconnecting') return false
  }
  return false
}
