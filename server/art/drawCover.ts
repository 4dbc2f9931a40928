/*
 * Turns a cover name into a still or a looping WebP. The name picks a composition, emojis and
 * colours from the tags; painterOf binds them to a function that paints any phase, called once for
 * a still and twelve times for a moving cover. All phases share one store of cut-out emojis, so a
 * frame repeats only the turning and layering.
 */
import sharp, { type OverlayOptions } from 'sharp'
import { tags } from './covers/covers'
import { type Colours, type Composition, materials, SIDE, type Thing } from './covers/scene'
import { randomFrom } from './randomFrom'
import { clip, cutOut, type Pixels, softShape, turnBy } from './scene'

const FRAMES = 12
const FRAME_MS = 110
/** Without the smart way, bright things get a rim on dark ground. */
const packing = { quality: 84, effort: 2, smartSubsample: true }

/** Makes the same thing once, however often a cover shows it. */
function once<Made>() {
  const made = new Map<string, Promise<Made>>()
  return (name: string, make: () => Promise<Made>) => {
    // The promise is kept, not its result, so callers that ask while the work still runs share it.
    // A failed one is kept too.
    const result = made.get(name) ?? make()
    made.set(name, result)
    return result
  }
}

async function layersOf(things: Thing[], cut: ReturnType<typeof once<Pixels>>): Promise<OverlayOptions[]> {
  // Turned pixels are shared within one frame only, since angles change with the phase; the
  // upright ones in cut last for all frames.
  const turned = once<Pixels>()
  const layers = things.map(async (thing) => {
    const { emoji, size, turn = 0 } = thing
    const pixels = await turned(`${emoji} ${size} ${turn}`, async () =>
      turnBy(turn, await cut(`${emoji} ${size}`, () => cutOut(emoji, size))),
    )
    // The shadow is the thing's own outline, softened and 24 lower, and goes into the list before
    // the thing so that it lies beneath.
    const shadow = thing.floats ? await clip(SIDE, await softShape(pixels), { ...thing, y: thing.y + 24 }) : []
    return [...shadow, ...(await clip(SIDE, pixels, thing))]
  })
  return (await Promise.all(layers)).flat()
}

export type Motif = { compose: Composition; emojis: string; colours: Colours; name: string }

/** A square scene, at a moment between 0 and 1 of its motion. */
export function painterOf({ compose, emojis, colours, name }: Motif) {
  const cut = once<Pixels>()
  return async (phase = 0) => {
    // The random source starts afresh from the name in each frame; otherwise whatever is placed by
    // chance would jump about.
    const { back, things } = compose({ emojis: emojis.split(' '), colours, phase, random: randomFrom(name) })
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${materials(colours)}${back}</svg>`
    return sharp(Buffer.from(svg))
      .composite(await layersOf(things, cut))
      .removeAlpha()
  }
}

/** The cover called "music-3" or "moving-party-0": a room's category, and which of its pictures. */
export async function drawCover(name: string): Promise<Buffer | undefined> {
  const [, moving, tag = '', digits] = /^(moving-)?([a-z]+)-(\d{1,3})$/.exec(name) ?? []
  const { covers = [], colours } = tags[tag] ?? {}
  // Numbers wrap round: with 5 covers, 7 shows cover 2. An unknown tag has none, which gives NaN,
  // finds no composition and ends in undefined.
  const number = Number(digits) % covers.length
  const [compose, emojis = ''] = covers[number] ?? []
  if (!compose || !colours) return undefined

  const draw = painterOf({ compose, emojis, colours, name: tag + number })
  if (!moving) return (await draw()).webp(packing).toBuffer()

  // Phases run from 0 to 11/12. Phase 1 is left out, as the loop goes on with 0.
  const frames = Array.from({ length: FRAMES }, async (_, i) =>
    (await draw(i / FRAMES)).png({ compressionLevel: 0 }).toBuffer(),
  )
  return sharp(await Promise.all(frames), { join: { animated: true } })
    .webp({ ...packing, delay: Array(FRAMES).fill(FRAME_MS), loop: 0 })
    .toBuffer()
}
