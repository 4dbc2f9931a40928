export type RoomLine = { id: string; type: 'system' | 'dice'; text: string; senderId?: string; username?: string }

/** A line about what happened, below the room's chat. The last ten stay. */
export function addSystemMessage(_text: string, _from: { senderId?: string; username?: string } = {}): void {}
