import type { ClientEventName, ClientEvents } from '@protocol/events'
import type { AppSocket } from '@/core/connection/socket'
import { attachEvents, concernsRoom, type SocketHandlers } from '@/core/connection/useSocketEvents'
import { byItself } from '../drawings'
import type { RoomChange } from '../roomChanges'

/** The app's live connection, as the room page sees it. */
let present: AppSocket | null = null

const areas: SocketHandlers[] = []
let attached: { socket: AppSocket; off: () => void } | null = null

/** The room page tells of every new connection object. */
export function followSocket(socket: AppSocket | null): void {
  present = socket
}

export const roomSocket = (): AppSocket | null => present

/**
 * Listens to events of the room, from the first join to the end of each visit.
 * For files ending in `.room.ts` or `.room.tsx`, which the room page finds by itself.
 */
export function addRoomEvents(handlers: SocketHandlers): void {
  areas.push(handlers)
}

/** After every join. A connection object that comes back by itself keeps its listeners. */
export function attachRoomEvents(roomId: string): void {
  if (!present || attached?.socket === present) return
  detachRoomEvents()
  const socket = present
  const offs = areas.map((handlers) => attachEvents(socket, eachByItself(withOwnState(handlers, roomId))))
  attached = {
    socket,
    off: () => {
      for (const off of offs) off()
    },
  }
}

const eachByItself = (handlers: SocketHandlers): SocketHandlers =>
  Object.fromEntries(Object.entries(handlers).map(([name, run]) => [name, byItself(run as (data: never) => void)]))

/** Whoever has a second page open in another room is told the state of both rooms on each. */
const withOwnState = ({ 'voice:room_state': take, ...others }: SocketHandlers, roomId: string): SocketHandlers =>
  take ? { ...others, 'voice:room_state': (state) => concernsRoom(state, roomId) && take(state) } : others

export function detachRoomEvents(): void {
  attached?.off()
  attached = null
}

/** Keeps what happens from now on, until it is handed over. */
export function keepRoomEvents(): () => RoomChange[] {
  const socket = present
  const kept: RoomChange[] = []
  const keep = (name: string, data?: unknown) => kept.push({ name, data: data ?? {} } as RoomChange)
  socket?.onAny(keep)
  return () => {
    socket?.offAny(keep)
    return kept
  }
}

/** Sends while the connection stands, and tells whether it did. Nothing is kept for later. */
export function emitSocketEvent<Name extends ClientEventName>(event: Name, data: ClientEvents[Name]['data']): boolean {
  if (!present?.connected) {
    console.warn(`Not sent, there is no connection: ${event}`)
    return false
  }
  // The types of event and data were checked where they were written.
  ;(present as unknown as { emit(event: string, data: unknown): void }).emit(event, data)
  return true
}
