/*
 * Paints a named poster of 1200 by 600 as WebP, or gives undefined when the name is unknown. The
 * poster's own functions write the SVG behind and before the things, while each emoji becomes a
 * halo, a shade and the thing itself. All is stacked from back to front, and the darkening comes
 * last, over everything.
 */
import sharp, { type OverlayOptions } from 'sharp'
import { materials } from '../covers/scene'
import { randomFrom } from '../randomFrom'
import { clip, cutOut, type Pixels, type Placed, pixelsOf, SOFT_EDGE, softShape, turnBy } from '../scene'
import { HEIGHT, type Poster, WIDTH } from './ingredients'
import { posters } from './posters'

const svg = (inside: string) =>
  Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${inside}</svg>`)

const inside = (pixels: Pixels, place: Pick<Placed, 'x' | 'y' | 'stands'>) => clip(WIDTH, pixels, place, HEIGHT)
/**
 * '#ffd98a' becomes [255, 217, 138]. It needs six digits: the short '#fff' would decode to a
 * single byte.
 */
const channelsOf = (colour: string) => [...Buffer.from(colour.slice(1), 'hex')]

/** With the light of the place around it. */
async function drawThing(
  thing: Poster['things'][number],
  [deep, , , glow]: Poster['colours'],
): Promise<OverlayOptions[]> {
  const { emoji, hue, size, stands, turn = 0, x, y } = thing
  const plain = await cutOut(emoji, size)
  // The hue is changed before the turn. A `hue` of 0 or none skips that step.
  const pixels = await turnBy(turn, hue ? await pixelsOf(sharp(plain.input, plain).modulate({ hue })) : plain)
  // Moves halo and shade of a standing thing down by SOFT_EDGE, while the thing itself keeps its
  // `y`.
  const ground = stands ? SOFT_EDGE : 0
  const halo = await inside(await softShape(pixels, channelsOf(glow), 0.35), { x, y: y + ground, stands })
  const shade = await inside(await softShape(pixels, channelsOf(deep), 0.6), { x: x + 12, y: y + ground + 16, stands })
  return [...halo, ...shade, ...(await inside(pixels, thing))]
}

/** Darker at the edges, most of all where words lie. Laid over it as a filter: plain black would veil it. */
const shades = ([deep]: Poster['colours']) =>
  svg(`<defs>
  <linearGradient id="foot" x1="0" x2="0" y1="0" y2="1">
    <stop offset="0.4" stop-color="${deep}" stop-opacity="0"/><stop offset="1" stop-color="${deep}" stop-opacity="0.62"/>
  </linearGradient>
  <radialGradient id="corners" cx="0.62" cy="0.4" r="0.8"><stop offset="0.55" stop-color="${deep}" stop-opacity="0"/><stop offset="1" stop-color="${deep}" stop-opacity="0.5"/></radialGradient>
  </defs><rect width="100%" height="100%" fill="#fff"/><rect width="100%" height="100%" fill="url(#corners)"/><rect width="100%" height="100%" fill="url(#foot)"/>`)

export async function drawPoster(name: string): Promise<Buffer | undefined> {
  const poster = posters.get(name)
  if (!poster) return undefined
  const { back, colours, front, things } = poster
  const random = randomFrom(name)
  const layers = await Promise.all(things.map((thing) => drawThing(thing, colours)))
  // `front` runs before `back` and both draw from one sequence, so swapping these calls would
  // change the picture. Each drawing gets its own `materials`, as a url(#…) reference finds ids
  // within its own SVG.
  const lights = front ? [{ input: svg(`${materials(colours)}${front(random)}`) }] : []
  // Under 'multiply' the white ground of `shades` changes nothing, and just its tinted parts
  // darken what lies below.
  return sharp(svg(`${materials(colours)}${back(random)}`))
    .composite([...layers.flat(), ...lights, { input: shades(colours), blend: 'multiply' }])
    .removeAlpha()
    .webp({ quality: 84, effort: 2 })
    .toBuffer()
}
