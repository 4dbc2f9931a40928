/*
 * Records calls of the app on the operator's wire and spoils their answers when a fault is
 * planned. The preValidation hook finds out who asks, opens a wire line and takes a fault, leaving
 * both on the request. The onSend hook picks them up there, completes the line and then delays,
 * distorts, cuts off or withholds the answer. Only a fault of kind "instead" is dealt with before
 * the handler runs.
 */
import type { SessionUser } from '@protocol/auth'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { findByName } from '../auth/accounts'
import type { Connections } from '../core/connections'
import type { Db } from '../core/db'
import type { Fault, Faults } from '../core/faults'
import { readJson } from '../core/readJson'
import { shortName } from '../core/shortName'
import { readToken } from '../core/tokens'
import type { Wire } from '../core/wire'

declare module 'fastify' {
  interface FastifyRequest {
    fault?: Fault
    answered: ReturnType<Wire['add']>
  }
}

/**
 * Awaiting this holds a hook for good, so Fastify does not get to send the answer itself.
 */
const never = () => new Promise<never>(() => {})

type Watched = { db: Db; wire: Wire; faults: Faults; connections: Pick<Connections, 'isOffline'> }

/** Puts every call on the wire, and lets the planned faults happen to it. */
export function watchCalls(app: FastifyInstance, { db, wire, faults, connections }: Watched) {
  // At this stage the body is parsed, which whoAsks and the wire line need, but the handler has
  // not run.
  app.addHook('preValidation', async (request, reply) => {
    const path = request.url.slice(app.prefix.length).split('?')[0] ?? ''
    const { method, headers, body } = request
    const route = request.routeOptions.url?.slice(app.prefix.length)
    const user = whoAsks(db, request)
    if (user && connections.isOffline(user._id)) {
      // For somebody offline the connection just drops. hijack tells Fastify not to answer, and
      // the call leaves no line on the wire.
      reply.hijack()
      request.raw.socket.destroy()
      return
    }
    request.answered = wire.add(
      'call',
      user ? shortName(user) : '',
      `${method} ${request.url.slice(app.prefix.length)}`,
      {
        headers,
        sent: body,
      },
    )
    // A fault can be meant for all calls, a path, or a method with a path or route pattern. The
    // query is cut off first: "/party-square/list?page=2" is looked up as "/party-square/list".
    request.fault = faults.take('*', path, `${method} ${path}`, `${method} ${route}`)
    // The other kinds wait for onSend. By then the handler has done its work, and its changes stay
    // even if the answer gets lost.
    if (request.fault?.kind !== 'instead') return
    const { status, body: text } = request.fault
    // Text that readJson gives back unchanged goes out as a page, anything else as JSON.
    return reply
      .status(status)
      .type(readJson(text) === text ? 'text/html' : 'application/json')
      .send(text)
  })

  app.addHook('onSend', async (request, reply, payload) => {
    const { fault } = request
    const lost = fault && fault.kind !== 'instead' ? ` (${fault.kind})` : ''
    const said = typeof payload === 'string' ? payload : ''
    // What stands in for a phone is no service, and never careless.
    const isOdd = said !== '' && fault?.kind === 'odd' && !request.url.includes('/stand-ins/')
    const text = isOdd ? JSON.stringify(oddly(readJson(said))) : said
    // Written before any delay, so the wire shows the answer while the app still waits. There is
    // no line to complete if the call failed before preValidation, for example on a body that
    // cannot be parsed.
    request.answered?.({ status: `${reply.statusCode}${lost}`, answer: readJson(text) })

    if (fault?.kind === 'late') await new Promise((resolve) => setTimeout(resolve, fault.ms))
    if (fault?.kind === 'broken') breakOff(request, reply, text)
    if (fault?.kind === 'never' || fault?.kind === 'broken') await never()
    // Payloads that are not strings left the text empty and pass through untouched.
    return text || payload
  })
}

/** As far as the request tells, even with a dead token. */
function whoAsks(db: Db, { headers, body }: FastifyRequest): SessionUser | undefined {
  const { refreshToken, emailOrPhone } = (body ?? {}) as Record<string, unknown>
  const claims = readToken(headers.authorization?.split(' ')[1] ?? refreshToken)
  // Without readable claims, the name typed in the body has to do, as when signing in.
  return claims ? db.people.get(claims.sub) : findByName(db, emailOrPhone)
}

/** As careless services write: each list ends with a null, and numbers are texts. */
function oddly(value: unknown): unknown {
  // { count: 3, tags: ["a"] } becomes { count: "3", tags: ["a", null] }, at every depth.
  if (Array.isArray(value)) return [...value.map(oddly), null]
  if (value instanceof Object)
    return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, oddly(part)]))
  return typeof value === 'number' ? String(value) : value
}

/** Half an answer: a browser silently repeats a request that was cut off before any of it came. */
function breakOff(request: FastifyRequest, reply: FastifyReply, text: string) {
  for (const [name, value] of Object.entries(reply.getHeaders())) reply.raw.setHeader(name, value ?? '')
  // One byte more is promised than the whole text has, so the answer stays incomplete even when
  // the text is empty. Of 8 plain letters, 9 bytes are promised and 4 sent.
  reply.raw.writeHead(reply.statusCode, { 'content-length': Buffer.byteLength(text) + 1 })
  // The socket is destroyed only in the callback of the write, so that the first half gets out.
  reply.raw.write(text.slice(0, text.length / 2), () => request.raw.socket.destroy())
}
