import type { Ack, ClientEventName, ClientEvents } from '@protocol/events'
import { onSessionEnd } from '../buses'
import type { AppSocket } from './socket'
import { socketMetrics } from './socketMetrics'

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

type Payload = Record<string, unknown>
/** The types are checked where an emit begins. Further in, all events are alike. */
type Wire = { emit(event: string, payload: Payload, ack?: (answer?: unknown) => void): void }

const KEEP_MS = 10_000
/** Asking again can't help. */
const FINAL_CODES = ['PERMISSION_DENIED', 'AUTH_REQUIRED']

type Kept = { event: ClientEventName; payload: Payload; ts: number; timeoutMs: number }
/** A key that is set again keeps its place: the latest of each goes out, in the order of the first ones. */
const offlineQueue = new Map<string, Kept>()
// The next connection may be somebody else's.
onSessionEnd(() => offlineQueue.clear())

let requestCount = 0
const generateRequestId = () =>
  `${Date.now().toString(36)}_${(requestCount++).toString(36)}_${Math.random().toString(36).slice(2, 8)}`

/**
 * Sends an event and waits for the server's answer. Every ending is a result.
 * Only without `expectAck` can it fail: when the client refuses to send at all.
 */
export async function emitWithAck<Name extends ClientEventName>(
  socket: AppSocket | null,
  event: Name,
  data?: ClientEvents[Name]['data'],
  options: EmitOptions = {},
): Promise<Ack<ClientEvents[Name]['answer']>> {
  const { timeoutMs = 5000, retries = 0, expectAck = true, attachRequestId = true } = options
  // Every attempt carries the same id, so the server does it once.
  const payload: Payload = attachRequestId ? { ...data, requestId: generateRequestId() } : { ...data }

  if (!socket?.connected) {
    if (options.queueIfOffline) {
      offlineQueue.set(options.queueKey ?? event, { event, payload, ts: Date.now(), timeoutMs })
      return { ok: true, code: 'QUEUED' }
    }
    socketMetrics.emitDropped++
    return socket
      ? { ok: false, error: 'socket_disconnected', code: 'NO_CONNECTION' }
      : { ok: false, error: 'no_socket', code: 'NO_SOCKET' }
  }

  if (!expectAck) {
    ;(socket as Wire).emit(event, payload)
    socketMetrics.emitOk++
    return { ok: true }
  }

  for (let failures = 0; ; failures++) {
    const result = await attempt(socket, event, payload, timeoutMs)
    if (result.ok) {
      socketMetrics.emitOk++
      return result as Ack<ClientEvents[Name]['answer']>
    }
    if (failures >= retries || FINAL_CODES.includes(result.code ?? '')) {
      socketMetrics.emitFailed++
      return result as Ack<ClientEvents[Name]['answer']>
    }
    await new Promise((resolve) => setTimeout(resolve, 200 * 2 ** failures))
  }
}

function attempt(socket: AppSocket, event: ClientEventName, payload: Payload, timeoutMs: number): Promise<Ack> {
  return new Promise((resolve) => {
    const startedAt = Date.now()
    let isWaiting = true
    const end = (result: Ack) => {
      isWaiting = false
      clearTimeout(timer)
      resolve(result)
    }

    const timer = setTimeout(() => {
      socketMetrics.ackTimeout++
      // The client keeps what it couldn't send for the next connection.
      // That must not happen any more once the caller has been told that it failed.
      socket.sendBuffer = socket.sendBuffer.filter((packet) => packet.data[1] !== payload)
      end({ ok: false, error: 'ack_timeout', code: 'TIMEOUT' })
    }, timeoutMs)

    try {
      ;(socket as Wire).emit(event, payload, (answer) => {
        if (!isWaiting) return
        socketMetrics.recordLatency(event, Date.now() - startedAt)
        end(toResult(answer))
      })
    } catch (error) {
      end({ ok: false, error: (error instanceof Error && error.message) || 'emit_error' })
    }
  })
}

/** The server's areas answer in different forms. */
function toResult(answer: unknown): Ack {
  if (answer === undefined || answer === null) return { ok: true }
  if (typeof answer !== 'object') return { ok: true, data: answer }
  if ('ok' in answer) return answer as Ack
  const { error, code } = answer as Ack
  return 'error' in answer ? { ok: false, error, code } : { ok: true, data: answer }
}

/** Sends what was kept while there was no connection, unless it is too old to be still meant. */
export async function flushOfflineQueue(socket: AppSocket | null): Promise<void> {
  if (!socket?.connected) return
  const kept = [...offlineQueue.values()]
  offlineQueue.clear()
  for (const { event, payload, ts, timeoutMs } of kept) {
    if (Date.now() - ts > KEEP_MS) continue
    void emitWithAck(socket, event, payload as ClientEvents[typeof event]['data'], {
      attachRequestId: false,
      timeoutMs,
    })
  }
}
