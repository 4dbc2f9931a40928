import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const FOLDER = join(dirname(createRequire(import.meta.url).resolve('@lobehub/fluent-emoji-3d/package.json')), 'assets')

/** By its code ("1f989"). Signs that also have a plain form, such as the red heart, lie under their coloured one. */
export const readEmoji = (code: string): Promise<Buffer> =>
  readFile(join(FOLDER, `${code}.webp`)).catch(() => readFile(join(FOLDER, `${code}-fe0f.webp`)))

export const codeOf = (emoji: string): string =>
  [...emoji].map((character) => character.codePointAt(0)?.toString(16)).join('-')
