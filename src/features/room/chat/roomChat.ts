import { createValueStore } from '@/core/valueStore'
import { addRoomState } from '../session/useRoom'
import { visit } from '../session/visit'
import type { ReplyTarget, RoomChatMessage } from './chatTypes'

declare module '../session/useRoom' {
  interface RoomState {
    chat: { isInputOpen: boolean; replyingTo: ReplyTarget | null }
  }
}
addRoomState({ chat: { isInputOpen: false, replyingTo: null } })

/** Lines and typed text change all the time. In stores of their own they wake nobody else. */
export const messagesStore = createValueStore<readonly RoomChatMessage[]>([])
export const chatTextStore = createValueStore('')
visit.onStart(() => {
  messagesStore.set([])
  chatTextStore.set('')
})
