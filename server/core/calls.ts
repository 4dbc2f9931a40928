import { randomUUID } from 'node:crypto'
import cors from '@fastify/cors'
import type { SessionUser } from '@protocol/auth'
import type { RouteBody, RouteData, RouteName, RouteParams } from '@protocol/routes'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { originOf, withAddresses } from './addresses'
import { refuseBanned } from './bans'
import type { Clock } from './clock'
import type { Db } from './db'
import { createFirstAnswers } from './firstAnswers'
import { filesIn, type SentFile } from './forms'
import { Refusal, refuse } from './refuse'

declare module './db' {
  interface Db {
    /** In which language somebody read at their last call, for texts that apps have no words for. */
    languages: Map<string, 'en' | 'tr'>
  }
}

export type Call<K extends RouteName> = {
  /** Values of the path and the query: texts, as they came. */
  params: { [Name in keyof RouteParams<K>]: string }
  body: RouteBody<K>
  /** What a form brought, by field. */
  files: Record<string, SentFile | undefined>
  /** The device that asks: the one signed in, else as it calls itself. */
  device: string
}
type SignedInCall<K extends RouteName> = Call<K> & {
  user: SessionUser
}
type OpenCall<K extends RouteName> = Call<K> & {
  /** Whoever is signed in, if anybody. */
  user?: SessionUser
}
type Answer<K extends RouteName> = undefined extends RouteData<K> ? unknown : RouteData<K> | Promise<RouteData<K>>

type Asked = Pick<OpenCall<RouteName>, 'user' | 'files' | 'device'> & {
  params: unknown
  body: unknown
}
type Handler = {
  name: RouteName
  open: boolean
  bannedToo: boolean
  /** Where the answer lies in its envelope. '': beside the envelope's own fields. */
  place: string
  answer: (call: Asked) => unknown
  /** What a repeated request gets, made of the first answer. */
  repeat?: (first: unknown) => unknown
}

/** A repeat of these is known by its key. All else is carried out as often as it is sent. */
const knownByKey: readonly RouteName[] = [
  'POST /mall/gifts/send',
  'POST /guardian/relation-op',
  'POST /cp-upgrade/:userId/commit',
  'POST /relationships/:userId/type-change',
  'POST /games/:gameId/spins',
]

const bearer = (request: FastifyRequest) => request.headers.authorization?.replace(/^Bearer /i, '')

export function createCalls(db: Db, clock: Clock) {
  const handlers: Handler[] = []
  const once = createFirstAnswers()

  /** Open calls answer with a dead token too. */
  function signedIn(request: FastifyRequest): SessionUser | undefined {
    try {
      return db.people.get(db.auth.signIns.check(bearer(request)).sub)
    } catch {
      return undefined
    }
  }

  async function answer(handler: Handler, request: FastifyRequest): Promise<unknown> {
    const body = (request.body ?? {}) as Record<string, unknown>
    const asked = {
      params: { ...(request.query as object), ...(request.params as object) },
      body,
      files: filesIn(body),
      device: String(body.deviceId ?? request.headers['x-device-id'] ?? 'unknown-device'),
    }
    if (handler.open) return handler.answer({ ...asked, user: signedIn(request) })

    const claims = db.auth.signIns.check(bearer(request))
    const user = db.people.get(claims.sub) ?? refuse('INVALID_TOKEN', 'This account no longer exists.', 401)
    if (!handler.bannedToo) refuseBanned(db, user, claims.device, clock.now())
    db.languages.set(user._id, request.headers['accept-language']?.startsWith('tr') ? 'tr' : 'en')

    const carryOut = async () => handler.answer({ ...asked, device: claims.device, user })
    const key = knownByKey.includes(handler.name) && (request.headers['idempotency-key'] ?? body.idempotencyKey)
    return key ? once(`${user._id} ${handler.name} ${key}`, carryOut, handler.repeat) : carryOut()
  }

  return {
    /**
     * A call of somebody signed in. `bannedToo`: it also answers those who are banned.
     * `repeat`: for apps that want to know that a request was carried out before.
     */
    route<K extends RouteName>(
      name: K,
      answer: (call: SignedInCall<K>) => Answer<K>,
      { bannedToo = false, place = 'data', repeat }: Partial<Pick<Handler, 'bannedToo' | 'place' | 'repeat'>> = {},
    ) {
      handlers.push({ name, open: false, bannedToo, place, repeat, answer: answer as Handler['answer'] })
    },

    /** A call that asks nobody for a token. */
    openRoute<K extends RouteName>(name: K, answer: (call: OpenCall<K>) => Answer<K>, { place = 'data' } = {}) {
      handlers.push({ name, open: true, bannedToo: true, place, answer: answer as Handler['answer'] })
    },

    /** Puts all calls on the server, in one envelope. */
    async serve(app: FastifyInstance) {
      await app.register(cors, { origin: '*', methods: '*', exposedHeaders: ['Date'] })
      app.addHook('onRequest', async (_request, reply) => {
        reply.header('date', new Date(clock.now()).toUTCString())
      })
      app.setErrorHandler(fail)
      app.setNotFoundHandler((request, reply) =>
        fail(new Refusal('NOT_FOUND', `There is no ${request.method} ${request.url}.`, 404), request, reply),
      )
      for (const handler of handlers) {
        const [method = 'GET', url = '/'] = handler.name.split(' ')
        app.route({
          method,
          url,
          handler: async (request) => {
            const data = withAddresses(await answer(handler, request), originOf(request.headers))
            return { success: true, ...(handler.place ? { [handler.place]: data } : (data as object)) }
          },
        })
      }
    },
  }
}

/** Also for what the framework refuses, such as a body that is no JSON. */
function fail(error: unknown, request: FastifyRequest, reply: FastifyReply) {
  const { code, message, status, data, beside } = asRefusal(error)
  if (status >= 500) console.error(`${request.method} ${request.url}:`, error)
  // How long to wait stands beside the code.
  const { retryAfter } = (data ?? {}) as { retryAfter?: number }
  const requestId = randomUUID().slice(0, 8)
  return reply.status(status).send({ success: false, error: code, message, retryAfter, data, requestId, ...beside })
}

function asRefusal(error: unknown): Pick<Refusal, 'code' | 'message' | 'status' | 'data' | 'beside'> {
  if (error instanceof Refusal) return error
  const { statusCode = 500, message } = error as { statusCode?: number; message: string }
  if (statusCode < 500) return { code: 'VALIDATION_ERROR', message, status: statusCode }
  return { code: 'INTERNAL_ERROR', message: 'Something went wrong on the server.', status: 500 }
}

export type Calls = ReturnType<typeof createCalls>
