/*
 * Lays out all drawings in a grid on one PNG, to be looked at together. `drawSheet` gives each
 * base drawing a place, and `cell` stacks on it the drawings that name it in `over`, then returns
 * a large copy, a small one and a label as layers. Positions are fixed before the cells are
 * rendered side by side, so it doesn't matter which finishes first.
 */
import { readFile } from 'node:fs/promises'
import { basename, extname } from 'node:path'
import sharp, { type OverlayOptions } from 'sharp'
import { poster } from './render'
import type { Drawing } from './style'

/**
 * Pixels per point; sizes and offsets multiplied by it stay sharp on dense screens.
 */
const POINT = 2
const CELL = { width: 112 * POINT, height: 108 * POINT }
const COLUMNS = 12

const scaled = (picture: Buffer, points: number) =>
  sharp(picture)
    .resize(points * POINT, points * POINT, { fit: 'contain', background: 'transparent' })
    .png()
    .toBuffer()

/** As the app tints: only the shape stays. */
async function tinted(path: string, tint: string): Promise<Buffer> {
  const shape = sharp(await readFile(path))
  const { width = 1, height = 1 } = await shape.metadata()
  const colour = { create: { width, height, channels: 4, background: tint } } as const
  return shape
    .composite([{ input: colour, blend: 'in' }])
    .png()
    .toBuffer()
}

async function cell(drawing: Drawing, all: Drawing[], left: number, top: number): Promise<OverlayOptions[]> {
  // Layers are stacked in the order of the list, later ones on top.
  const layers = all.filter(({ over }) => over?.path === drawing.path)
  const input = await Promise.all(
    layers.map(({ path, over }) => (over?.tint ? tinted(path, over.tint) : readFile(path))),
  )
  // A movie is represented by one frame, about a third of the way in: frame 35 of 100.
  const whole = await sharp(
    'movie' in drawing ? await poster(drawing, Math.round(drawing.movie.frames * 0.35)) : drawing.path,
  )
    .composite(input.map((input) => ({ input })))
    .png()
    .toBuffer()
  const name = basename(drawing.path, extname(drawing.path))
  const label = `<svg xmlns="http://www.w3.org/2000/svg" width="${CELL.width}" height="24"><text x="0" y="17" font-family="sans-serif" font-size="16" fill="#8fa7b8">${name}</text></svg>`
  return [
    { input: await scaled(whole, 72), left, top },
    { input: await scaled(whole, 16), left: left + 80 * POINT, top: top + 28 * POINT },
    { input: Buffer.from(label), left, top: top + 78 * POINT },
  ]
}

/** All pictures on the app's background, large and as small as beside a name. */
export async function drawSheet(path: string, drawings: Drawing[]) {
  const shown = drawings.filter((drawing) => !drawing.over)
  const cells = await Promise.all(
    shown.map((drawing, i) =>
      cell(drawing, drawings, 20 + (i % COLUMNS) * CELL.width, 20 + Math.floor(i / COLUMNS) * CELL.height),
    ),
  )
  // The margin of 20 is added once, for left and top. 25 drawings fill three rows, so the sheet is
  // 3 * 216 + 20 = 668 high.
  const width = COLUMNS * CELL.width + 20
  const height = Math.ceil(shown.length / COLUMNS) * CELL.height + 20
  await sharp({ create: { width, height, channels: 3, background: '#04101a' } })
    .composite(cells.flat())
    .png()
    .toFile(path)
}
