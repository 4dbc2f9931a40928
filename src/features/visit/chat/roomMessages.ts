import { appendLine, newLineId } from './chatLines'
import type { NamingWords, RoomChatMessage, SystemLine } from './chatTypes'
import { messagesStore } from './roomChat'

type WithoutId<Line> = Line extends unknown ? Omit<Line, 'id'> : never

/** A line of our own below the others in the chat. Those from the server bring their ids. */
export function addRoomLine(line: WithoutId<RoomChatMessage>): void {
  messagesStore.set((lines) => appendLine(lines, { id: newLineId(), ...line }))
}

/** A line about what happened in the room. Whoever it names is found there when they hide. */
export function addSystemMessage(
  words: string | NamingWords,
  about: Pick<SystemLine, 'senderId' | 'username' | 'isInvisible' | 'hiddenId'> = {},
): void {
  addRoomLine({ type: 'system', words: typeof words === 'string' ? [words] : words, ...about })
}
