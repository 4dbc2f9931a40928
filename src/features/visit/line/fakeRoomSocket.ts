import type { AppSocket } from '@/core/connection/socket'
import { visit } from '../visit'
import { attachRoomEvents, detachRoomEvents, followSocket } from './roomSocket'

/** The live connection of a visit, for tests: they play the server's part. */
export function fakeRoomSocket() {
  const listeners = new Map<string, ((data?: unknown) => void)[]>()
  const sent: [event: string, data: Record<string, unknown>][] = []
  const socket = {
    connected: true,
    on: (event: string, listener: (data?: unknown) => void) =>
      listeners.set(event, [...(listeners.get(event) ?? []), listener]),
    off: (event: string) => listeners.delete(event),
    emit: (event: string, data: Record<string, unknown>, answer?: (ack: object) => void) => {
      sent.push([event, data])
      answer?.({ ok: true })
    },
  }
  return {
    socket,
    sent,
    tell(event: string, data?: unknown) {
      for (const listener of listeners.get(event) ?? []) listener(data)
    },
    beginVisit() {
      visit.begin()
      sent.length = 0
      socket.connected = true
      followSocket(socket as unknown as AppSocket)
      attachRoomEvents('room')
    },
    endVisit() {
      detachRoomEvents()
      visit.end()
    },
  }
}
