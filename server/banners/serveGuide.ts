import { join } from 'node:path'
import staticFiles from '@fastify/static'
import type { FastifyInstance } from 'fastify'

/** A small site of the service's own, for banners that lead out of the app. */
export const GUIDE = '/stand-ins/guide/'

export async function serveGuide(app: FastifyInstance): Promise<void> {
  await app.register(staticFiles, {
    root: join(import.meta.dirname, 'site'),
    prefix: GUIDE,
    decorateReply: false,
    cacheControl: false,
  })
}
