/*
 * Turns the bytes of a video into a WebP picture without decoding the video. A hash of the content
 * supplies all the chances, so the same file gives the same picture each time. They set the
 * colours and lights of an SVG, which sharp then renders.
 */
import { createHash } from 'node:crypto'
import sharp from 'sharp'

const LONGER_SIDE = 640
const LIGHTS = 14

/** What stands in for the first picture of a video: lights at night, out of focus, other ones for each video. */
export function drawStill(content: Buffer, { width, height }: { width: number; height: number }): Promise<Buffer> {
  // Small sizes grow as well: both 1920 by 1080 and 320 by 180 become 640 by 360. The shorter side
  // keeps at least one pixel.
  const scale = LONGER_SIDE / Math.max(width, height)
  const [w, h] = [Math.max(1, Math.round(width * scale)), Math.max(1, Math.round(height * scale))]
  const chances = createHash('sha512').update(content).digest()
  // A byte of the hash as a number from 0 to 1. The 14 lights read up to index 56, within the 64
  // bytes of SHA-512.
  const chance = (i: number) => (chances[i % chances.length] ?? 0) / 255
  const hue = Math.round(200 + 140 * chance(0))
  const lights = Array.from({ length: LIGHTS }, (_, i) => {
    const [x, y, size] = [chance(4 * i + 1) * w, chance(4 * i + 2) * h, 18 + 46 * chance(4 * i + 3)]
    const colour = `hsl(${hue + 150 * (chance(4 * i + 4) - 0.5)} 90% 70%)`
    return `<circle cx="${x}" cy="${y}" r="${size}" fill="${colour}" opacity="${0.2 + 0.35 * chance(i)}"/>`
  })
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}">
    <defs>
      <linearGradient id="night" x2="0.3" y2="1"><stop stop-color="hsl(${hue} 55% 14%)"/><stop offset="1" stop-color="hsl(${hue + 40} 60% 32%)"/></linearGradient>
      <filter id="far"><feGaussianBlur stdDeviation="3"/></filter>
    </defs>
    <rect width="100%" height="100%" fill="url(#night)"/><g filter="url(#far)">${lights.join('')}</g>
  </svg>`
  return sharp(Buffer.from(picture)).webp({ quality: 82 }).toBuffer()
}
