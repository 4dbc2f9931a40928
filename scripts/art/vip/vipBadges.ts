/*
 * Turns each VIP look into the drawings of one large animated crest. `badge` takes the layout with
 * the same index, builds a shared place from it and collects parts, each with its own box, drawing
 * and motion; the flags of the look decide which ones join. `drawingsOf` then makes the drawings
 * from that list. A further level needs its own row in `layouts`, or it falls back to the middle
 * at scale 1.
 */
import { at, type Drawing } from '../style'
import { crown, type Flame, flames, gleam, onRim, type Place, shield, type VipLook, vipLooks, wing } from './vip'
import { type Box, drawingsOf, embers, everything, flash, type Part, pair, part, runner, swing } from './vipMotion'

/** The crests of the VIP levels, large. On 200 × 200 units: how far down the shield lies, and its size. */
const layouts = [
  [100, 1.52],
  [96, 1.28],
  [122, 1.22],
  [116, 1.08],
  [119, 0.93],
] as const

const PIXELS = 600
const sharpness = PIXELS / 200

/** They blaze up all around the wings. */
const fire = ({ x, y, scale }: Place): Flame[] =>
  Array.from({ length: 11 }, (_, i) => {
    // From -85 to 85 degrees. The flames stand on a flattened arc and tilt by half their angle, so
    // the outermost turn by 42.5 and the middle one stays upright.
    const lean = (i - 5) * 17
    const [right, down] = at(0, 0, scale, lean)
    return { x: x + right * 74, y: y + down * 40 - 4, turn: lean / 2, height: (i % 2 ? 76 : 64) * scale }
  })

const burning = (place: Place): Part[] =>
  ([0, 1] as const).map((half) =>
    part({
      name: `flames${half}`,
      box: everything,
      sharpness: 1,
      draw: () => flames(fire(place), half),
      // The offsets put the second half out of step with the first, which makes the fire flicker.
      move: (share) => ({ scaleY: 1 + 0.05 * swing(share, 4, half / 2), turn: 2 * swing(share, 3, half / 3) }),
      hinge: [100, place.y + 20],
    }),
  )

const GLEAMS = 10

/** Light that passes over the stone, step by step. */
const gleaming = (place: Place, box: Box): Part[] =>
  Array.from({ length: GLEAMS }, (_, i) =>
    part({
      name: `gleam${i}`,
      box,
      sharpness: 1,
      draw: () => gleam(i / (GLEAMS - 1), place),
      // One band shows at a time, and only for shares from 0.2 to about 0.42: at 0.3 it is 13.5 -
      // 9 = 4.5, so number 4.
      move: (share) => ({ alpha: Math.floor(share * 45 - 9) === i ? 1 : 0 }),
    }),
  )

function badge(look: VipLook, i: number): Drawing[] {
  const [y, scale] = layouts[i] ?? [100, 1]
  const place: Place = { x: 100, y, scale, pixels: PIXELS }
  const spot = (right: number, down: number) => [100 + right * scale, y + down * scale] as const
  const box = (right: number, down: number, width: number, height: number): Box => [
    ...spot(right, down),
    width * scale,
    height * scale,
  ]
  // Root of the wing, used for drawing and as hinge, so that it beats without coming loose from
  // the shield.
  const [shoulder] = spot(38, 0)
  const wings = part({
    name: 'wing',
    box: box(30, -100, 84, 150),
    sharpness,
    draw: () => wing(look, { ...place, x: shoulder }),
    move: (share) => ({ turn: look.isAlive ? -6 * swing(share, 2) : 0 }),
    hinge: [shoulder, y + 4],
  })
  const top = part({
    name: 'crown',
    box: box(-42, -100, 84, 62),
    sharpness,
    draw: () => crown(look, { ...place, y: y - 48 * scale, scale: scale * 0.9 }),
  })
  // The shield is 100 × 118; this leaves 3 units around it and 6 below, where its shadow falls.
  const middle = box(-53, -62, 106, 127)
  const parts = [
    ...(look.hasFlames ? burning(place) : []),
    ...(look.feathers ? [pair(wings)] : []),
    part({ name: 'shield', box: middle, sharpness, draw: () => shield(look, place) }),
    ...gleaming(place, middle),
    ...(look.crown ? [top] : []),
    ...(look.hasLight ? [runner(20, (share) => spot(...onRim(share)))] : []),
    ...(look.isAlive ? [embers(9, (which, share) => [20 + 160 * which, y + (10 - 100 * share) * scale])] : []),
    flash(...spot(-40, -40), 34, 0.1),
    flash(...spot(36, 12), 26, 0.6),
  ]
  return drawingsOf(`badge${i + 1}`, parts, PIXELS, i > 1)
}

export const drawings: Drawing[] = vipLooks.flatMap(badge)
