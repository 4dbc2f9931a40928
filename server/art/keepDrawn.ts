import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { readFile, rename, rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'

const root = join(import.meta.dirname, '../..')

/** Whatever is drawn otherwise lies in another folder. */
function openFolder(): string {
  const hash = createHash('sha1')
  const files = ['server/art', 'server/files'].flatMap((area) =>
    readdirSync(join(root, area), { recursive: true, encoding: 'utf8' }).map((file) => join(area, file)),
  )
  const sources = files.filter((file) => file.endsWith('.ts')).sort()
  for (const file of [...sources, 'package-lock.json']) hash.update(readFileSync(join(root, file)))
  const folder = join(root, 'node_modules/.cache/art', hash.digest('hex'))
  mkdirSync(folder, { recursive: true })
  return folder
}

let folder = ''

const LOOK_MS = 50
/** Whoever takes longer has been stopped in the middle of it. */
const PATIENCE_MS = 10_000

/** Draws a picture once for all servers: walks start dozens at a time, and spent much of it on the same faces. */
export async function keepDrawn(name: string, draw: () => Promise<Buffer | undefined>): Promise<Buffer | undefined> {
  folder ||= openFolder()
  const path = join(folder, name)
  const turn = `${path}.turn`
  while (true) {
    const kept = await readFile(path).catch(() => undefined)
    if (kept) return kept
    const isOurs = await writeFile(turn, '', { flag: 'wx' }).then(
      () => true,
      () => false,
    )
    if (isOurs) break
    const begun = await stat(turn).then(
      ({ mtimeMs }) => mtimeMs,
      () => 0,
    )
    if (Date.now() - begun > PATIENCE_MS) break
    await pause(LOOK_MS)
  }
  try {
    const picture = await draw()
    if (picture) {
      // Others may be reading: they find all of it or nothing.
      const part = `${path}.${process.pid}`
      // On a full disk each server draws its own.
      await writeFile(part, picture)
        .then(() => rename(part, path))
        .catch(() => rm(part, { force: true }))
    }
    return picture
  } finally {
    await rm(turn, { force: true })
  }
}
