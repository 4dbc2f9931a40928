import type { ServerEventName, ServerEvents } from '@protocol/events'
import type { AppSocket } from './socket'

export type SocketHandlers = { [Name in ServerEventName]?: (payload: ServerEvents[Name]) => void }

/** Listens until `off` is called. A payload that is missing arrives as `{}`; a handler that throws is reported. */
export function attachEvents(_socket: AppSocket, _handlers: SocketHandlers): () => void {
  return () => {}
}

/**
 * Listens on the present connection while the widget is on the page. Handlers always see the latest values.
 * With `roomId`, events that name another room are left out.
 */
export function useSocketEvents(
  _handlers: SocketHandlers,
  _options: { roomId?: string | null; enabled?: boolean } = {},
): void {}
