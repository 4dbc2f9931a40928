import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { logger } from '@/core/faults/logger'
import { pause } from '@/core/pause'
import { emitSocketEvent } from '../line/roomSocket'
import { loadRoom } from '../loadRoom'
import * as seats from '../people/seats'
import type { SeatSlot } from '../roomTypes'
import { useRoomVisit } from '../roomVisit'
import { type RoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import { micAfterConnect } from './micAfterConnect'
import { closeMicForSeat, hasMusic, muteMicrophone, openMicForSeat, waitForPublishPermission } from './microphone'
import { agreeWithRoom, tellRoom } from './ownMute'
import { takeAgain } from './takeAgain'
import { tellSeatFailure } from './tellSeatFailure'
import { connectVoice, disconnectVoice, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'
import { isHeldShut } from './voiceState'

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

// Whoever sits down begins anew, whether the room tells of it first or the answer. What comes after that counts.
useRoom.subscribe(({ mySeat }, before) => {
  if (mySeat !== null && before.mySeat === null) setMic({ isForced: false, isSelfMuted: false })
})

/**
 * As voice is lost, and as a rejoin begins: the seat may be gone by the time it has come back.
 * Muted by oneself or a moderator counts, whatever the engine says.
 */
export function noteBefore(): void {
  const room = useRoom.getState()
  const { mySeat, seatTask, mic } = room
  if (mySeat === null && plans.before) return
  plans.before = {
    seat: seatTask === 'leaving' ? null : mySeat,
    wasMuted: mySeat !== null && (mic.isSelfMuted || mic.isLost || isHeldShut(room)),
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
  if (seat.seatMuted) {
    plans.before = null
    return closeMicForSeat()
  }
  keepMute()
  await agreeWithRoom(wasMuted)
}

/** Muted before the break is our own choice after it, whoever it was: news of a release may be missing. */
function keepMute(): void {
  if (plans.before?.wasMuted && useRoom.getState().mic.isMuted) setMic({ isSelfMuted: true })
  plans.before = null
}

async function openAsBefore(): Promise<void> {
  const room = useRoom.getState()
  const wish = micAfterConnect({
    isForced: isHeldShut(room),
    wasMuted: room.mic.isSelfMuted,
    hasMusic: hasMusic(),
  })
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
    const { voice, seat } = (await takeAgain(roomId, seatNumber, isOver)) ?? {}
    if (isOver() || !voice?.token) return
    showOwnSeat(seatNumber, seat)
    keepMute()
    await speakFrom(voice)
    emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
    loadRoom({ isQuiet: true })
  } catch (error) {
    if (isOver()) return
    // Later they would no longer expect it.
    plans.before = null
    tellSeatFailure(error, { isNews: true, until: signal })
  }
}

/** By the answer of the server, unless the room has told of it: then that is newer. */
export function showOwnSeat(seatNumber: number, seat?: SeatGrant): void {
  useRoom.setState(({ seats: slots, me }) => {
    const isTold = seats.seatOf(slots, me.id) === seatNumber
    return { mySeat: seatNumber, seats: isTold ? slots : seats.mute(slots, seatNumber, seat?.seatMuted === true) }
  })
}

/** On a seat that they have just chosen: nothing from before counts any more. */
export function sitAnew(config: VoiceConfig | null): Promise<void> {
  plans = none()
  return speakFrom(config)
}

/**
 * From listening to speaking, on a new seat: on the present connection if the service allows it there, else on one of its own.
 * Without a `config`, whose answer was lost, a new join brings it.
 */
async function speakFrom(config: VoiceConfig | null): Promise<void> {
  const { signal } = visit
  // They may have got up again, while the service or a browser took its time.
  const isOver = () => signal.aborted || useRoom.getState().mySeat === null
  // The record of a new seat says "open".
  agreeWithRoom(Promise.resolve(false))
  if (isHeldShut(useRoom.getState())) {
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
export function followMove(oldSeat: SeatSlot | undefined): void {
  const room = useRoom.getState()
  if (isHeldShut(room)) {
    muteMicrophone()
    return
  }
  const { isMuted, isSelfMuted, isLost } = room.mic
  // It is told twice, by the answer and by the room: the second time finds it open.
  if (!isMuted || isSelfMuted || !(oldSeat?.seatMuted || isLost)) return
  // Voice may be away just now.
  if (plans.before) plans.before.wasMuted = false
  openMicForSeat().then(
    () => tellRoom(false),
    () => {},
  )
}

/** A connection that is being rebuilt gets more time. */
async function isAllowed(): Promise<boolean> {
  for (let tries = 0; tries < 3; tries++) {
    if (await waitForPublishPermission()) return true
    if (voiceConnection()?.state !== 'reconnecting') return false
  }
  return false
}
