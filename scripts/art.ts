/*
 * Gathers the pictures and sounds that the modules under `art` export, keeps those whose path
 * contains the command's argument, and writes each to its path. Pictures are rendered one after
 * another, then come the sounds and a sheet of all chosen pictures. The modules are found from
 * this script's own place, but output paths count from the working directory, so run it from the
 * project's root.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { render } from './art/render'
import { drawSheet } from './art/sheet'
import type { SoundFile } from './art/sound'
import type { Drawing } from './art/style'

/** `npm run art -- combo` draws only what has "combo" in its path. */
const [only = ''] = process.argv.slice(2)

/** Every file beside the tools that has `drawings` or `sounds` takes part. */
const folder = join(import.meta.dirname, 'art')
const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(
  (file) => file.endsWith('.ts') && !file.endsWith('.test.ts'),
)
/**
 * Importing runs a module's top level, even if the filter below then drops its drawings. Sorting
 * keeps the order the same however the folder is read.
 */
const areas: { drawings?: Drawing[]; sounds?: SoundFile[] }[] = await Promise.all(
  files.sort().map((file) => import(join(folder, file))),
)
const drawings = areas.flatMap((area) => area.drawings ?? []).filter(({ path }) => path.includes(only))
const sounds = areas.flatMap((area) => area.sounds ?? []).filter(({ path }) => path.includes(only))

function write(path: string, file: Uint8Array) {
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(path, file)
}

for (const drawing of drawings) {
  const file = await render(drawing)
  if (file) write(drawing.path, file)
  else console.log(`${drawing.path} stays as it is: ffmpeg is missing.`)
}
for (const { path, make } of sounds) write(path, make())

mkdirSync('dist', { recursive: true })
await drawSheet('dist/art.png', drawings)
console.log(`${drawings.length} pictures drawn, ${sounds.length} sounds made. All pictures together: dist/art.png`)
