/*
 * Builds a photo from a place and up to two people, all laid out on a grid of 512 and scaled to
 * the side at hand. With people, the place is drawn at half size, blurred and enlarged, the people
 * are lit in its colours, and near things are blurred over them. Without people the place stays
 * sharp and near things are left out. One random source, started from the photo's name, decides
 * the light and the background, so the same name gives the same picture.
 */
import sharp, { type OverlayOptions } from 'sharp'
import { materials, SIDE } from './covers/scene'
import { cutOutPerson } from './drawAvatar'
import { type Place, places } from './photos/places'
import { randomFrom } from './randomFrom'
import { clip, cutOut, type Pixels, type Placed, pixelsOf, SOFT_EDGE, softShape, turnBy } from './scene'

const PIXELS = 1080
/** So much smaller is drawn what is out of focus. */
const COARSE = 2
/**
 * Applied at half size, so it looks like 7 in the finished photo.
 */
const FAR_BLUR = 3.5
const NEAR_BLUR = 11

const svg = (width: number, height: number, inside: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${SIDE} ${SIDE}" preserveAspectRatio="none">${inside}</svg>`,
  )

/**
 * From the grid of 512 to real pixels: x 256 on a side of 1080 becomes 540.
 */
const scaled = ({ x, y, stands }: Pick<Placed, 'x' | 'y' | 'stands'>, side: number) => ({
  x: (x * side) / SIDE,
  y: (y * side) / SIDE,
  stands,
})

async function drawThing(thing: Placed, side: number): Promise<OverlayOptions[]> {
  const pixels = await cutOut(thing.emoji, Math.round((thing.size * side) / SIDE))
  return clip(side, await turnBy(thing.turn ?? 0, pixels), scaled(thing, side))
}

/**
 * Things are flattened in the order of the place's list, so later ones cover earlier ones.
 */
async function drawPlace({ back, colours, things }: Place, random: () => number, side: number): Promise<Pixels> {
  const layers = await Promise.all(things.map((thing) => drawThing(thing, side)))
  return pixelsOf(
    sharp(svg(side, side, `${materials(colours)}${back(random)}`))
      .composite(layers.flat())
      .removeAlpha(),
  )
}

/**
 * "#ffe9c4" becomes 255, 233, 196. It needs all six digits, as hex is read in pairs.
 */
const channelsOf = (colour: string) => [...Buffer.from(colour.slice(1), 'hex')]

/** Lit by the place: bright on one side, dark on the other, with an edge of light around. */
async function drawPerson(
  { input, raw }: Pixels,
  { x, isLitFromLeft }: { x: number; isLitFromLeft: boolean },
  [deep, , , glow]: Place['colours'],
): Promise<OverlayOptions[]> {
  // Swapping the ends of the gradient moves the bright side; the stops stay as they are.
  const [from, to] = isLitFromLeft ? [0, 1] : [1, 0]
  const shade = svg(
    raw.width,
    raw.height,
    `<defs><linearGradient id="side" x1="${from}" x2="${to}" y1="0.1" y2="0.5">
      <stop offset="0" stop-color="${glow}" stop-opacity="0.34"/><stop offset="0.45" stop-color="${glow}" stop-opacity="0"/>
      <stop offset="0.55" stop-color="${deep}" stop-opacity="0.06"/><stop offset="1" stop-color="${deep}" stop-opacity="0.55"/>
    </linearGradient><linearGradient id="foot" x1="0" x2="0" y1="0.5" y2="1">
      <stop offset="0" stop-color="${deep}" stop-opacity="0"/><stop offset="1" stop-color="${deep}" stop-opacity="0.5"/>
    </linearGradient></defs>
    <rect width="512" height="512" fill="url(#side)"/><rect width="512" height="512" fill="url(#foot)"/>`,
  )
  // "atop" paints only where the person already has pixels, so the shade does not fill the
  // rectangle around them.
  const lit = await pixelsOf(sharp(input, { raw }).composite([{ input: shade, blend: 'atop' }]))
  // y is the lower edge of the grid, so people end where the photo ends.
  const place = scaled({ x, y: SIDE, stands: true }, PIXELS)
  const edge = await softShape({ input, raw }, channelsOf(glow), 0.4)
  return [...(await clip(PIXELS, edge, { ...place, y: place.y + SOFT_EDGE })), ...(await clip(PIXELS, lit, place))]
}

/** From the back to the front. */
const stands = [
  [{ x: 286, size: 320 }],
  [
    { x: 358, size: 262 },
    { x: 170, size: 296 },
  ],
]

const corners = svg(
  PIXELS,
  PIXELS,
  `<defs><radialGradient id="dark" r="0.75"><stop offset="0.6" stop-opacity="0"/><stop offset="1" stop-opacity="0.5"/></radialGradient></defs>
  <rect width="512" height="512" fill="url(#dark)"/>`,
)

/** The photo called "beach", "beach_can" or "cafe_can_ayse": where it was taken, and who is in it. */
export async function drawPhoto(
  photo: string,
  genderOf: (name: string) => string | undefined,
): Promise<Buffer | undefined> {
  const [at = '', ...names] = photo.split('_')
  const place = Object.hasOwn(places, at) ? places[at] : undefined
  // More names than there are rows of stands cannot be placed: "beach_a_b_c" gives undefined.
  if (!place || names.length > stands.length) return undefined

  // The first number drawn decides the light, the following ones the background. Another call in
  // between would change every photo.
  const random = randomFrom(photo)
  const isLitFromLeft = random() < 0.5
  const isPortrait = names.length > 0
  const back = await drawPlace(place, random, isPortrait ? PIXELS / COARSE : PIXELS)
  const far = isPortrait ? sharp(back.input, back).blur(FAR_BLUR) : sharp(back.input, back)
  // Read out before it is enlarged: within one pipeline sharp resizes first and blurs afterwards,
  // which would halve the effect.
  const { input, raw } = await pixelsOf(far)

  const people = await Promise.all(
    (stands[names.length - 1] ?? []).map(async ({ x, size }, i) => {
      const name = names[i] ?? ''
      const person = await pixelsOf(cutOutPerson(name, genderOf(name), Math.round((size * PIXELS) / SIDE)))
      return drawPerson(person, { x, isLitFromLeft }, place.colours)
    }),
  )
  const near = await Promise.all(isPortrait ? place.near.map(blurThing) : [])
  const whole = await pixelsOf(sharp(input, { raw }).resize(PIXELS))
  // People lie over the place, near things over the people, and the dark corners over all of it.
  return sharp(whole.input, whole)
    .composite([...people.flat(), ...near.flat(), { input: corners }])
    .removeAlpha()
    .webp({ quality: 84, effort: 2 })
    .toBuffer()
}

/** As phones are held. People stand a little right of the middle. */
export const cutTall = (photo: Buffer): Promise<Buffer> =>
  sharp(photo).extract({ left: 273, top: 0, width: 660, height: PIXELS }).webp({ quality: 84, effort: 2 }).toBuffer()

/** Nobody held still. */
export const takenInMotion = (photo: Buffer): Promise<Buffer> =>
  sharp(photo).resize(540).blur(9).webp({ quality: 80, effort: 2 }).toBuffer()

async function blurThing(thing: Placed): Promise<OverlayOptions[]> {
  // The blur spreads beyond the outline; without this clear margin of 33 pixels it would be cut
  // off at a straight edge.
  const edge = NEAR_BLUR * 3
  // Half of the final size: 150 on the grid is 316 pixels in the photo and 158 here. The halved
  // blur grows back to 11 when enlarged.
  const size = Math.round((thing.size * PIXELS) / SIDE / COARSE)
  const { input, raw } = await turnBy(thing.turn ?? 0, await cutOut(thing.emoji, size))
  const sides = { top: edge, bottom: edge, left: edge, right: edge, background: '#0000' }
  const wide = await pixelsOf(sharp(input, { raw }).extend(sides))
  const soft = await pixelsOf(sharp(wide.input, wide).blur(NEAR_BLUR / COARSE))
  const large = await pixelsOf(sharp(soft.input, soft).resize(soft.raw.width * COARSE))
  return clip(PIXELS, large, scaled(thing, PIXELS))
}
