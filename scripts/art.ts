import { mkdirSync, readdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { render } from './art/render'
import { drawSheet } from './art/sheet'
import type { Drawing } from './art/style'

/** Every file beside the tools that has `drawings` takes part. */
const folder = join(import.meta.dirname, 'art')
const files = readdirSync(folder).filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
const areas: { drawings?: Drawing[] }[] = await Promise.all(files.sort().map((file) => import(join(folder, file))))
const drawings = areas.flatMap((area) => area.drawings ?? [])

for (const drawing of drawings) {
  mkdirSync(dirname(drawing.path), { recursive: true })
  writeFileSync(drawing.path, await render(drawing))
}

mkdirSync('dist', { recursive: true })
await drawSheet('dist/art.png', drawings)
console.log(`${drawings.length} pictures drawn. All of them together: dist/art.png`)
