/*
 * Puts the whole server together and starts it. The parts that hold state are created first and
 * gathered in one `service`, which every area receives to add its routes, events and buttons. Then
 * the web server gets the calls under `/api/v1` and the pages beside them, and only then does it
 * listen. The returned object carries the address, a way to stop, and the operator's controls.
 */
import type { AddressInfo } from 'node:net'
import fastify from 'fastify'
import { findAreas } from './areas'
import { serveArt } from './art/serveArt'
import { serveGoogleWindow } from './auth/serveGoogleWindow'
import { serveGuide } from './banners/serveGuide'
import { createBots } from './core/bots'
import { createCalls } from './core/calls'
import { createClock } from './core/clock'
import { createConnections } from './core/connections'
import { createControl } from './core/control'
import { createDb } from './core/db'
import { createEvents } from './core/events'
import { createFaults } from './core/faults'
import { acceptForms } from './core/forms'
import { createPush } from './core/push'
import { shortName } from './core/shortName'
import { createWire } from './core/wire'
import { drawAhead } from './drawAhead'
import { serveFiles } from './files/saveFile'
import { serveGamePages } from './games/pages/serveGamePages'
import { serveVideoSite } from './media/serveVideoSite'
import { serveOperator } from './operator/serveOperator'
import { watchCalls } from './operator/watchCalls'
import { servePage } from './servePage'
import { serveVoice } from './voice/serveVoice'
import { createVoice } from './voice/voice'

export type ServerOptions = {
  /** 0: any free one. */
  port: number
  /** Folder of the built page. Without it only the calls are served. */
  web?: string
  /** Simulated people come and go from the start. */
  isLively?: boolean
}

/**
 * What a caller holds of a started server. Whoever starts one must call `stop`.
 */
export type RunningServer = {
  address: string
  stop(): Promise<void>
  /** What the operator's page can do, for walks and benchmarks. */
  control: {
    /**
     * Typed by what `createControl` returns, so it follows changes there.
     */
    press: ReturnType<typeof createControl>['press']
    /** The newest one-time code sent to a number ("+905551234567"). */
    codeFor(phone: string): string | undefined
  }
}

/** A fresh service in memory: calls, live connection, operator's page, and the built page. */
export async function startServer({ port, web, isLively }: ServerOptions): Promise<RunningServer> {
  const clock = createClock()
  // `now` is handed over without its clock, so it must work when called on its own.
  const wire = createWire(clock.now)
  const faults = createFaults()
  const { db, seed } = createDb()
  const connections = createConnections(db, wire)
  const push = createPush(db, connections)
  const { onEvent } = createEvents(connections, wire, faults)
  const { route, openRoute, serve } = createCalls(db, clock)
  // Finds a person by short name. If two share one, the first in `db.people` is meant.
  const control = createControl((name) => [...db.people.values()].find((user) => shortName(user) === name))

  const bots = createBots()
  const voice = createVoice()
  const service = { db, seed, route, openRoute, onEvent, push, control, clock, faults, connections, bots, voice }
  // Areas register what they offer here, before `serve` puts the calls on the web server below.
  for (const area of await findAreas()) area(service)

  // Closes connections that are still open, so `stop` doesn't wait for clients that keep theirs
  // alive.
  const app = fastify({ forceCloseConnections: true })
  connections.io.attach(app.server)
  // Runs when `app.close()` begins. Live connections have to end here, or they could hold up the
  // closing.
  app.addHook('preClose', async () => {
    bots.rest()
    connections.stop()
    voice.standIn?.close()
  })
  // What is added to `api` holds within this plugin and not for the pages registered on `app`.
  await app.register(
    async (api) => {
      await acceptForms(api)
      watchCalls(api, { db, wire, faults, connections })
      await serve(api)
    },
    { prefix: '/api/v1' },
  )
  await serveArt(app, service)
  await serveFiles(app)
  await serveGoogleWindow(app)
  await serveVideoSite(app, service)
  await serveGuide(app)
  await serveGamePages(app, service)
  await serveOperator(app, { ...service, control, wire })
  if (web) await servePage(app, web)

  // `||` lets an empty `HOST` fall back too. The default can be reached from this machine alone.
  const host = process.env.HOST || '127.0.0.1'
  // Has to come before `listen`, since fastify takes no more routes afterwards.
  if (voice.standIn) serveVoice(app, voice.standIn)
  await app.listen({ port, host })
  if (isLively) {
    bots.wake()
    drawAhead(app, db)
  }
  const { port: taken } = app.server.address() as AddressInfo
  await voice.standIn?.listen(taken, host)
  return {
    address: `http://localhost:${taken}/`,
    // The clock stops last, after everything that closes with the app.
    stop: async () => {
      await app.close()
      clock.stop()
    },
    control: {
      press: control.press,
      // Compares the whole text, so the number needs its "+" and country code. Without a code for
      // it the result is undefined.
      codeFor: (wanted) => db.codes.latest().find(({ phone }) => phone === wanted)?.code,
    },
  }
}
