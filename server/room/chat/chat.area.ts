import type { SessionUser } from '@protocol/auth'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { saySomething } from '../guests'
import { findInside } from '../rooms'
import { roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { chatRecord, clearLines, findLine, linesOf, say } from './chat'
import { isModerator, mayWrite } from './chatRights'
import { sendFlying } from './flying'
import { sampleChats } from './sampleChats'

const LONGEST = 500
/** So many lines people are told who come later. */
const TOLD_LINES = 50
/** So many lines in so long a time; more is a flood. */
const MOST_LINES = 10
const WITHIN_MS = 5000

/** What people write to each other in a room. */
export const area: Area = (service) => {
  const { bots, clock, db, onEvent, push, seed } = service
  seed('chats', sampleChats)
  /** User id → when they wrote last. */
  const written = new Map<string, number[]>()

  /** Apps don't wait for an answer here, so they are told. */
  function forbid({ _id }: SessionUser, message: string): never {
    push.toUser(_id, 'voice:error', { error: 'ERROR_PERMISSION', message })
    return refuse('ERROR_PERMISSION', message, 403)
  }

  function slowDown({ _id }: SessionUser) {
    const now = clock.now()
    const recent = (written.get(_id) ?? []).filter((time) => time > now - WITHIN_MS)
    const [oldest = now] = recent
    if (recent.length >= MOST_LINES) {
      const retryAfterMs = oldest + WITHIN_MS - now
      push.toUser(_id, 'voice:rate_limited', { event: 'voice:send_message', retryAfterMs })
      refuse('RATE_LIMITED', 'Too many messages.', 429)
    }
    written.set(_id, [...recent, now])
  }

  onEvent('voice:send_message', (user, { roomId, message, replyTo, flying }) => {
    const room = findInside(db, roomId, user)
    const text = String(message ?? '').trim()
    if (!text || text.length > LONGEST) refuse('VALIDATION_ERROR', `Messages have 1 to ${LONGEST} characters.`)
    const line = { from: user._id, message: text, answers: findLine(db, room, replyTo) }
    if (flying) return sendFlying(service, room, user, line)
    if (!mayWrite(db, room, user)) forbid(user, 'The chat is locked.')
    slowDown(user)
    say(service, room, line)
  })
  onEvent('voice:get_messages', (user, { roomId }) => {
    const room = findInside(db, roomId, user)
    const messages = linesOf(db, room)
      .slice(-TOLD_LINES)
      .map((line) => chatRecord(db, room, line))
    push.toUser(user._id, 'voice:messages_history', { messages })
  })

  onEvent('voice:clear_chat', (user, { roomId }) => {
    const room = findInside(db, roomId, user)
    if (!isModerator(db, room, user)) forbid(user, 'Only the host and admins can clear the chat.')
    clearLines(db, room)
    tellRoom(service, room, 'voice:chat_cleared', { user: roomUser(user) })
  })
  const setLock =
    (isChatLocked: boolean) =>
    (user: SessionUser, { roomId }: { roomId: string }) => {
      const room = findInside(db, roomId, user)
      if (room.host !== user) forbid(user, 'Only the host can lock the chat.')
      room.isChatLocked = isChatLocked
      tellRoom(service, room, isChatLocked ? 'voice:chat_locked' : 'voice:chat_unlocked', { user: roomUser(user) })
    }
  onEvent('voice:lock_chat', setLock(true))
  onEvent('voice:unlock_chat', setLock(false))

  // Nobody is shown who types.
  onEvent('voice:typing', () => undefined)
  onEvent('voice:stop_typing', () => undefined)
  onEvent('client:dup_report', () => undefined)

  bots.add(
    () => 2500 + Math.random() * 3500,
    () => {
      for (const room of db.rooms.values()) if (push.inRoom(room._id).length > 0) saySomething(service, room)
    },
  )
}
