import type { ClientEventName, ClientEvents } from '@protocol/events'
import { roomSocket } from './roomSocket'

type Wire = { emitWithAck(event: string, data: unknown): Promise<unknown> }

/**
 * The answer as the server wrote it, for what isn't done unless it says so: null is an empty one, 'none' that nothing
 * came in time, also for want of a connection. By then it may have been done all the same.
 */
export async function askBare<Name extends ClientEventName>(
  event: Name,
  data: ClientEvents[Name]['data'],
  timeoutMs: number,
  /** Outside of a room, the app's own. */
  socket = roomSocket(),
): Promise<ClientEvents[Name]['answer'] | null | 'none'> {
  // The client would keep it for the next connection.
  if (!socket?.connected) return 'none'
  const wire = socket.timeout(timeoutMs) as unknown as Wire
  return wire.emitWithAck(event, data).then(
    (answer) => answer ?? null,
    () => 'none' as const,
  )
}
