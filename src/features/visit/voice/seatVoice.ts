import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { pause } from '@/core/pause'
import { audioDevice } from '@/platform/voice/audioDevice'
import { emitSocketEvent } from '../line/roomSocket'
import { loadRoom } from '../loadRoom'
import * as seats from '../people/seats'
import { useRoomVisit } from '../roomVisit'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { tellMic } from './ownMute'
import { takeAgain } from './takeAgain'
import { tellSeatFailure } from './tellSeatFailure'
import { connectVoice, disconnectVoice, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'
import { isHeldShut } from './voiceState'

const RIGHT_MS = 3000

type Plans = {
  /** The seat as voice was lost, and whether the microphone was open there. Kept until a join gives one. */
  before: { seat: number | null; wasOpen: boolean } | null
  /** The last join gave none: that seat is taken again once voice is connected. */
  isDue: boolean
}

const none = (): Plans => ({ before: null, isDue: false })
let plans = none()

/**
 * For a seat that ends by somebody's wish: voice that comes back later doesn't sit down there again.
 * The service's own release of a seat, whose voice was away for too long, is nobody's wish.
 */
export function endSeat(): void {
  plans = none()
}
visit.onStart(endSeat)

/** As voice is lost, and as a rejoin begins: the seat may be gone by the time it has come back. */
export function noteBefore(): void {
  plans.before = lastSeat()
}

/** The present one, or the one that is still to be taken again. */
function lastSeat() {
  const room = useRoom.getState()
  const { mySeat, seatTask, mic } = room
  if (mySeat === null && plans.before) return plans.before
  return { seat: seatTask === 'leaving' ? null : mySeat, wasOpen: mic.wants === 'open' && !isHeldShut(room) }
}

/** Before what may cost them the seat. Gives back how to take it again if it has: nothing else may have ended it since. */
export function rememberSeat(): () => void {
  const mine = plans
  const before = lastSeat()
  return () => {
    // Or it is being taken again already.
    if (plans !== mine || plans.before?.seat || useRoom.getState().mySeat !== null) return
    plans.before = before
    planSeat(null)
  }
}

voiceEvents.on('lost', noteBefore)
voiceEvents.on('replaced', noteBefore)

/** After a join, by the seat it gave. */
export function planSeat(seat: SeatGrant | null | undefined): void {
  if (seat) plans = none()
  plans.isDue = !seat
  if (voiceConnection()?.state === 'connected') carryOut()
}

async function carryOut(): Promise<void> {
  const { before, isDue } = plans
  plans.isDue = false
  if (isDue && before?.seat) await takeBack(before.seat, before.wasOpen)
}
voiceEvents.on('connected', carryOut)

/** The seat from before the break, if it is still free. */
async function takeBack(seatNumber: number, wasOpen: boolean): Promise<void> {
  const mine = plans
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  // Removed meanwhile, or on a seat that they have chosen themselves.
  const isOver = () => signal.aborted || plans !== mine
  // A question that still waits was about the seat that is gone. On this one, a moderator's word counts at once.
  tellMic('answer')
  // Muted by a moderator since they lost it, or asked for a place elsewhere.
  const isSilenced = !wasOpen || isHeldShut(useRoom.getState())
  try {
    const { voice, seat } = (await takeAgain(roomId, seatNumber, isOver)) ?? {}
    if (isOver() || !voice?.token) return
    plans.before = null
    // Muted before the break is our own choice after it, whoever it was: news of a release may be missing.
    if (isSilenced || useRoom.getState().mic.wants === 'muted') tellMic('mute')
    showOwnSeat(seatNumber, seat)
    await speakFrom(voice)
    emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
    loadRoom({ isQuiet: true })
  } catch (error) {
    if (isOver()) return
    // Later they would no longer expect it.
    endSeat()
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
  endSeat()
  // Silenced while they sat down: the room has each new seat open.
  if (useRoom.getState().mic.wants === 'muted') tellMic('mute')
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
  if (isHeldShut(useRoom.getState())) {
    if (!voiceConfig() && config) connectVoice(config)
    return
  }
  if (voiceConnection()?.state === 'connected' && (await isAllowed())) return
  if (isOver()) return
  if (voiceConfig()) {
    await disconnectVoice()
    await pause(80)
  }
  if (signal.aborted) return
  // Whoever has got up meanwhile goes on listening.
  if (config && !isOver()) connectVoice(config)
  else voiceEvents.emit('lost')
}

/** A connection that is being rebuilt gets more time. */
async function isAllowed(): Promise<boolean> {
  for (let tries = 0; tries < 3; tries++) {
    const connection = voiceConnection()
    if (await connection?.waitForRight(Math.max(RIGHT_MS, audioDevice.rightsTakeMs))) return true
    if (voiceConnection()?.state !== 'reconnecting') return false
  }
  return false
}
