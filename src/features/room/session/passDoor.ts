import type { RouteData } from '@protocol/routes'
import { getUserId } from '@protocol/rules/roomRoles'
import { getUser } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/dialog'
import { askRoomPassword } from './askRoomPassword'
import { type JoinFailure, joinFailure } from './joinFailure'
import { leaveAfterLateJoin } from './leaveRoom'
import { seenRoom } from './lookInto'
import { joinRoom } from './roomsApi'
import { updateRoomInfo } from './roomVisit'
import { roomVoice } from './roomVoice'
import { useRoom } from './useRoom'
import { visit } from './visit'

export type JoinAnswer = RouteData<'POST /voice/rooms/:id/join'>
type Outcome = { failure: null; answer: JoinAnswer } | { failure: JoinFailure; error: unknown }

/** Asks the server for a place, and the user for the password where one is needed. Null: they would rather leave. */
export async function passDoor(roomId: string, isRejoin: boolean): Promise<Outcome | null> {
  const { signal } = visit
  if (isRejoin || !(await needsPassword(roomId))) {
    if (signal.aborted) return null
    const outcome = await knock(roomId, isRejoin)
    if (outcome.failure !== 'password') return outcome
  }
  if (signal.aborted) return null

  standOutside('password')
  let outcome: Outcome | null = null
  const isSettled = await askRoomPassword(async (password) => {
    outcome = await knock(roomId, isRejoin, password)
    if (outcome.failure === 'password' && !signal.aborted) sayWrongPassword()
    return outcome.failure !== 'password'
  })
  if (!signal.aborted) useRoom.setState({ phase: 'loading' })
  return isSettled ? outcome : null
}

/** The server has refused a place, also one that somebody had: seat and voice are gone with it. */
export function standOutside(phase: 'password' | 'failed'): void {
  useRoom.setState({ phase, mySeat: null })
  roomVoice.disconnect()
}

/** In doubt no: the server has the last word anyway. */
async function needsPassword(roomId: string): Promise<boolean> {
  const { signal } = visit
  const [user, room] = await Promise.all([getUser(), seenRoom(roomId).catch(() => null)])
  if (!room || signal.aborted) return false
  updateRoomInfo(room.roomName, room.coverImage ?? null)
  if (room.isPublic !== false || room.ownerPowers) return false
  const hostId = getUserId(room.host)
  return !hostId || hostId !== getUserId(user)
}

/** A join is never called off: one that ends after its visit leaves a place behind, which has to be given back. */
async function knock(roomId: string, isRejoin: boolean, password?: string): Promise<Outcome> {
  const { signal } = visit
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
