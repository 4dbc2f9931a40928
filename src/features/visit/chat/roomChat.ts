import { createValueStore, type ValueStore } from '@/core/valueStore'
import { addRoomPart } from '../roomParts'
import { addRoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import type { ReplyTarget, RoomChatMessage } from './chatTypes'
import { maskLines } from './maskLines'
import { isMutedLine, mutedPeople } from './mutedPeople'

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
/** With what the viewer leaves out by now: whoever hears somebody again reads it again. */
const said = createValueStore<Lines>([])
export const chatTextStore = createValueStore('')

/** What the viewer doesn't want to read. */
export function isLeftOut(line: RoomChatMessage): boolean {
  const { me, hidden } = useRoom.getState()
  return isMutedLine(line, me.id, hidden)
}

/** The same list when it has the same lines. */
function withoutMuted(all: Lines, shown: Lines): Lines {
  if (!all.some(isLeftOut)) return all
  const left = all.filter((line) => !isLeftOut(line))
  return left.length === shown.length && left.every((line, i) => line === shown[i]) ? shown : left
}

/** Whatever comes in: lines about people who hide are masked before anybody sees them. */
export const messagesStore: ValueStore<Lines> = {
  ...lines,
  set(next) {
    said.set((now) => maskLines(typeof next === 'function' ? next(now) : next, useRoom.getState().hidden))
    lines.set((shown) => withoutMuted(said.get(), shown))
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
