import { createHash } from 'node:crypto'
import { mkdirSync } from 'node:fs'
import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import staticFiles from '@fastify/static'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { FastifyInstance } from 'fastify'
import { refuse } from '../core/refuse'
import type { SentFile } from './forms'

/** Named by their content: nothing is ever overwritten, and several servers can share them. */
const FOLDER = join(import.meta.dirname, '../../dist/uploads')

/** Keeps a file of a form and gives the address to store. What it is, its content tells, not its name. */
export async function saveFile(file: SentFile | undefined, kinds: readonly ('image' | 'video')[]): Promise<string> {
  if (!file) return refuse('NO_FILE', 'No file has arrived.')
  const [kind, type] = mediaTypeOf(file.content)?.split('/') ?? []
  if (!kinds.some((accepted) => accepted === kind)) refuse('WRONG_FILE_TYPE', 'Files of this type are not accepted.')

  const mark = createHash('sha256').update(file.content).digest('hex').slice(0, 32)
  const name = `${mark}.${type === 'quicktime' ? 'mov' : type}`
  await mkdir(FOLDER, { recursive: true })
  await writeFile(join(FOLDER, name), file.content)
  return `/files/${name}`
}

export async function serveFiles(app: FastifyInstance) {
  mkdirSync(FOLDER, { recursive: true })
  await app.register(staticFiles, {
    root: FOLDER,
    prefix: '/files/',
    decorateReply: false,
    maxAge: '1y',
    immutable: true,
    // The page may come from another address, and draws some pictures by itself.
    setHeaders: (reply) => reply.setHeader('access-control-allow-origin', '*'),
  })
}
