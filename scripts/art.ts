import { mkdirSync, readdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { render } from './art/render'
import { drawSheet } from './art/sheet'
import type { Drawing } from './art/style'

/** `npm run art -- combo` draws only what has "combo" in its path. */
const [only = ''] = process.argv.slice(2)

/** Every file beside the tools that has `drawings` takes part. */
const folder = join(import.meta.dirname, 'art')
const files = readdirSync(folder).filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
const areas: { drawings?: Drawing[] }[] = await Promise.all(files.sort().map((file) => import(join(folder, file))))
const drawings = areas.flatMap((area) => area.drawings ?? []).filter(({ path }) => path.includes(only))

for (const drawing of drawings) {
  mkdirSync(dirname(drawing.path), { recursive: true })
  const file = await render(drawing)
  if (file) writeFileSync(drawing.path, file)
  else console.log(`${drawing.path} stays as it is: ffmpeg is missing.`)
}

mkdirSync('dist', { recursive: true })
await drawSheet('dist/art.png', drawings)
console.log(`${drawings.length} pictures drawn. All of them together: dist/art.png`)
