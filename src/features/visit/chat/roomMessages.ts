import { appendLine, newLineId } from './chatLines'
import type { RoomChatMessage, SystemLine } from './chatTypes'
import { messagesStore } from './roomChat'

type WithoutId<Line> = Line extends unknown ? Omit<Line, 'id'> : never

/** A line of our own below the others in the chat. Those from the server bring their ids. */
export function addRoomLine(line: WithoutId<RoomChatMessage>): void {
  messagesStore.set((lines) => appendLine(lines, { id: newLineId(), ...line }))
}

/** A line about what happened in the room. */
export function addSystemMessage(
  text: string,
  about: Pick<SystemLine, 'senderId' | 'username' | 'isInvisible' | 'hiddenId'> = {},
): void {
  addRoomLine({ type: 'system', text, ...about })
}
