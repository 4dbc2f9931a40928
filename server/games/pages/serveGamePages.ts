/*
 * Serves the web pages of the games with their scripts, sounds and pictures, and opens the line
 * for live play on the same server. Each route picks a folder and a file name and leaves the rest
 * to `send`, which checks the name, reads the file and answers with it or with a 404.
 */
import { extname, join } from 'node:path'
import type { FastifyInstance, FastifyReply } from 'fastify'
import { read } from '../../art/findPictures'
import type { Service } from '../../core/service'
import { serveGameLine } from './gameLine'

/**
 * Found from this module's own folder, so it doesn't matter where the process was started.
 */
const SITE = join(import.meta.dirname, 'site')
const ASSETS = join(import.meta.dirname, '../../../assets')
const SOUNDS = join(ASSETS, 'sounds/ludo106')
const PICTURES = join(ASSETS, 'images/ludo106')

/** By the place in their address. */
const pages = {
  'fruit-slots': 'slots',
  'pirate-king': 'slots',
  kano: 'kano',
  newludo: 'ludo',
  hangs: 'hangs',
  flat: 'flat',
  silent: 'silent',
} as const

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.wav': 'audio/wav',
  '.webp': 'image/webp',
  '.png': 'image/png',
}

/** What the games host is to the app: pages, and a line for those that are played together. */
export async function serveGamePages(app: FastifyInstance, service: Service): Promise<void> {
  // The pattern takes one plain name with one dot, such as "kano.html". Slashes and "..” can't
  // match, so no request leaves `folder`; a name like "a.min.js" fails too.
  async function send(reply: FastifyReply, folder: string, file: string) {
    const content = /^[\w-]+\.\w+$/.test(file) ? await read(join(folder, file)) : undefined
    // Browsers hold these pages as if they came from nowhere.
    reply.headers({ 'access-control-allow-origin': '*', 'cache-control': 'no-cache' })
    // The headers are already set here, so pages can read this answer as well.
    if (!content) return reply.status(404).type('text/plain').send('There is no such game.')
    return reply.type(types[extname(file)] ?? 'application/octet-stream').send(content)
  }
  // Two games may share a page: "pirate-king" gets slots.html. `hasOwn` keeps names that every
  // object inherits, such as "constructor", from passing for games.
  app.get<{ Params: { game: string } }>('/games/:game/', ({ params: { game } }, reply) =>
    send(reply, SITE, Object.hasOwn(pages, game) ? `${pages[game as keyof typeof pages]}.html` : ''),
  )
  app.get<{ Params: { file: string } }>('/games/site/:file', ({ params }, reply) => send(reply, SITE, params.file))
  app.get<{ Params: { file: string } }>('/games/sounds/:file', ({ params }, reply) => send(reply, SOUNDS, params.file))
  app.get<{ Params: { file: string } }>('/games/pictures/:file', ({ params }, reply) =>
    send(reply, PICTURES, params.file),
  )
  // Fastify prefers the more exact routes above, so this gets only what they leave over.
  app.get('/games/*', (_request, reply) => send(reply, SITE, ''))
  serveGameLine(app, service)
}
