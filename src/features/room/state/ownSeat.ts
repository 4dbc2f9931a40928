import { ApiError } from '@protocol/apiError'
import type { SeatGrant, VoiceConfig } from '@protocol/room'
import { roomRights } from '@protocol/rules/roomRights'
import { logger } from '@/core/faults/logger'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import { leaveSeat, takeSeat } from '@/features/visit/roomsApi'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { roomVoice } from '@/features/visit/roomVoice'
import { addRoomState, type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { hearRecord } from '@/features/visit/voice/gap'
import { showOwnSeat } from '@/features/visit/voice/seatVoice'
import { tellSeatFailure } from '@/features/visit/voice/tellSeatFailure'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Covers the page until the server has answered, or the room has heard of it. */
    seatTask: 'taking' | 'leaving' | null
  }
}
addRoomState({ seatTask: null })

const REST_AFTER_TAKE_MS = 800
const REST_AFTER_LEAVE_MS = 2000
const VOICE_PATIENCE_MS = 5000
/** So long the answer may follow the news of the own seat. */
const ANSWER_PATIENCE_MS = 3000

const t = i18n.bind('liveRoom')
const tellError = (message: string) => dialog.tell({ title: t('room.error'), message, tone: 'error' })

/** Double taps, and those right after. */
let guards = { isTaking: false, isLeaving: false }
visit.onStart(() => {
  guards = { isTaking: false, isLeaving: false }
})

type Refusal = [title: string, message: string, icon: IconName]

/** Why a seat can't be taken, as far as that is known here. */
export function seatRefusal({ seats: slots, room, me }: RoomState, seatNumber: number): Refusal | null {
  const slot = slots[seatNumber - 1]
  if (slot === undefined) return [t('room.error'), t('seat.invalidSeatNumber'), 'close-circle-outline']
  if (slot?.id && !slot.isPending) return [t('seat.seatOccupied'), t('seat.seatOccupiedMessage'), 'person-outline']
  // One that is kept for them is open to them.
  if (slot?.isLocked && slot.id !== me.id && !roomRights(me.id, null, room, me.isStaff).take) {
    return [t('seat.seatLocked'), t('seat.seatLockedMessage'), 'lock-closed-outline']
  }
  return null
}

/** Sits down, or moves to another seat. Whether an invitation still holds, only the server knows. */
export async function handleTakeSeat(seatNumber: number, isInvited = false): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  const mine = guards
  if (mine.isTaking) return
  if (isBetween(useRoom.getState())) {
    mine.isTaking = true
    useRoom.setState(({ seatTask }) => ({ seatTask: seatTask ?? 'taking' }))
    await settled()
    if (signal.aborted) return
    mine.isTaking = false
    useRoom.setState({ seatTask: null })
  }
  const state = useRoom.getState()
  const isMove = state.mySeat !== null
  const isIn = ['arriving', 'joined'].includes(state.phase)
  if (!roomId || !isIn || state.mySeat === seatNumber) return
  const refusal = isInvited ? null : seatRefusal(state, seatNumber)
  if (refusal) {
    const [title, message, icon] = refusal
    return dialog.tell({ title, message, icon })
  }

  mine.isTaking = true
  if (!isMove) {
    useRoom.setState({ seatTask: 'taking' })
    roomVoice.tellMic('sit')
  }
  try {
    await voiceSettled()
    const answer = await answerOrNews(takeSeat(roomId, seatNumber), seatNumber, ANSWER_PATIENCE_MS)
    if (!signal.aborted && answer !== 'over') sitDown(seatNumber, answer, isMove)
  } catch (error) {
    const isSeated = !signal.aborted && (await isSeatedAllTheSame(error, seatNumber))
    if (signal.aborted) return
    if (isSeated) sitDown(seatNumber, null, isMove)
    else failToSit(error, isMove)
  } finally {
    if (!signal.aborted) useRoom.setState({ seatTask: null })
    visit.after(REST_AFTER_TAKE_MS, () => {
      mine.isTaking = false
    })
  }
}

/**
 * A room gives no seats while it is being entered again. And whoever is still getting up would only move, with the microphone
 * closed.
 */
const isBetween = ({ phase, seatTask }: RoomState) => phase === 'rejoining' || seatTask === 'leaving'

function settled(): Promise<void> {
  return new Promise((resolve) => {
    const off = useRoom.subscribe(look)
    function look() {
      if (isBetween(useRoom.getState())) return
      off()
      resolve()
    }
    look()
  })
}

/** A connection that is just being made decides about the microphone. */
async function voiceSettled(): Promise<void> {
  const end = Date.now() + VOICE_PATIENCE_MS
  while (roomVoice.state() === 'connecting' && Date.now() < end)
    await new Promise((resolve) => setTimeout(resolve, 100))
}

/**
 * The server's answer, or null when the room has told of the own seat while the answer stays out. `over`: it has also told that
 * they have left it, or lost it.
 */
function answerOrNews<Answer>(answer: Promise<Answer>, seat: number | null, patienceMs = 0) {
  let off = () => {}
  let isTold = false
  const news = new Promise<null | 'over'>((resolve) => {
    off = useRoom.subscribe(({ mySeat }) => {
      if (isTold && mySeat !== seat) resolve('over')
      if (isTold || mySeat !== seat) return
      isTold = true
      visit.after(patienceMs, () => resolve(null))
    })
  })
  return Promise.race([answer, news]).finally(() => off())
}

/** The answer alone may have been lost. The room knows. */
async function isSeatedAllTheSame(error: unknown, seatNumber: number): Promise<boolean> {
  if (error instanceof ApiError && error.kind === 'refused') return false
  useRoom.setState({ seatTask: null })
  await loadRoom({ isQuiet: true })
  return useRoom.getState().mySeat === seatNumber
}

type Answer = { voice?: VoiceConfig; seat?: SeatGrant }

function sitDown(seatNumber: number, answer: Answer | null, isMove: boolean): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  const { voice, seat } = answer ?? {}
  if (answer && !isMove && !(voice?.token && voice.serverUrl && voice.roomName)) {
    useRoom.setState({ mySeat: null })
    tellError(t('seat.noVoiceCredentials'))
    return
  }
  useRoom.setState({ seatTask: null })
  showOwnSeat(seatNumber, seat)
  if (!isMove) roomVoice.sitAnew(voice ?? null).catch((error) => logger.error(error))
  emitSocketEvent('voice:seat_taken', { roomId, seatNumber, userId: useRoom.getState().me.id })
  if (!isMove) loadRoom()
}

function failToSit(error: unknown, isMove: boolean): void {
  if (error instanceof ApiError && error.error === 'SEAT_BUSY') return
  // They still sit where they sat.
  if (!isMove) useRoom.setState({ mySeat: null })
  loadRoom({ isQuiet: true })
  tellSeatFailure(error)
}

export async function handleLeaveSeat(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (guards.isLeaving || !roomId) return
  const mine = guards
  mine.isLeaving = true
  useRoom.setState({ seatTask: 'leaving' })
  try {
    roomVoice.endSeat()
    roomVoice.tellMic('get up')
    await answerOrNews(leaveSeat(roomId), null)
  } catch (error) {
    // Somebody else has freed the seat meanwhile.
    const isFree = error instanceof ApiError && (error.status === 404 || error.status === 409)
    if (!isFree && !signal.aborted) tellError(t('seat.failedToLeaveSeat'))
  } finally {
    if (!signal.aborted) {
      useRoom.setState({ mySeat: null, seatTask: null })
      // Whoever still sits there is shown as muted, too.
      loadRoom().then(() => signal.aborted || hearRecord())
    }
    visit.after(REST_AFTER_LEAVE_MS, () => {
      mine.isLeaving = false
    })
  }
}
