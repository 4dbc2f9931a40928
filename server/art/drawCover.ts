import sharp, { type OverlayOptions } from 'sharp'
import { tags } from './covers/covers'
import { materials, SIDE, type Thing } from './covers/scene'
import { cutOut, layer, type Pixels, type Placed, pixelsOf, turnBy } from './scene'

type Place = Pick<Placed, 'x' | 'y' | 'stands'>

const FRAMES = 12
const FRAME_MS = 110
/** Without the smart way, bright things get a rim on dark ground. */
const packing = { quality: 84, effort: 2, smartSubsample: true }

/** Numbers that only look like chance: a cover looks the same for ever. */
function randomFrom(name: string): () => number {
  let state = [...name].reduce((sum, letter) => Math.imul(sum, 31) + letter.charCodeAt(0), 7)
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Layers must lie inside the picture. */
async function crop(pixels: Pixels, place: Place): Promise<OverlayOptions[]> {
  const { input, raw, left, top } = layer(pixels, place)
  const [x, y] = [Math.max(0, -left), Math.max(0, -top)]
  const [width, height] = [Math.min(raw.width, SIDE - left) - x, Math.min(raw.height, SIDE - top) - y]
  if (width <= 0 || height <= 0) return []
  const isWhole = width === raw.width && height === raw.height
  const part = () => pixelsOf(sharp(input, { raw }).extract({ left: x, top: y, width, height }))
  return [{ ...(isWhole ? pixels : await part()), left: left + x, top: top + y }]
}

/** So much smaller is it blurred, which nobody sees and takes a tenth of the time. */
const COARSE = 6
const EDGE = 6

/** The soft dark shape of a thing. */
async function shadowOf({ input, raw }: Pixels): Promise<Pixels> {
  const small = await pixelsOf(sharp(input, { raw }).resize(Math.round(raw.width / COARSE)))
  const edge = { top: EDGE, bottom: EDGE, left: EDGE, right: EDGE, background: '#0000' }
  const wide = await pixelsOf(sharp(small.input, small).linear([0, 0, 0, 0.5], [0, 0, 0, 0]).extend(edge))
  const soft = await pixelsOf(sharp(wide.input, wide).blur(2.6))
  return pixelsOf(sharp(soft.input, soft).resize(wide.raw.width * COARSE, wide.raw.height * COARSE, { fit: 'fill' }))
}

/** Makes the same thing once, however often a cover shows it. */
function once<Made>() {
  const made = new Map<string, Promise<Made>>()
  return (name: string, make: () => Promise<Made>) => {
    const result = made.get(name) ?? make()
    made.set(name, result)
    return result
  }
}

async function layersOf(things: Thing[], cut: ReturnType<typeof once<Pixels>>): Promise<OverlayOptions[]> {
  const turned = once<Pixels>()
  const layers = things.map(async (thing) => {
    const { emoji, size, turn = 0 } = thing
    const pixels = await turned(`${emoji} ${size} ${turn}`, async () =>
      turnBy(turn, await cut(`${emoji} ${size}`, () => cutOut(emoji, size))),
    )
    const shadow = thing.floats ? await crop(await shadowOf(pixels), { ...thing, y: thing.y + 24 }) : []
    return [...shadow, ...(await crop(pixels, thing))]
  })
  return (await Promise.all(layers)).flat()
}

/** The cover called "music-3" or "moving-party-0": a room's category, and which of its pictures. */
export async function drawCover(name: string): Promise<Buffer | undefined> {
  const [, moving, tag = '', digits] = /^(moving-)?([a-z]+)-(\d{1,3})$/.exec(name) ?? []
  const { covers = [], colours } = tags[tag] ?? {}
  const number = Number(digits) % covers.length
  const [compose, emojis = ''] = covers[number] ?? []
  if (!compose || !colours) return undefined

  const cut = once<Pixels>()
  const draw = async (phase = 0) => {
    const { back, things } = compose({ emojis: emojis.split(' '), colours, phase, random: randomFrom(tag + number) })
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${materials(colours)}${back}</svg>`
    return sharp(Buffer.from(svg))
      .composite(await layersOf(things, cut))
      .removeAlpha()
  }
  if (!moving) return (await draw()).webp(packing).toBuffer()

  const frames = Array.from({ length: FRAMES }, async (_, i) =>
    (await draw(i / FRAMES)).png({ compressionLevel: 0 }).toBuffer(),
  )
  return sharp(await Promise.all(frames), { join: { animated: true } })
    .webp({ ...packing, delay: Array(FRAMES).fill(FRAME_MS), loop: 0 })
    .toBuffer()
}
