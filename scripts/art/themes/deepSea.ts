/*
 * Paints an underwater view: water colour and sunlight computed per pixel, then a distant school
 * of fish, a reef, and on request jellyfish and bubbles. The drawings are SVG strings, most of
 * them built once on loading and laid over the picture from far to near. The jellyfish and bubbles
 * are exported as well, so that other code can draw them over a picture made without them. Bloom
 * and the darkening towards the bottom come last, when all that should glow is in place.
 */
import { between, chance } from '../motion'
import { bloom, blurred, quiet } from './light'
import { type Colour, clouds, drawn, lay, noise, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { hill, shine } from './shapes'

const water = [
  [0, rgb('#8ff6ff')],
  [34, rgb('#2fc6e8')],
  [110, rgb('#0f7fc4')],
  [210, rgb('#0b4690')],
  [320, rgb('#06204f')],
  [480, rgb('#020a20')],
] as const

/** The surface from below, and the sun's rays that come through it. */
const depth = (x: number, y: number): Colour => {
  const colour = ramp(water, y)
  // Dividing by the height gives perspective: the pattern is finest at the top edge and grows
  // coarser below. The 16 keeps the divisor above zero at y 0.
  const [far, aside] = [220 / (y + 16), (x - 150) / (y + 16)]
  // This peaks at 1 where the clouds pass through 0.5, which draws thin winding lines; the seventh
  // power below narrows them, as 0.9 becomes 0.48 and 0.5 almost nothing.
  const net = 1 - Math.abs(2 * clouds(aside * 9 + 40, far * 2.2, 4) - 1)
  const ripples = net ** 7 * (1 - rise(y, 8, 74)) * 0.9
  // The angle is seen from a point above the picture, at 165, -70. Noise that depends on the angle
  // alone makes straight rays spreading from there.
  const turn = Math.atan2(x - 165, y + 70)
  const ray = noise(turn * 26, 2) * noise(turn * 61, 7) * 1.9 + 0.4 * noise(turn * 11, 4)
  const light = ripples + ray * Math.exp(-y / 120) * 0.62
  // Light moves each channel part of the way to white: 0.2 under a light of 0.5 becomes 0.6. The
  // cap of 0.9 keeps some of the water's colour.
  return colour.map((c) => c + (1 - c) * Math.min(0.9, light)) as Colour
}

type Jelly = { x: number; y: number; size: number; colour: string; lean?: number }

/** A bell that glows from inside, with its arms trailing behind. */
export function jellyfish({ x, y, size, colour, lean = 0 }: Jelly): string {
  const arm = (i: number) => {
    const from = -34 + (i * 68) / 9
    // Size is part of the seed, so jellyfish of different sizes trail different arms, while two of
    // equal size would have the same ones.
    const bend = between(-16, 16, i + size)
    const length = between(70, 130, i * 3 + size)
    // Every third arm, beginning with the first, is broad and faint; those between are thin and
    // clearer.
    return `<path d="M${from} 4C${from + bend} ${length * 0.35} ${from - bend} ${length * 0.65} ${from * 0.7 + bend} ${length}" stroke-width="${i % 3 ? 1.6 : 4.5}" opacity="${i % 3 ? 0.7 : 0.35}"/>`
  }
  // Gradient ids come from the rounded x, so jellyfish in one drawing need different ones, or one
  // would take on the other's colours.
  const id = `j${Math.round(x)}`
  return `<linearGradient id="${id}t" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="125"><stop offset="0" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>
  <radialGradient id="${id}b" cx="0.5" cy="0.8" r="0.85"><stop offset="0" stop-color="${colour}" stop-opacity="0.35"/><stop offset="0.6" stop-color="${colour}" stop-opacity="0.6"/><stop offset="1" stop-color="#fff" stop-opacity="0.95"/></radialGradient>
  <g transform="translate(${x} ${y}) rotate(${lean}) scale(${size / 100})">${shine(0, -8, 110, colour, 0.5)}
    <g fill="none" stroke="url(#${id}t)" stroke-linecap="round">${Array.from({ length: 10 }, (_, i) => arm(i)).join('')}</g>
    <path d="M-44 6C-50 -34 -24 -54 0 -54S50 -34 44 6C36 -2 30 10 22 3S8 10 0 4S-14 10 -22 3S-36 -2 -44 6Z" fill="url(#${id}b)"/>
    <path d="M-24 -2C-26 -26 -12 -38 0 -38S26 -26 24 -2" fill="none" stroke="#fff" stroke-width="2" opacity="0.5"/>
    <path d="M-32 -20C-28 -38 -16 -46 -6 -47" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity="0.7"/></g>`
}

export const jellies: Jelly[] = [
  { x: 62, y: 92, size: 44, colour: '#ff8ae2', lean: 12 },
  { x: 214, y: 132, size: 56, colour: '#7ff2ff', lean: -10 },
  { x: 122, y: 158, size: 26, colour: '#b79bff', lean: 6 },
  { x: 34, y: 190, size: 24, colour: '#7ff2ff', lean: 18 },
]

/** Far off everything takes the water's colour. */
const school = Array.from({ length: 54 }, (_, i) => {
  // Starting at 0.3 of the radius leaves the middle of the school open.
  const [turn, out] = [chance(i + 3) * 2 * Math.PI, 0.3 + 0.7 * chance(i * 5 + 1)]
  const [x, y] = [150 + 58 * out * Math.cos(turn), 64 + 20 * out * Math.sin(turn)]
  const size = between(0.5, 1.1, i)
  return `<path transform="translate(${x} ${y}) rotate(${-12 + 10 * Math.sin(turn)}) scale(${size})" d="M-4 0C-2 -2 2 -2 4 0L6.500 -1.800V1.800L4 0C2 2 -2 2 -4 0Z"/>`
}).join('')

const weed = (x: number, foot: number, height: number, seed: number) => {
  const lean = between(-18, 18, seed)
  // One leaf for about every 7 units of height: 190 gives 27.
  const leaves = Array.from({ length: Math.round(height / 7) }, (_, i) => {
    const share = (i + 1) / (height / 7)
    // These are the very points of the stem's curve below: with its control point straight above
    // the foot at half height, x shifts by the square of the share and y runs evenly. Change one
    // and the leaves leave the stem.
    const [cx, cy] = [x + lean * share ** 2, foot - height * share]
    const turn = (i % 2 ? 1 : -1) * between(38, 62, seed + i)
    const size = 1.25 - share * 0.75
    return `<path transform="translate(${cx} ${cy}) rotate(${turn}) scale(${size})" d="M0 0C4 -4 4 -12 0 -17C-4 -12 -4 -4 0 0Z"/>`
  })
  const stem = `<path fill="none" stroke="#041636" stroke-width="1.1" d="M${x} ${foot}Q${x} ${foot - height / 2} ${x + lean} ${foot - height}"/>`
  return stem + leaves.join('')
}

/** Small things on the rocks that shine by themselves. */
const lanterns = Array.from({ length: 26 }, (_, i) => {
  const colour = ['#ff7ad9', '#5ff0ff', '#b79bff'][i % 3] ?? '#ffffff'
  const [x, y] = [between(4, WIDTH - 4, i * 2.9), between(262, 306, i * 4.7)]
  return `${shine(x, y, 7, colour, 0.5)}<circle cx="${x}" cy="${y}" r="${between(0.5, 1.3, i)}" fill="${colour}"/>`
}).join('')

/**
 * The sine pushes the rocks down in the middle and leaves them high at the sides, where the weeds
 * stand too. The shining dots lie over the weeds but behind the front rocks.
 */
const reef = `<g fill="#06214a">${hill((x) => 262 - 30 * clouds(x / 40, 8, 4) + 40 * Math.sin((x / WIDTH) * Math.PI))}</g>
  <g fill="#041636">${[4, 16, 30, 46, 226, 242, 256, 268].map((x, i) => weed(x, 330, [190, 150, 110, 70, 80, 130, 170, 200][i] ?? 90, i * 7)).join('')}</g>
  ${lanterns}
  <g fill="#030f28">${hill((x) => 322 - 30 * clouds(x / 26, 3, 4) + 46 * Math.sin((x / WIDTH) * Math.PI))}</g>`

export const bubbles = Array.from({ length: 46 }, (_, i) => {
  // The fourth power keeps most bubbles small: a chance of 0.5 gives 0.66, and the limit is 3.1.
  const size = 0.5 + 2.6 * chance(i * 3 + 2) ** 4
  const [x, y] = [between(0, WIDTH, i * 1.9), between(20, 300, i * 4.3)]
  return `<circle cx="${x}" cy="${y}" r="${size}" fill="#bff6ff" fill-opacity="0.14" stroke="#dffbff" stroke-width="0.35" stroke-opacity="0.7"/>`
}).join('')

/** Below the sea's bright surface, with whoever glows there. `isEmpty` leaves out what a film moves by itself. */
export const sea = async (width: number, isEmpty: boolean) => {
  const picture = shaded(width, depth)
  lay(picture, blurred(await drawn(width, `<g fill="#0a5c9c" opacity="0.8">${school}</g>`), 0.3))
  lay(picture, await drawn(width, reef))
  // Laid before the bloom, so the glow around them is missing as well when `isEmpty` is set.
  if (!isEmpty) lay(picture, await drawn(width, jellies.map(jellyfish).join('') + bubbles))
  bloom(picture, 0.7, 6, 0.3)
  return quiet(picture, 0.35, 230, 400)
}

export const deepSea: Scene = (width) => sea(width, false)
