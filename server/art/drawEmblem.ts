/*
 * Paints a single emoji on a square palette backdrop as WebP, or gives undefined when the name
 * does not fit.
 */
import sharp from 'sharp'
import { backdrop, palettes, place } from './scene'

const SIDE = 256

/** "1f989-3": a sign, by its code, on one of the colours. */
export async function drawEmblem(name: string): Promise<Buffer | undefined> {
  const [, code, colour] = /^([\da-f]{4,5})-(\d)$/.exec(name) ?? []
  const palette = palettes[Number(colour)]
  if (!code || !palette) return undefined
  const sky = backdrop(SIDE, SIDE, palette, [[SIDE / 2, SIDE / 2, 120, 0.7]], 8)
  // Five hex digits reach 0xfffff at most, within what fromCodePoint accepts.
  const sign = await place({ emoji: String.fromCodePoint(Number.parseInt(code, 16)), size: 168, x: 128, y: 130 })
  return sharp(sky).composite([sign]).removeAlpha().webp({ quality: 85, effort: 2 }).toBuffer()
}
