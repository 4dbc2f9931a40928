/*
 * Puts a small video site on the Fastify app, with its addresses below one prefix: scripts and
 * styles, pages for people, and pictures and data for the player. Pages and clips come from the
 * fixed list, while the fault to act out is read from the database at each request.
 */
import { join } from 'node:path'
import { STAND_IN_VIDEOS } from '@protocol/standIns'
import type { FastifyInstance, FastifyReply } from 'fastify'
import { read } from '../art/findPictures'
import type { Db } from '../core/db'
import { findClip, thumbnailOf } from './clips'
import { listPage, watchPage } from './sitePages'

/**
 * By address, not by file: whoever loads iframe_api gets player.js. The name alone doesn't tell
 * the type, so it stands beside it.
 */
const files = {
  iframe_api: ['player.js', 'text/javascript; charset=utf-8'],
  'site.js': ['site.js', 'text/javascript; charset=utf-8'],
  'site.css': ['site.css', 'text/css; charset=utf-8'],
} as const

/** What apps and browsers find in place of the true video site. */
export async function serveVideoSite(app: FastifyInstance, { db }: { db: Db }) {
  const at = (path: string) => `${STAND_IN_VIDEOS}/${path}`
  const send = (reply: FastifyReply, type: string, content: unknown) =>
    // The player runs in the app's own page, which may come from another address.
    reply.headers({ 'access-control-allow-origin': '*', 'cache-control': 'no-cache' }).type(type).send(content)
  const sendPage = (reply: FastifyReply, page: string) => send(reply, 'text/html; charset=utf-8', page)

  for (const [path, [file, type]] of Object.entries(files)) {
    app.get(at(path), async (_request, reply) => send(reply, type, await read(join(import.meta.dirname, 'site', file))))
  }
  app.get(at(''), (_request, reply) => sendPage(reply, listPage()))
  app.get<{ Querystring: { q?: string } }>(at('results'), ({ query }, reply) => sendPage(reply, listPage(query.q)))
  app.get<{ Querystring: { v?: string } }>(at('watch'), ({ query }, reply) => {
    const clip = findClip(query.v ?? '')
    return clip ? sendPage(reply, watchPage(clip)) : reply.status(404).send('No such video')
  })

  app.get<{ Params: { vid: string } }>(at('vi/:vid/hqdefault.jpg'), async ({ params }, reply) => {
    // For an unknown id this awaits undefined, which is no error, and leads to the 404 below.
    const picture = await thumbnailOf(params.vid)
    return picture ? send(reply, 'image/jpeg', picture) : reply.status(404).send('No such video')
  })
  /** What the player needs to know of a clip. */
  app.get<{ Params: { vid: string } }>(at('clips/:vid'), ({ params }, reply) => {
    const clip = findClip(params.vid)
    // This answer doesn't go through send, so it needs the header itself. Without it, a player on
    // a page from another address couldn't read the 404: its fetch would fail, and it would never
    // report the video as not found.
    if (!clip) return reply.header('access-control-allow-origin', '*').status(404).send('No such video')
    return send(reply, 'application/json', { ...clip, fault: db.clipFault })
  })
}
