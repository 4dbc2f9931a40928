import { Keyboard } from 'react-native'
import { socketLifecycleEvents } from '@/core/buses'
import { recordsIn } from '@/core/records'
import { hasLine, toLine } from '@/features/visit/chat/chatLines'
import type { ReplyTarget, RoomChatMessage, UserLine } from '@/features/visit/chat/chatTypes'
import { chatTextStore, messagesStore } from '@/features/visit/chat/roomChat'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { cancelReply, openChatInput } from './chatInput'
import { isLockedForMe, tellLocked } from './chatLock'
import { sendFlying } from './sendFlying'

export const MAX_LENGTH = 500
/** So long after the last letter somebody counts as typing. */
const TYPING_MS = 2000
/** A keyboard's way down. */
const KEYBOARD_MS = 600

let isTyping = false
let callOffPause = () => {}
type Sent = { message: string; replyingTo: ReplyTarget | null }
/** What was sent, until it shows in the chat. */
let onItsWay: readonly Sent[] = []
/** What was on its way as the line broke. `heard`: the chat by then. Whatever arrived stands below it in the history. */
let cutOff: { sent: readonly Sent[]; heard: readonly RoomChatMessage[] } | null = null
/** What never arrived, until there is place for it in the field. */
let lost: readonly Sent[] = []
socketLifecycleEvents.on('SOCKET_DISCONNECTED', () => {
  cutOff = { sent: [...(cutOff?.sent ?? []), ...onItsWay], heard: cutOff?.heard ?? messagesStore.get() }
  onItsWay = []
})
visit.onStart(() => {
  isTyping = false
  onItsWay = []
  cutOff = null
  lost = []
})

/** On every change of the typed text. */
export function typeChatText(text: string): void {
  chatTextStore.set(text)
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  if (!isTyping) emitSocketEvent('voice:typing', { roomId })
  isTyping = true
  callOffPause()
  callOffPause = visit.after(TYPING_MS, () => stopTyping(roomId))
}

function stopTyping(roomId: string): void {
  isTyping = false
  callOffPause()
  emitSocketEvent('voice:stop_typing', { roomId })
}

/**
 * Sends what is typed. The line appears when the server has passed it on; what can't be sent stays in the field.
 * It only flies from where people see what that costs.
 */
export function handleSendMessage(isFlying = false): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const message = chatTextStore.get().trim()
  if (!roomId || !message || (!isFlying && message.length > MAX_LENGTH)) return
  if (isLockedForMe()) {
    tellLocked()
    return
  }
  if (!isOnline()) return
  const { chat } = useRoom.getState()
  const line = { roomId, message, ...(chat.replyingTo && { replyTo: chat.replyingTo.messageId }) }
  if (isFlying) {
    sendFlying(line)
  } else {
    emitSocketEvent('voice:send_message', { ...line, type: 'text' })
    onItsWay = [...onItsWay, { message, replyingTo: chat.replyingTo }]
    chatTextStore.set('')
    cancelReply()
  }
  stopTyping(roomId)
}

const isOwn = (line: RoomChatMessage): line is UserLine =>
  line.type === 'message' && line.senderId === useRoom.getState().me.id

/** On every line that somebody writes. */
export function noteArrival(line: UserLine, isFlying: boolean): void {
  if (!isOwn(line)) return
  // They arrive in the order in which they were sent. One that isn't found is the oldest: the service has masked a word.
  const place = onItsWay.findIndex(({ message }) => message === line.text)
  if (!line.image && !isFlying) onItsWay = onItsWay.slice(Math.max(0, place) + 1)
  returnLost()
}

/** After a break: words that never arrived stand in the field again. */
export function noteHistory(records: readonly unknown[]): void {
  if (!cutOff) return
  const { sent, heard } = cutOff
  cutOff = null
  const lines = recordsIn(records).map((record) => toLine(record, []))
  const last = lines.findLastIndex((line) => 'messageId' in line && hasLine(heard, line.messageId))
  const arrived = lines.slice(last + 1).filter(isOwn)
  lost = [...lost, ...sent.filter(({ message }) => !arrived.some(({ text }) => text === message))]
  returnLost()
}

function returnLost(): void {
  if (giveBack(lost)) lost = []
}

/** The server wants people to write more slowly. What it refused stands in the field again, once there is place. */
export function takeBack({ event = 'voice:send_message' }: { event?: string }): void {
  if (event !== 'voice:send_message') return
  lost = [...onItsWay.slice(-1), ...lost]
  onItsWay = onItsWay.slice(0, -1)
  returnLost()
}

/** False while they write something else. */
function giveBack(sent: readonly Sent[]): boolean {
  const { chat } = useRoom.getState()
  const last = sent.at(-1)
  if (!last || chatTextStore.get() || chat.replyingTo) return false
  chatTextStore.set(sent.map(({ message }) => message).join(' '))
  useRoom.setState({ chat: { ...chat, replyingTo: last.replyingTo } })
  // One that is still going down would take the field with it.
  visit.after(KEYBOARD_MS, reopenField)
  return true
}

/** Beside a game the field is always there. Whoever writes elsewhere by now goes on there. */
function reopenField(): void {
  const { isMinimized } = useRoomVisit.getState()
  if (!isMinimized && !useRoom.getState().roomGameMode && !Keyboard.isVisible()) openChatInput()
}
