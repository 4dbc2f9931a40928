import type { ServerEventName, ServerEvents } from '@protocol/events'
import { useEffect, useEffectEvent } from 'react'
import { logger } from '../faults/logger'
import { fieldsOf } from '../records'
import { type AppSocket, useSocket } from './socket'

export type SocketHandlers = { [Name in ServerEventName]?: (payload: ServerEvents[Name]) => void }

/** Inside, all events are alike: the types of the handlers were checked where they were written. */
type Listener = (payload?: unknown) => unknown
type Wire = Record<'on' | 'off', (event: string, listener: Listener) => unknown>

/** Listens until `off` is called. A payload that is missing arrives as `{}`; a handler that throws is reported. */
export function attachEvents(socket: AppSocket, handlers: SocketHandlers): () => void {
  const wire = socket as unknown as Wire
  const listeners = Object.entries(handlers as Record<string, Listener | undefined>).map(([event, handler]) => {
    const listener: Listener = async (payload) => {
      try {
        await handler?.(payload ?? {})
      } catch (error) {
        logger.error(error, { event })
      }
    }
    wire.on(event, listener)
    return () => wire.off(event, listener)
  })
  return () => {
    for (const off of listeners) off()
  }
}

/** Whether an event belongs to this room, or to none at all. Null: no room is on show. */
export function concernsRoom(payload: unknown, roomId: string | null): boolean {
  const { roomId: id, room } = fieldsOf(payload)
  // A whole state names its room within its record.
  const named = id ?? fieldsOf(room)._id
  // Some events name rooms by number.
  return named === undefined || named === null || String(named) === roomId
}

/**
 * Listens on the present connection while the widget is on the page. Handlers always see the latest values.
 * With `roomId`, events that name another room are left out.
 */
export function useSocketEvents(
  handlers: SocketHandlers,
  { roomId, enabled = true }: { roomId?: string | null; enabled?: boolean } = {},
): void {
  const { socket } = useSocket()
  const names = Object.keys(handlers).join()

  const handle = useEffectEvent((event: string, payload: unknown) => {
    if (roomId !== undefined && !concernsRoom(payload, roomId)) return
    return (handlers as Record<string, Listener>)[event]?.(payload)
  })

  useEffect(() => {
    if (!socket || !enabled || !names) return
    const entries = names.split(',').map((event) => [event, (payload: unknown) => handle(event, payload)])
    return attachEvents(socket, Object.fromEntries(entries))
  }, [socket, enabled, names])
}
