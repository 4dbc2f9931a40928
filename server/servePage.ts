import { extname, resolve } from 'node:path'
import staticFiles from '@fastify/static'
import type { FastifyInstance } from 'fastify'

/** The built page. Whatever is no file of it is a place inside the app, which finds its own way. */
export async function servePage(app: FastifyInstance, folder: string) {
  // Not a route for each of its hundreds of files: walks start a server each.
  await app.register(staticFiles, { root: resolve(folder), cacheControl: false, serve: false })
  app.addHook('onSend', async (request, reply) => {
    if (reply.hasHeader('cache-control')) return
    // A new build must show at the next reload. What changes its name with its content never has to be asked for again.
    // A file that is missing may come back under the same name.
    const isKept = reply.statusCode < 400 && isForEver(request.url)
    reply.header('cache-control', isKept ? 'public, max-age=31536000, immutable' : 'no-cache')
  })
  app.setNotFoundHandler((request, reply) => {
    const path = request.url.split('?')[0] ?? ''
    if (request.method !== 'GET' || path.startsWith('/api/')) return reply.status(404).send('Not found')
    return reply.sendFile(extname(path) ? path : 'index.html')
  })
}

const isForEver = (url: string) => /[.-][0-9a-f]{32}\.\w+$/.test(url)
