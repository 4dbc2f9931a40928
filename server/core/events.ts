/*
 * Carries out what apps emit over the live connection. Handlers sit in one map by event name. A
 * catch-all listener on each socket logs the event, takes a planned fault for it, runs the handler
 * unless the fault brings its own answer, logs the outcome and then acknowledges. Handlers are
 * looked up when an event arrives, so one added later also serves sockets that are already
 * connected.
 */
import type { SessionUser } from '@protocol/auth'
import type { ClientEventName, ClientEvents } from '@protocol/events'
import type { Socket } from 'socket.io'
import { originOf, withAddresses } from './addresses'
import type { Connections } from './connections'
import type { Faults } from './faults'
import { readJson } from './readJson'
import { Refusal, refuse } from './refuse'
import { shortName } from './shortName'
import type { Wire } from './wire'

type Data = Record<string, unknown>
type Handler = (user: SessionUser, data: Data, socket: Socket) => unknown
type Answer<E extends ClientEventName> = undefined extends ClientEvents[E]['answer']
  ? unknown
  : ClientEvents[E]['answer'] | Promise<ClientEvents[E]['answer']>

/** Carries out what the apps send over the live connection. */
export function createEvents(connections: Connections, wire: Wire, faults: Faults) {
  const handlers = new Map<string, Handler>()

  // Compares by identity: the token must lead to the very object in `db.people` that the handshake
  // stored. A dead token throws in `identify` and takes the same way out: `error_auth` first, then
  // the refusal as the answer.
  handlers.set('authenticate', (user, { token }, socket) => {
    try {
      if (connections.identify(token) !== user) refuse('INVALID_TOKEN', 'This token is somebody else’s.')
    } catch (error) {
      connections.send(shortName(user), [socket], 'error_auth', [])
      throw error
    }
    return { ok: true }
  })

  async function answerTo(event: string, data: Data, socket: Socket): Promise<unknown> {
    const user: SessionUser = socket.data.user
    const handler = handlers.get(event)
    try {
      // Without this `await`, the rejection of an async handler would slip past the `catch` below.
      return await (handler ? handler(user, data, socket) : refuse('UNKNOWN_EVENT', `Nothing here answers "${event}".`))
    } catch (error) {
      // Some apps read the one, some the other.
      if (error instanceof Refusal) return { ok: false, error: error.message, message: error.message, code: error.code }
      console.error(`${event}:`, error)
      return { ok: false, error: 'Something went wrong on the server.', code: 'INTERNAL_ERROR' }
    }
  }

  connections.io.on('connection', (socket) => {
    const user: SessionUser = socket.data.user
    socket.onAny(async (event: string, ...parts: unknown[]) => {
      const acknowledge = parts.find((part) => typeof part === 'function')
      // An app may send nothing but its callback. That is an `Object` too, so it is ruled out here
      // and the handler gets `{}`.
      const data = parts[0] instanceof Object && parts[0] !== acknowledge ? (parts[0] as Data) : {}
      const answered = wire.add('from app', shortName(user), event, { sent: data })
      const fault = faults.take(event)
      const answer = fault?.kind === 'instead' ? readJson(fault.body || 'null') : await answerTo(event, data, socket)
      // The handler has already run by now: only its answer is held back.
      const isKept = connections.isSilent(user._id) || fault?.kind === 'never'
      // Logged before the wait for a late answer, so the wire shows the outcome while the app
      // still waits.
      answered({ answer, status: statusOf(answer, acknowledge !== undefined, isKept) })
      if (fault?.kind === 'late') await new Promise((resolve) => setTimeout(resolve, fault.ms))
      if (!isKept) acknowledge?.(withAddresses(answer, originOf(socket.handshake.headers)))
    })
  })

  return {
    /** What an event does. Its answer goes to whoever waits for it. */
    onEvent<E extends ClientEventName>(
      event: E,
      handler: (user: SessionUser, data: ClientEvents[E]['data'], socket: Socket) => Answer<E>,
    ) {
      // A second handler for the same event replaces the first.
      handlers.set(event, (user, data, socket) => handler(user, data as ClientEvents[E]['data'], socket))
    },
  }
}

function statusOf(answer: unknown, isAwaited: boolean, isKept: boolean): string {
  // A refusal outranks the rest: `{ ok: false, code: 'OFFLINE' }` gives "refused OFFLINE", even if
  // nobody awaits it.
  if (answer instanceof Object && 'ok' in answer && !answer.ok) return `refused ${'code' in answer ? answer.code : ''}`
  if (!isAwaited) return ''
  return isKept ? 'not acknowledged' : 'acknowledged'
}

export type Events = ReturnType<typeof createEvents>
