import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { logger } from '@/core/faults/logger'
import { pause } from '@/core/pause'
import { emitSocketEvent } from '../line/roomSocket'
import { leaveSeat, takeSeat } from '../roomsApi'
import type { SeatSlot } from '../roomTypes'
import { useRoomVisit } from '../roomVisit'
import { type RoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import { micAfterConnect } from './micAfterConnect'
import { closeMicForSeat, hasMusic, muteMicrophone, openMicForSeat, waitForPublishPermission } from './microphone'
import { agreeWithRoom } from './ownMute'
import { tellSeatFailure } from './tellSeatFailure'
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

const setMic = (change: Partial<RoomState['mic']>) => useRoom.setState(({ mic }) => ({ mic: { ...mic, ...change } }))

/**
 * As voice is lost, and as a rejoin begins: the seat may be gone by the time it has come back.
 * Muted by oneself or a moderator counts, whatever the engine says.
 */
export function noteBefore(): void {
  const { mySeat, seatTask, mic } = useRoom.getState()
  if (mySeat === null && plans.before) return
  const { isSelfMuted, isForced, isLost } = mic
  plans.before = {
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

/** The same for a connection that has survived the break. */
export async function followRejoin(seat: SeatGrant | null | undefined, wasMuted: Promise<boolean>): Promise<void> {
  if (!seat) {
    planOnConnect(null, wasMuted)
    await closeMicForSeat()
    if (voiceConnection()?.state === 'connected') await carryOut()
    return
  }
  plans.before = null
  await (seat.seatMuted ? closeMicForSeat() : agreeWithRoom(wasMuted))
}

/** How the microphone was before the break becomes our own choice. */
function keepMute(): void {
  if (plans.before?.wasMuted) setMic({ isSelfMuted: true })
  plans.before = null
}

async function openAsBefore(): Promise<void> {
  const { isForced, isSelfMuted: wasMuted } = useRoom.getState().mic
  const wish = micAfterConnect({ isForced, wasMuted, hasMusic: hasMusic() })
  if (wish === 'closed') await closeMicForSeat()
  else if (wish === 'openSilent') await muteMicrophone()
  else await openMicForSeat()
}

async function carryOut(): Promise<void> {
  const { openUnless, takeAgain } = plans
  try {
    if (openUnless) {
      plans.openUnless = null
      keepMute()
      await agreeWithRoom(openUnless)
      if (useRoom.getState().mySeat !== null) await openAsBefore()
    } else if (takeAgain !== null) {
      plans.takeAgain = null
      await takeBack(takeAgain)
    }
  } catch (error) {
    logger.error(error, { step: 'microphone after connecting' })
  }
}

voiceEvents.on('connected', carryOut)

/** The seat from before the break, if it is still free. */
async function takeBack(seatNumber: number): Promise<void> {
  const mine = plans
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  // Removed meanwhile, or on a seat that they have chosen themselves.
  const isOver = () => signal.aborted || plans !== mine
  try {
    const { voice, seat } = await takeAgain(roomId, seatNumber)
    if (isOver() || !voice?.token) return
    useRoom.setState({ mySeat: seatNumber })
    keepMute()
    await speakFrom(voice, seat?.seatMuted)
    emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
    // The record of a new seat says "open".
    if (!seat?.seatMuted) await agreeWithRoom(Promise.resolve(false))
  } catch (error) {
    if (isOver()) return
    // Later they would no longer expect it.
    plans.before = null
    tellSeatFailure(error, { isNews: true, until: signal })
  }
}

const isStillThere = (error: unknown) => {
  const { error: code, message } = error as { error?: string; message?: string }
  return code === 'SEAT_OCCUPIED' || message === 'Seat is already occupied'
}

async function takeAgain(roomId: string, seatNumber: number) {
  try {
    return await takeSeat(roomId, seatNumber)
  } catch (error) {
    if (!isStillThere(error)) throw error
    // It may be ourselves who sit there.
    await leaveSeat(roomId).catch(() => {})
    await pause(200)
    return takeSeat(roomId, seatNumber)
  }
}

/** On a seat that they have just chosen: nothing from before counts any more. */
export function sitAnew(config: VoiceConfig | null, isSeatMuted?: boolean): Promise<void> {
  plans = none()
  setMic({ isSelfMuted: false })
  return speakFrom(config, isSeatMuted)
}

/**
 * From listening to speaking, on a new seat: on the present connection if the service allows it there, else on one of its own.
 * Without a `config`, whose answer was lost, a new join brings it.
 */
async function speakFrom(config: VoiceConfig | null, isSeatMuted = false): Promise<void> {
  const { signal } = visit
  // They may have got up again, while the service or a browser took its time.
  const isOver = () => signal.aborted || useRoom.getState().mySeat === null
  // News of the seat may follow the answer: a mute stays on the seat they had before.
  setMic({ isForced: isSeatMuted })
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
    setMic({ isForced: true })
    muteMicrophone()
    return
  }
  const { isForced, isLost, isSelfMuted } = useRoom.getState().mic
  // It is told twice, by the answer and by the room: the second time finds nothing to lift.
  const isFreed = Boolean(oldSeat?.seatMuted && isForced)
  if (isFreed) setMic({ isForced: false })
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
