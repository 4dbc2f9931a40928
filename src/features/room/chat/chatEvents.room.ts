import type { RoomChatRecord, RoomChatServerEvents } from '@protocol/roomChat'
import { isRecord } from '@/core/records'
import { appendLine, hasLine, historyLines, toLine, withoutLine } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage, UserLine } from '@/features/visit/chat/chatTypes'
import { isLeftOut, messagesStore } from '@/features/visit/chat/roomChat'
import { addRoomEvents, emitSocketEvent } from '@/features/visit/line/roomSocket'
import { roomEffects } from '@/features/visit/roomEffects'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { handleSocketPermissionError } from '../state/permissionToast'
import { sayLine } from './sayLine'
import { noteArrival, noteHistory, takeBack } from './sendChat'

declare module '@/features/visit/roomEffects' {
  interface RoomEffects {
    /** A message that was paid for, to fly over the room. */
    flyingMessage: UserLine
  }
}

addRoomEvents({
  // Nobody waits for an answer to a message or a command: refusals come as events.
  error: handleSocketPermissionError,
  'voice:error': handleSocketPermissionError,

  'voice:message_received': addChatMessage,
  'voice:messages_history'({ messages }) {
    if (!Array.isArray(messages)) return
    messagesStore.set(historyLines(messages, useRoom.getState().members))
    noteHistory(messages)
  },
  'voice:rate_limited': takeBack,
  'voice:message_deleted'({ messageId }) {
    if (messageId) messagesStore.set((lines) => withoutLine(lines, String(messageId)))
  },
})

/** So long people find what they have just said, and who answers them. */
const OWN_MS = 5000

function addChatMessage(payload: RoomChatServerEvents['voice:message_received']): void {
  const record = (isRecord(payload.message) ? payload.message : payload) as RoomChatRecord
  const line = toLine(record, useRoom.getState().members, true)
  if (concernsMe(line)) line.staysUntil = Date.now() + OWN_MS
  if (isLeftOut(line)) return
  const isKnown = line.type === 'message' && hasLine(messagesStore.get(), line.messageId)
  messagesStore.set((lines) => appendLine(lines, line))
  if (line.type !== 'message') return
  const isFlying = record.flying === true
  if (!isKnown) {
    sayLine(line)
    noteArrival(line, isFlying)
  }
  if (!line.messageId) return
  if (isKnown) reportRepeat(line.messageId)
  if (isFlying) fly(line.messageId, line)
}

function concernsMe(line: RoomChatMessage): line is UserLine {
  const { me, members } = useRoom.getState()
  if (line.type !== 'message') return false
  const isAnswer = line.replyTo !== null && line.replyTo.name === members.find(({ id }) => id === me.id)?.name
  return line.senderId === me.id || isAnswer
}

function reportRepeat(messageId: string): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (roomId) emitSocketEvent('client:dup_report', { roomId, messageId })
}

const MAX_REMEMBERED = 300
const flown = new Set<string>()
visit.onStart(() => flown.clear())

/** Each flies once, however often it comes. */
function fly(id: string, line: UserLine): void {
  if (flown.has(id)) return
  if (flown.size > MAX_REMEMBERED) flown.clear()
  flown.add(id)
  roomEffects.post('flyingMessage', line)
}
