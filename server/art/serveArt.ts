import { createHash } from 'node:crypto'
import { extname, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import type { Db } from '../core/db'
import type { Faults } from '../core/faults'
import { drawInitials, type InitialsQuery } from './drawInitials'
import { findPictures, type Picture, read } from './findPictures'

const DEFAULT_AVATAR = join(import.meta.dirname, '../../assets/images/avatar.png')

const types: Record<string, string> = {
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.json': 'application/json',
  '.gif': 'image/gif',
  '.mp4': 'video/mp4',
  '.wav': 'audio/wav',
}

/** iPhones and Safari ask for a video in parts, and play none that comes as a whole. */
function partOf(range: string | undefined, length: number): { from: number; to: number } | undefined {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? []
  const first = from ? Number(from) : length - Number(to)
  const last = from && to ? Math.min(Number(to), length - 1) : length - 1
  // What makes no sense is answered with everything.
  return (from || to) && first >= 0 && first <= last ? { from: first, to: last } : undefined
}

/** Pictures for the sample data, and the one that stands in for missing ones. */
export async function serveArt(app: FastifyInstance, { db, faults }: { db: Db; faults: Faults }) {
  async function answer(request: FastifyRequest, reply: FastifyReply, picture: Picture) {
    // The page may come from another address, and draws some pictures by itself.
    reply.header('access-control-allow-origin', '*')
    const fault = faults.take('picture')
    if (fault?.kind === 'instead') return reply.status(fault.status).send(fault.body)
    if (fault?.kind === 'late') await wait(fault.ms)

    const content = await picture
    if (!content) return reply.status(404).send('No such picture')

    // Browsers ask again at each reload: new art shows at once, and planned faults happen.
    const mark = `"${createHash('sha1').update(content).digest('base64url')}"`
    reply.headers({ 'cache-control': 'no-cache', etag: mark })
    if (request.headers['if-none-match'] === mark) return reply.status(304).send()
    const [path = ''] = request.url.split('?')
    reply.type(types[extname(path)] ?? 'application/octet-stream').header('accept-ranges', 'bytes')
    const part = partOf(request.headers.range, content.length)
    if (!part) return reply.send(content)
    const { from, to } = part
    return reply
      .status(206)
      .header('content-range', `bytes ${from}-${to}/${content.length}`)
      .send(content.subarray(from, to + 1))
  }

  const pictures = findPictures(db)
  app.get<{ Params: { kind: string; file: string } }>('/art/:kind/:file', (request, reply) => {
    const { kind, file } = request.params
    return answer(request, reply, pictures(kind, file))
  })
  app.get<{ Querystring: InitialsQuery }>('/api/', async ({ query }, reply) =>
    reply
      .header('access-control-allow-origin', '*')
      .type('image/png')
      .send(await drawInitials(query)),
  )
  app.get('/assets/default-avatar.png', (request, reply) => answer(request, reply, read(DEFAULT_AVATAR)))
}
