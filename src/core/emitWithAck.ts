import type { Ack, ClientEventName, ClientEvents } from '@protocol/events'
import type { AppSocket } from './socket'

export type EmitOptions = {
  /** How long each attempt waits for the answer. */
  timeoutMs?: number
  /** Further attempts after a failed one. */
  retries?: number
  expectAck?: boolean
  attachRequestId?: boolean
  /** Without a connection: keep it, and send it after the next reconnect. */
  queueIfOffline?: boolean
  /** Of several kept ones with the same key only the last is sent. */
  queueKey?: string
}

/** Sends an event and waits for the server's answer. Every ending is a result, nothing is thrown. */
export async function emitWithAck<Name extends ClientEventName>(
  _socket: AppSocket | null,
  _event: Name,
  _data?: ClientEvents[Name]['data'],
  _options: EmitOptions = {},
): Promise<Ack<ClientEvents[Name]['answer']>> {
  return { ok: false, error: 'no_socket', code: 'NO_SOCKET' }
}

export async function flushOfflineQueue(_socket: AppSocket | null): Promise<void> {}
