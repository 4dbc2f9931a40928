import { comet, glowing, outside } from '../light'
import { at, type Drawing } from '../style'
import { cast, crown, type Flame, feather, flames, type Place, shield, type VipLook, vipLooks } from './vip'
import { drawingsOf, embers, everything, flash, type Part, pair, part, swing } from './vipMotion'

/** Frames of the VIP levels, on 200 × 200 units. fs 1.6: a picture of 125 units shows through the middle. */
const HOLE = 62.5
const PIXELS = 480
const sharpness = PIXELS / 200

const whole: Place = { x: 100, y: 100, scale: 1, pixels: PIXELS }

const hoop = (inner: number, outer: number) =>
  `<path fill-rule="evenodd" d="${[inner, outer].map((r) => `M0 ${-r}A${r} ${r} 0 1 1 -0.010 ${-r}Z`).join('')}"/>`

const STONES = 36

/** Set side by side in the ring. */
const stones = Array.from({ length: STONES }, (_, i) => {
  const [from, to] = [i + 0.06, i + 0.94].map((n) => (n * 360) / STONES) as [number, number]
  const corners = [at(0, 0, 73.5, from), at(0, 0, 73.5, to), at(0, 0, 66.5, to), at(0, 0, 66.5, from)]
  return `<polygon points="${corners.join(' ')}"/>`
}).join('')

/** The first level has polished stone in it, all others cut ones. */
async function ring({ stone, metal }: VipLook, isSmooth: boolean): Promise<string> {
  const inlay = isSmooth
    ? await cast(hoop(66.5, 73.5), whole, { material: stone, bevel: 3.5, cut: 'cushion' })
    : await cast(stones, whole, { material: stone, bevel: 3.6, cut: 'stone', light: 0.06 })
  return outside(HOLE - 1, (await cast(hoop(HOLE - 0.5, 77.5), whole, { material: metal, bevel: 3.5 })) + inlay)
}

/** Feathers that rise along the ring on the right and fan out, the longest ones at the top. */
async function wing({ metal, feathers = 0 }: VipLook): Promise<string> {
  let drawn = ''
  for (const row of [0, 1]) {
    for (let i = row; i < feathers; i++) {
      const share = i / feathers
      const [x, y] = at(0, 0, 70, 118 + 14 * share)
      const [tipX, tipY] = at(0, 0, row ? 89 : 98, 112 - 8.5 * (feathers - i) + row * 8)
      const size = Math.hypot(tipX - x, tipY - y)
      const turn = (Math.atan2(tipY - y, tipX - x) * 180) / Math.PI
      // Its tip is bent: the rest leans the other way.
      const blade = `<g transform="translate(${x} ${y}) rotate(${turn + 10})">${feather(size, 5 + size * 0.06)}</g>`
      drawn += await cast(blade, whole, { material: metal, bevel: 8, light: row ? 0 : -0.07 })
    }
  }
  return outside(HOLE, drawn)
}

/** They lick upwards from the ring, within the circle that the app cuts out. */
const fire: Flame[] = Array.from({ length: 17 }, (_, i) => {
  const lean = (i - 8) * 13
  const [x, y] = at(100, 100, 72, lean)
  return { x, y, turn: lean * 0.72, height: i % 2 ? 27 : 23 }
})

const burning: Part[] = ([0, 1] as const).map((half) =>
  part({
    name: `flames${half}`,
    box: everything,
    sharpness: 1.2,
    draw: () => outside(HOLE, flames(fire, half)),
    move: (share) => {
      const size = 1 + 0.02 * swing(share, 4, half / 2)
      return { scaleX: size, scaleY: size, turn: 2 * swing(share, 3, half / 3) }
    },
  }),
)

const light = part({
  name: 'light',
  box: everything,
  sharpness: 1.6,
  draw: () => glowing(comet(70, 0, 80, 6, '#fff6d0'), 2),
  move: (share) => ({ turn: 360 * share }),
})

/** A room is full of them, so each has few parts. */
function frame(look: VipLook, i: number): Drawing[] {
  const wings = part({
    name: 'wing',
    box: [128, 10, 72, 150],
    sharpness,
    draw: () => wing(look),
    move: (share) => ({ turn: look.isAlive ? -4 * swing(share, 2) : 0 }),
  })
  const top = part({
    name: 'crown',
    box: [72, 2, 56, 42],
    sharpness,
    draw: () => crown(look, { ...whole, y: 36, scale: 0.6 }),
  })
  const crest = part({
    name: 'shield',
    box: [78, 144, 44, 52],
    sharpness,
    draw: () => shield(look, { ...whole, y: 170, scale: 0.38 }),
  })
  const parts = [
    ...(look.hasFlames ? burning : []),
    ...(look.feathers ? [pair(wings)] : []),
    part({ name: 'ring', box: everything, sharpness, draw: () => ring(look, i === 0) }),
    ...(look.hasLight ? [light] : []),
    ...(look.crown ? [top] : []),
    crest,
    ...(look.isAlive ? [embers(5, (which, share) => at(100, 100, 76 + 18 * share, 200 * which - 100))] : []),
    ...(i > 0 ? [flash(...at(100, 100, 74, -48), 28, 0.1), flash(...at(100, 100, 74, 128), 22, 0.6)] : []),
  ]
  return drawingsOf(`frame${i + 1}`, parts, PIXELS, i > 0)
}

export const drawings: Drawing[] = vipLooks.flatMap(frame)
