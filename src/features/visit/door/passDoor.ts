import type { LiveRoomRecord, RoomDetails } from '@protocol/room'
import type { RouteData } from '@protocol/routes'
import { getUserId } from '@protocol/rules/roomRoles'
import { onSessionEnd } from '@/core/buses'
import { isLost } from '@/core/calls/requestKeys'
import { pause } from '@/core/pause'
import { getUser } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { joinRoom } from '../roomsApi'
import { registerDoor, updateRoomInfo, useRoomVisit } from '../roomVisit'
import { roomVoice } from '../roomVoice'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { rememberSeat } from '../voice/seatVoice'
import { askRoomPassword } from './askRoomPassword'
import { mayExit } from './exitQuestions'
import { type JoinFailure, joinFailure } from './joinFailure'
import { departureFrom, leaveAfterLateJoin, leaveFirst } from './leaveRoom'
import { seenRoom } from './lookInto'

type JoinAnswer = RouteData<'POST /voice/rooms/:id/join'>
type Refusal = { failure: JoinFailure; error: unknown }
type Outcome = { failure: null; answer: JoinAnswer } | Refusal
/** The room as it looks from outside. Null: there is nothing to see, or nobody needs it. */
type Look = Promise<RoomDetails | null>
export type Welcome = { failure: null; answer: JoinAnswer; look: Look }

/** Got from within another room, for whoever goes on in right afterwards. */
let place: { look: Look; roomId: string; answer: JoinAnswer } | null = null
onSessionEnd(() => {
  place = null
})

/** Asks the server for a place, and the user for the password where one is needed. Null: they would rather leave. */
export async function passDoor(roomId: string, isRejoin: boolean): Promise<Welcome | Refusal | null> {
  const { signal } = visit
  const known = place?.roomId === roomId ? place : null
  place = null
  const look = known ? known.look : isRejoin ? Promise.resolve(null) : seenRoom(roomId)
  look.then((seen) => seen && !signal.aborted && updateRoomInfo(seen.room.roomName, seen.room.coverImage ?? null))
  if (known) return { failure: null, answer: known.answer, look }

  const isOpen = useRoomVisit.getState().backgroundRoom?.isOpen
  const onLocked = () => standOutside('password')
  const outcome = await askForPlace(roomId, { look, isOpen, isRejoin, signal, onLocked })
  if (!signal.aborted && useRoom.getState().phase === 'password') useRoom.setState({ phase: 'loading' })
  return outcome?.failure === null ? { ...outcome, look } : outcome
}

/** From within another room. That one goes on until they have a place in this one. */
registerDoor(async (roomId) => {
  const { nextRoom } = useRoomVisit.getState()
  if (!(await mayExit())) return null
  await departureFrom(roomId)
  if (useRoomVisit.getState().nextRoom !== nextRoom) return null

  const wish = new AbortController()
  const stop = useRoomVisit.subscribe((now) => now.nextRoom !== nextRoom && wish.abort())
  const look = seenRoom(roomId)
  const sitAgain = rememberSeat()
  // The seat may be free already, and no answer come for long.
  wish.signal.addEventListener('abort', sitAgain)
  const outcome = await askForPlace(roomId, { look, isRejoin: false, signal: wish.signal }).finally(stop)
  if (outcome?.failure !== null || wish.signal.aborted) void turnRound(roomId, outcome, wish.signal, sitAgain)
  if (!outcome || wish.signal.aborted) return null
  if (outcome.failure !== null) throw outcome.error

  const mine = { look, roomId, answer: outcome.answer }
  place = mine
  return () => {
    if (place === mine) place = null
    leaveAfterLateJoin(roomId)
  }
})

/** The service may have a place for them in that room all the same, and have freed their seat for it. */
async function turnRound(
  roomId: string,
  outcome: Outcome | null,
  { aborted }: AbortSignal,
  sitAgain: () => void,
): Promise<void> {
  // By then nobody waits for that room any more.
  await pause(0)
  if (outcome?.failure && isLost(outcome.error)) {
    // They have turned round half a minute ago, and don't expect to be heard.
    if (aborted) return
    leaveAfterLateJoin(roomId)
  }
  await departureFrom(roomId)
  sitAgain()
}

type Asking = {
  look: Look
  /** Said to need no password, maybe long ago: the server has the last word. */
  isOpen?: boolean
  isRejoin: boolean
  signal: AbortSignal
  onLocked?: () => void
}

async function askForPlace(roomId: string, asking: Asking): Promise<Outcome | null> {
  const { look, isOpen, isRejoin, signal, onLocked } = asking
  const enter = (password?: string) => knock(roomId, isRejoin, signal, password)
  if (isOpen || !(await needsPassword(await look))) {
    if (signal.aborted) return null
    const outcome = await enter()
    if (outcome.failure !== 'password') return outcome
  }
  const room = (await look)?.room
  if (signal.aborted) return null

  onLocked?.()
  let entering: Promise<Outcome> | undefined
  const isSettled = await askRoomPassword(room?.roomName, signal, async (password) => {
    entering = enter(password)
    const { failure } = await entering
    if (failure === 'password' && !signal.aborted) sayWrongPassword()
    return failure !== 'password'
  })
  // Called off meanwhile, it may cost them their seat all the same.
  const outcome = (await entering) ?? null
  return isSettled ? outcome : null
}

/** The server has refused a place, also one that somebody had: seat and voice are gone with it. */
export function standOutside(phase: 'password' | 'failed'): void {
  useRoom.setState({ phase, mySeat: null })
  roomVoice.disconnect()
}

async function needsPassword(seen: RoomDetails | null): Promise<boolean> {
  const { isPublic, ownerPowers, host }: Partial<LiveRoomRecord> = seen?.room ?? {}
  if (isPublic !== false || ownerPowers) return false
  const hostId = getUserId(host)
  return !hostId || hostId !== getUserId(await getUser())
}

/** A join is never called off: one that comes too late leaves a place behind, which has to be given back. */
async function knock(roomId: string, isRejoin: boolean, signal: AbortSignal, password?: string): Promise<Outcome> {
  if (!isRejoin) await leaveFirst(roomId)
  try {
    return { failure: null, answer: (await joinRoom(roomId, password)) ?? {} }
  } catch (error) {
    return { failure: joinFailure(error, isRejoin), error }
  } finally {
    if (signal.aborted) leaveAfterLateJoin(roomId)
  }
}

function sayWrongPassword(): void {
  const t = i18n.bind('liveRoom')
  const [title, message] = [t('room.wrongPassword'), t('room.wrongPasswordMessage')]
  dialog.tell({ title, message, tone: 'error', icon: 'lock-closed-outline' })
}
