import { vi } from 'vitest'

type Listener = (payload?: unknown) => void
export type Options = { auth(send: (payload: unknown) => void): Promise<void> }

/** As much of the Socket.IO client as the connection relies on. Tests play the server's part. */
export class FakeSocket {
  connected = false
  /** The client is trying by itself. */
  active = true
  listeners = new Map<string, Listener>()
  anyListeners: Listener[] = []
  sent: { event: string; data: Record<string, unknown>; ack?: () => void }[] = []
  io = {
    on: vi.fn(),
    reconnection: vi.fn(),
    engine: { readyState: 'open', close: () => this.drop('forced close') },
  }

  constructor(readonly options: Options) {}

  on(event: string, listener: Listener) {
    this.listeners.set(event, listener)
    return this
  }
  onAny(listener: Listener) {
    this.anyListeners.push(listener)
    return this
  }
  removeAllListeners() {
    this.listeners.clear()
    return this
  }
  offAny() {
    this.anyListeners = []
    return this
  }
  emit(event: string, data: Record<string, unknown>, ack?: () => void) {
    this.sent.push({ event, data, ack })
  }
  connect = vi.fn(() => {
    this.active = true
  })
  disconnect = vi.fn(() => {
    this.active = false
    if (this.connected) this.drop('io client disconnect')
  })

  receive(event: string, payload?: unknown) {
    for (const listener of this.anyListeners) listener(event)
    this.listeners.get(event)?.(payload)
  }
  open() {
    this.connected = true
    this.active = true
    this.receive('connect')
  }
  drop(reason: string) {
    this.connected = false
    if (reason === 'io server disconnect') this.active = false
    this.receive('disconnect', reason)
  }
  /** As after a refused handshake: the client gives up. */
  refuse(message: string) {
    this.connected = false
    this.active = false
    this.receive('connect_error', new Error(message))
  }
}
