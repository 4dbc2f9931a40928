import { join } from 'node:path'
import staticFiles from '@fastify/static'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { FastifyInstance } from 'fastify'
import { originOf, withAddresses } from '../core/addresses'
import { isBannedAt } from '../core/bans'
import type { Clock } from '../core/clock'
import type { Connections } from '../core/connections'
import type { Control } from '../core/control'
import type { Db } from '../core/db'
import type { Faults } from '../core/faults'
import { Refusal, refuse } from '../core/refuse'
import { shortName } from '../core/shortName'
import type { Wire } from '../core/wire'
import { reportCards } from '../feed/reports'
import { banCards } from '../staff/bans'
import type { Voice } from '../voice/voice'

type Watched = {
  db: Db
  clock: Clock
  wire: Wire
  faults: Faults
  control: Control
  connections: Connections
  voice: Voice
}

/** Any other name may be a site's, which has made it lead here to read along. */
const ownNames = ['localhost', '127.0.0.1', process.env.HOST]

/** The page from which a developer watches everybody and makes things happen. */
export async function serveOperator(app: FastifyInstance, service: Watched) {
  const { clock, connections, control, db, faults, voice, wire } = service
  /** Without the simulated ones, who would fill every list. */
  const cast = () => [...db.people.values()].filter(({ _id }) => !db.crowd.has(_id))
  const voiceRooms = () =>
    [...(voice.standIn?.rooms.values() ?? [])].map(({ name, parts }) => ({
      roomName: db.rooms.get(name)?.roomName,
      people: parts.flatMap(([id, part]) => {
        const user = db.people.get(id)
        return user ? { name: shortName(user), part } : []
      }),
    }))
  // It shows all that people have written, and does whatever it is told.
  app.addHook('onRequest', async ({ hostname, routeOptions: { url }, socket }, reply) => {
    if (!url?.startsWith('/operator') || url === '/operator/people') return
    // Another site could have people press here without seeing it.
    reply.header('x-frame-options', 'DENY')
    if (socket.remoteAddress !== socket.localAddress || !ownNames.includes(hostname)) return reply.callNotFound()
  })

  /** The page starts over when it meets another one. */
  const run = Date.now()

  await app.register(staticFiles, {
    root: join(import.meta.dirname, 'page'),
    prefix: '/operator/',
    decorateReply: false,
    cacheControl: false,
  })
  app.get('/operator', (_request, reply) => reply.redirect('/operator/'))

  app.get<{ Querystring: { run?: string; since?: string } }>('/operator/state', ({ query }) => ({
    run,
    now: clock.now(),
    people: cast().map((user) => ({
      name: shortName(user),
      fullName: user.fullName ?? user.username,
      id: user._id,
      device: db.auth.signIns.deviceOf(user._id),
      isSignedIn: db.auth.signIns.isSignedIn(user._id),
      isConnected: connections.of(user._id).length > 0,
      rooms: [...db.rooms.values()].filter(({ people }) => people.has(user._id)).map(({ roomName }) => roomName),
      isBanned: isBannedAt(user, clock.now()),
      isDeviceBanned: user.isAdvancedBanned || db.auth.bannedDevices.has(db.auth.signIns.deviceOf(user._id) ?? ''),
    })),
    voiceRooms: voiceRooms(),
    codes: db.codes.latest(),
    buttons: control.list(),
    faults: faults.list(),
    errors: db.clientErrors,
    captures: db.captures,
    reports: reportCards(db),
    bans: banCards(db),
    wire: wire.since(Number(query.run) === run ? Number(query.since) : 0),
  }))

  /** The sample people as the app gets them, for pages that show all at once without signing in. */
  app.get('/operator/people', (request, reply) => {
    reply.header('access-control-allow-origin', '*')
    return withAddresses(cast(), originOf(request.headers))
  })

  app.get<{ Params: { ban: string; place: string } }>('/operator/evidence/:ban/:place', ({ params }, reply) => {
    const file = db.bansByStaff.find(({ _id }) => _id === params.ban)?.evidence[Number(params.place)]
    return file ? reply.type(mediaTypeOf(file.content) ?? '').send(file.content) : reply.callNotFound()
  })

  app.post('/operator/press', async ({ body }, reply) => {
    try {
      // A form of some other site would arrive as text.
      if (typeof body !== 'object') refuse('NOT_JSON', 'Send JSON.')
      const { label, values } = body as { label: string; values: Record<string, string> }
      await control.press(label, values)
      return {}
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return reply.status(error.status).send({ message: error.message })
    }
  })
}
