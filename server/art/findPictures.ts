import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Db } from '../core/db'
import { shortName } from '../people/samplePeople'
import { drawAvatar } from './drawAvatar'

export type Picture = Promise<Buffer | undefined>

const EMOJI = join(dirname(createRequire(import.meta.url).resolve('@lobehub/fluent-emoji-3d/package.json')), 'assets')

export const read = (path: string): Picture => readFile(path).catch(() => undefined)

/** The sample pictures by kind and file name. */
export function findPictures(db: Db) {
  const avatars = new Map<string, Picture>()

  /** Drawn when first asked for. Names that nobody has are for whoever needs a crowd. */
  function avatar(name: string): Picture {
    const person = [...db.people.values()].find((user) => shortName(user) === name)
    const picture = avatars.get(name) ?? drawAvatar(name, person?.gender)
    avatars.set(name, picture)
    return picture
  }

  return async (kind: string, file: string): Picture => {
    const [, name = '', ending] = /^([\w-]{1,80})\.(webp|svga)$/.exec(file) ?? []
    if ((kind === 'frames' || kind === 'profiles') && name) return read(join(import.meta.dirname, kind, file))
    if (ending !== 'webp') return undefined
    if (kind === 'avatar') return avatar(name)
    // Signs that also have a plain form, such as the red heart, lie under their coloured one.
    if (kind === 'emoji' && /^[\da-f-]+$/.test(name)) {
      return (await read(join(EMOJI, file))) ?? read(join(EMOJI, `${name}-fe0f.webp`))
    }
  }
}
