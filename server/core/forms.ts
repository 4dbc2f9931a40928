import multipart from '@fastify/multipart'
import type { FastifyInstance } from 'fastify'
import { refuse } from './refuse'

const MAX_BYTES = 100 * 1024 * 1024
/** Of a whole form: it stays in memory until it is answered. */
const MAX_SUM = 2 * MAX_BYTES
/** As many photos as a post takes, and one to spare. */
const MAX_FILES = 11

/** A file that arrived in a form. */
export class SentFile {
  constructor(
    readonly content: Buffer,
    readonly name: string,
  ) {}

  /** For the operator's page. */
  toJSON() {
    return `${this.name}, ${this.content.length} bytes`
  }
}

/** Forms become a body like any other, with a `SentFile` for each file. */
export async function acceptForms(api: FastifyInstance) {
  api.addHook('onRequest', async ({ headers }) => {
    if (Number(headers['content-length']) > MAX_SUM) refuse('TOO_LARGE', 'These files are too large together.', 413)
  })
  await api.register(multipart, {
    attachFieldsToBody: 'keyValues',
    limits: { fileSize: MAX_BYTES, files: MAX_FILES },
    async onFile(part) {
      Object.assign(part, { value: new SentFile(await part.toBuffer(), part.filename) })
    },
  })
}

/** What a form says in words. On its way each line break has become two signs. */
export const textsIn = (form: object = {}): Partial<Record<string, string>> =>
  Object.fromEntries(
    Object.entries(form).flatMap(([name, value]) =>
      typeof value === 'string' ? [[name, value.replaceAll('\r\n', '\n')]] : [],
    ),
  )

/** All files that a form brought under one name, in its order. */
export const filesUnder = (name: string, form: object = {}): SentFile[] =>
  [(form as Record<string, unknown>)[name]].flat().filter((value) => value instanceof SentFile)

/** The files of a body, by the names of their fields: the first of each. */
export const filesIn = (body: object): Record<string, SentFile | undefined> =>
  Object.fromEntries(Object.keys(body).map((name) => [name, filesUnder(name, body)[0]]))
