import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { readFile, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'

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

/** Draws a picture once for all servers: walks start dozens, and spent much of their time on the same faces. */
export async function keepDrawn(name: string, draw: () => Promise<Buffer | undefined>): Promise<Buffer | undefined> {
  folder ||= openFolder()
  const path = join(folder, name)
  const kept = await readFile(path).catch(() => undefined)
  if (kept) return kept
  const picture = await draw()
  if (picture) {
    // Others may be reading: they find all of it or nothing.
    const part = `${path}.${process.pid}`
    await writeFile(part, picture)
    await rename(part, path)
  }
  return picture
}
