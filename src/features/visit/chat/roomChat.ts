import { createValueStore, type ValueStore } from '@/core/valueStore'
import { addRoomPart } from '../roomParts'
import { addRoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import { trimLines } from './chatLines'
import type { ReplyTarget, RoomChatMessage } from './chatTypes'
import { maskLines } from './maskLines'
import { mutedPeople } from './mutedPeople'

declare module '../useRoom' {
  interface RoomState {
    chat: { isInputOpen: boolean; replyingTo: ReplyTarget | null }
  }
}
addRoomState({ chat: { isInputOpen: false, replyingTo: null } })
addRoomPart({
  mask({ chat }, hidden) {
    const mask = hidden.find(({ formerName }) => formerName === chat.replyingTo?.name)
    return mask && chat.replyingTo ? { chat: { ...chat, replyingTo: { ...chat.replyingTo, name: mask.name } } } : {}
  },
})

type Lines = readonly RoomChatMessage[]

/** Lines and typed text change all the time. In stores of their own they wake nobody else. */
const lines = createValueStore<Lines>([])
export const chatTextStore = createValueStore('')

/**
 * What the viewer doesn't want to read: what muted people write under their name. Those who hide stay, or their silence
 * would tell who they are.
 */
export function isLeftOut(line: RoomChatMessage): boolean {
  if (line.type !== 'message' || line.isInvisible) return false
  const { me, hidden } = useRoom.getState()
  const isMuted = mutedPeople.now()[me.id]?.includes(line.senderId)
  return isMuted === true && !hidden.some(({ id }) => id === line.senderId)
}

/** Whatever comes in: lines about people who hide are masked before anybody sees them. */
export const messagesStore: ValueStore<Lines> = {
  ...lines,
  set(next) {
    const all = maskLines(typeof next === 'function' ? next(lines.get()) : next, useRoom.getState().hidden)
    lines.set(trimLines(all.some(isLeftOut) ? all.filter((line) => !isLeftOut(line)) : all))
  },
}
mutedPeople.subscribe(() => messagesStore.set((now) => now))
// Whoever hides from now on, hides in what was said before too.
useRoom.subscribe(({ hidden }, before) => {
  if (hidden !== before.hidden) messagesStore.set((now) => now)
})

visit.onStart(() => {
  messagesStore.set([])
  chatTextStore.set('')
})
