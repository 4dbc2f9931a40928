import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp from 'sharp'
import * as brand from './art/brand'
import type { Drawing } from './art/style'

/** One drawing file per area. */
const areas = [brand]

async function draw({ path, width, height = width, svg }: Drawing) {
  mkdirSync(dirname(path), { recursive: true })
  const picture = sharp(Buffer.from(svg), { density: 300 }).resize(width, height)
  await (path.endsWith('.webp')
    ? picture.webp({ lossless: true, effort: 6 })
    : picture.png({ compressionLevel: 9 })
  ).toFile(path)
}

const drawings = areas.flatMap((area) => area.drawings)
for (const drawing of drawings) await draw(drawing)
console.log(`${drawings.length} pictures drawn.`)
