import { createHash } from 'node:crypto'
import { mkdirSync } from 'node:fs'
import { mkdir, rm, writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import staticFiles from '@fastify/static'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { FastifyInstance } from 'fastify'
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'

/** Named by their content: nothing is ever overwritten, and several servers can share them. */
const FOLDER = join(import.meta.dirname, '../../dist/uploads')

/** Files are served as what their ending says. */
const endings: Record<string, string> = { 'video/quicktime': 'mov' }
/** Recorded sound lies in the containers of videos, so only the field of a form tells which it is. */
const soundEndings: Record<string, string> = { 'video/mp4': 'm4a', 'video/quicktime': 'm4a', 'video/webm': 'weba' }
const soundBeginnings: [RegExp, string][] = [
  [/^.{4}ftypM4A/s, 'm4a'],
  [/^OggS/, 'ogg'],
  [/^RIFF.{4}WAVE/s, 'wav'],
]

function endingOf(content: Buffer, kinds: readonly FileKind[]): string | undefined {
  const type = mediaTypeOf(content) ?? ''
  const [kind, form] = type.split('/')
  if (kinds.some((accepted) => accepted === kind)) return endings[type] ?? form
  if (!kinds.includes('sound')) return undefined
  const head = content.toString('latin1', 0, 12)
  return soundEndings[type] ?? soundBeginnings.find(([beginning]) => beginning.test(head))?.[1]
}

type FileKind = 'image' | 'video' | 'sound'

/**
 * Keeps a file of a form and gives the address to store. What it is, its content tells, not its name.
 * `calledAs`: an ending in place of its own.
 */
export async function saveFile(
  file: SentFile | undefined,
  kinds: readonly FileKind[],
  calledAs?: string,
): Promise<string> {
  if (!file) return refuse('NO_FILE', 'No file has arrived.')
  const ending = endingOf(file.content, kinds) ?? refuse('WRONG_FILE_TYPE', 'Files of this type are not accepted.')

  const mark = createHash('sha256').update(file.content).digest('hex').slice(0, 32)
  const name = `${mark}.${calledAs ?? ending}`
  await mkdir(FOLDER, { recursive: true })
  await writeFile(join(FOLDER, name), file.content)
  return `/files/${name}`
}

/** For what nobody may see any more, wherever else it was shown. */
export async function deleteFile(address: string): Promise<void> {
  if (address.startsWith('/files/')) await rm(join(FOLDER, basename(address)), { force: true })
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
