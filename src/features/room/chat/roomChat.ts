import { createValueStore, type ValueStore } from '@/core/valueStore'
import { addRoomState, useRoom } from '../session/useRoom'
import { visit } from '../session/visit'
import type { ReplyTarget, RoomChatMessage } from './chatTypes'
import { maskLines } from './maskLines'

declare module '../session/useRoom' {
  interface RoomState {
    chat: { isInputOpen: boolean; replyingTo: ReplyTarget | null }
  }
}
addRoomState({ chat: { isInputOpen: false, replyingTo: null } })

type Lines = readonly RoomChatMessage[]

/** Lines and typed text change all the time. In stores of their own they wake nobody else. */
const lines = createValueStore<Lines>([])
export const chatTextStore = createValueStore('')

/** Whatever comes in: lines about people who hide are masked before anybody sees them. */
export const messagesStore: ValueStore<Lines> = {
  ...lines,
  set: (next) =>
    lines.set((now) => maskLines(typeof next === 'function' ? next(now) : next, useRoom.getState().hidden)),
}
// Whoever hides from now on, hides in what was said before too.
useRoom.subscribe(({ hidden }, before) => {
  if (hidden !== before.hidden) messagesStore.set((now) => now)
})

visit.onStart(() => {
  messagesStore.set([])
  chatTextStore.set('')
})
