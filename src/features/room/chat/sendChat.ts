import { Keyboard } from 'react-native'
import { socketLifecycleEvents } from '@/core/buses'
import { recordsIn } from '@/core/records'
import { toLine } from '@/features/visit/chat/chatLines'
import type { ReplyTarget, UserLine } from '@/features/visit/chat/chatTypes'
import { chatTextStore } from '@/features/visit/chat/roomChat'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { cancelReply, openChatInput } from './chatInput'
import { isLockedForMe, tellLocked } from './chatLock'
import { sendFlying } from './sendFlying'

/** So long after the last letter somebody counts as typing. */
const TYPING_MS = 2000
/** A keyboard's way down. */
const KEYBOARD_MS = 600

let isTyping = false
let callOffPause = () => {}
/** What was sent last, until it shows in the chat. `isCut`: the line broke before, and only the history tells. */
let onItsWay: { message: string; replyingTo: ReplyTarget | null; isCut?: true } | null = null
socketLifecycleEvents.on('SOCKET_DISCONNECTED', () => {
  if (onItsWay) onItsWay.isCut = true
})
visit.onStart(() => {
  isTyping = false
  onItsWay = null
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

/** Sends what is typed. The line appears when the server has passed it on; what can't be sent stays in the field. */
export function handleSendMessage(): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const message = chatTextStore.get().trim()
  if (!roomId || !message) return
  if (isLockedForMe()) {
    tellLocked()
    return
  }
  if (!isOnline()) return
  const { chat, flying } = useRoom.getState()
  const line = { roomId, message, ...(chat.replyingTo && { replyTo: chat.replyingTo.messageId }) }
  if (flying.isOn) {
    sendFlying(line)
  } else {
    emitSocketEvent('voice:send_message', { ...line, type: 'text' })
    onItsWay = { message, replyingTo: chat.replyingTo }
    chatTextStore.set('')
    cancelReply()
  }
  stopTyping(roomId)
}

/** On every line that somebody writes. */
export function noteArrival({ senderId, text }: UserLine): void {
  if (text === onItsWay?.message && senderId === useRoom.getState().me.id) onItsWay = null
}

/** After a break: words that never arrived stand in the field again. */
export function noteHistory(records: readonly unknown[]): void {
  if (!onItsWay?.isCut) return
  for (const line of recordsIn(records).map((record) => toLine(record, []))) {
    if (line.type === 'message') noteArrival(line)
  }
  takeBack({})
}

/** The server wants people to write more slowly. What it refused stands in the field again, unless they went on there. */
export function takeBack({ event = 'voice:send_message' }: { event?: string }): void {
  const { chat } = useRoom.getState()
  if (!onItsWay || event !== 'voice:send_message' || chatTextStore.get() || chat.replyingTo) return
  chatTextStore.set(onItsWay.message)
  useRoom.setState({ chat: { ...chat, replyingTo: onItsWay.replyingTo } })
  onItsWay = null
  // One that is still going down would take the field with it.
  visit.after(KEYBOARD_MS, reopenField)
}

/** Beside a game the field is always there. Whoever writes elsewhere by now goes on there. */
function reopenField(): void {
  const { isMinimized } = useRoomVisit.getState()
  if (!isMinimized && !useRoom.getState().roomGameMode && !Keyboard.isVisible()) openChatInput()
}
