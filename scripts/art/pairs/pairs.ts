/*
 * Draws the animated seat frames of pairs: rings of hearts in several looks, and winged metal
 * rings coloured by tier. Both kinds work alike: one shared movie says where its sprites are in
 * each frame, and a function makes the pictures for one look or tier. Sprites find their pictures
 * by name, so the names in a movie and the keys its function returns must agree. The list at the
 * end joins movie, pictures and path. Poses depend on the frame number alone and carry nothing
 * over.
 */
import { crown, heart, stone } from '../gems'
import { comet, glowing, outside, ring, wave } from '../light'
import { ringWing, wings } from '../ornaments'
import { around, at, type Drawing, type Material, materials, type Picture, sparkle, svg } from '../style'
import type { Movie, Pose } from '../svga'
import { type Tier, tierNames, tiers } from '../tiers'

/** What couples and confidants wear on their seats. The picture inside them has a radius of 61 of these 200 units. */
const FRAMES = 60
const PICTURE = 61

const part = (width: number, side: number, content: string): Picture => ({ width, svg: svg(side, content) })

const heartOf = (material: Material, x: number, y: number, size: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})"><g fill="url(#${material})">${heart.shape}</g>${heart.light}</g>`

/**
 * The order of the two colours matters: the first goes to the hearts that dance, the second to
 * those that stay still and to the rising spark.
 */
type Hearts = {
  /** Its two colours. */
  of: readonly [Material, Material]
  /** What stands on top, on 100 × 100 units. */
  emblem: string
}

const hearts: Record<string, Hearts> = {
  default: { of: ['magenta', 'ruby'], emblem: heartOf('magenta', 50, 52, 64) },
  bestie: {
    of: ['cyan', 'violet'],
    emblem:
      heartOf('violet', 36, 54, 50, -14) +
      heartOf('cyan', 64, 54, 50, 14) +
      sparkle(50, 22, 26, 'fill="#fff6b8" stroke="#c26a00" stroke-width="1"'),
  },
  bfgf: {
    of: ['magenta', 'cyan'],
    emblem: heartOf('cyan', 62, 46, 50, 12) + heartOf('magenta', 38, 58, 58, -12),
  },
  couple: {
    of: ['ruby', 'magenta'],
    emblem: heartOf('magenta', 66, 50, 56, 16) + heartOf('ruby', 36, 54, 62, -14) + sparkle(30, 34, 18),
  },
  lover: {
    of: ['ruby', 'gold'],
    emblem: heartOf('ruby', 50, 60, 66) + crown('gold', 50, 34, 40, 3, { stroke: 2 }),
  },
  confidant: {
    of: ['emerald', 'gold'],
    emblem: wings('gold', 50, 56, 12, 34, 4) + heartOf('emerald', 50, 54, 56),
  },
}

/** Beats twice, then rests. */
const beat = (frame: number): number =>
  1 + 0.1 * Math.max(0, wave((frame / FRAMES) * 2)) * (frame < FRAMES / 2 ? 1 : 0.4)

/** Along both sides, smaller towards the bottom, which belongs to the name. The colours take turns. */
const garland = [40, 64, 88, 111, 132]

/** All hearts of a colour are one picture, since players pay for each part. Only the first colour dances. */
const dancing = (frame: number): Pose => {
  // The garland grows around the middle of the seat, so its hearts also move outwards. Where wave
  // gives 1, a heart 77 units out moves by about 4.6.
  const scale = 1 + 0.06 * wave(frame / FRAMES)
  return { x: 100, y: 100, scaleX: scale, scaleY: scale }
}

/** Sets out from the emblem, rises and fades. */
const rising =
  (x: number, delay: number) =>
  (frame: number): Pose => {
    // The remainder sends the spark back to its start: with a delay of 0.1 that happens at frame
    // 54. It is fully transparent at both ends of its way, so nobody sees the jump.
    const share = (frame / FRAMES + delay) % 1
    const scale = 0.4 + 0.6 * share
    return {
      x: x + 5 * wave(share),
      y: 30 - 26 * share,
      scaleX: scale,
      scaleY: scale,
      alpha: Math.sin(Math.PI * share),
    }
  }

const heartsMovie: Movie = {
  width: 200,
  fps: 30,
  frames: FRAMES,
  sprites: [
    { picture: 'ring', width: 200, height: 200, pose: () => ({ x: 100, y: 100 }) },
    { picture: 'garland', width: 200, height: 200, pose: dancing },
    { picture: 'spark', width: 15, height: 15, pose: rising(74, 0.1) },
    { picture: 'emblem', width: 60, height: 60, pose: (i) => ({ x: 100, y: 27, scaleX: beat(i), scaleY: beat(i) }) },
  ],
}

const garlandOf = (material: Material, parity: number): string =>
  garland
    .flatMap((turn, i) => {
      // Parity 0 takes the turns 40, 88 and 132, parity 1 takes 64 and 111.
      if (i % 2 !== parity) return []
      // Each turn gives a heart on either side. The first pair has size 24 and leans by 8 degrees,
      // the last has size 14.
      return [turn, -turn].map((side) => heartOf(material, ...at(100, 100, 77, side), 24 - i * 2.5, side / 5))
    })
    .join('')

const middleOf = (material: Material) => materials[material][1]

/**
 * Hearts of the second colour are drawn into the ring's picture, since neither moves. That saves a
 * part.
 */
const heartsPictures = ({ of: [first, second], emblem }: Hearts): Record<string, Picture> => ({
  ring: part(
    260,
    200,
    outside(PICTURE, glowing(ring(64, 4, [middleOf(first), '#ffffff', middleOf(second), '#ffffff']), 5)) +
      garlandOf(second, 1),
  ),
  garland: part(260, 200, garlandOf(first, 0)),
  spark: part(50, 100, heartOf(second, 50, 52, 96)),
  emblem: part(130, 100, emblem),
})

const swing = (side: 1 | -1) => ({
  picture: 'wing',
  width: 200,
  height: 200,
  // One picture serves both wings: a scaleX of -1 mirrors it, and the turn changes its sign along
  // with it.
  pose: (i: number): Pose => ({ x: 100, y: 100, turn: side * 3 * wave(i / FRAMES), scaleX: side }),
})

const twinkle = (turn: number, delay: number) => {
  const [x, y] = at(100, 100, 78, turn)
  const pose = (frame: number): Pose => {
    // Negative values count as 0, so a star is gone for that part of the loop. The delays lie a
    // third of a loop apart, which keeps the three stars out of step.
    const light = Math.max(0, wave(frame / FRAMES + delay))
    return { x, y, alpha: light, scaleX: light, scaleY: light }
  }
  return { picture: 'star', width: 26, height: 26, pose }
}

/**
 * The shine turns by 6 degrees a frame and ends at 354, so the next loop goes on without a jump.
 */
const frameMovie: Movie = {
  width: 200,
  fps: 30,
  frames: FRAMES,
  sprites: [
    swing(1),
    swing(-1),
    { picture: 'ring', width: 200, height: 200, pose: () => ({ x: 100, y: 100 }) },
    { picture: 'shine', width: 200, height: 200, pose: (i) => ({ x: 100, y: 100, turn: (i * 360) / FRAMES }) },
    { picture: 'top', width: 60, height: 60, pose: (i) => ({ x: 100, y: 29 + wave(i / FRAMES) }) },
    twinkle(62, 0),
    twinkle(-48, 1 / 3),
    twinkle(128, 2 / 3),
  ],
}

const framePictures = ({ metal, gem, feathers, stones, crownTips }: Tier) => {
  const [light, middle, dark, ink] = materials[metal]
  // The ink ring is 12 wide and the metal over it 9, at the same radius, so the ink stays visible
  // as an edge.
  const band =
    ring(67, 12, [ink]) +
    ring(67, 9, [middle, light, middle, dark, middle, light, middle, dark]) +
    ring(63.6, 1.4, [light, dark])
  // Stones sit 67 units from the middle, on the band's own radius. They are shifted by half a gap,
  // which is 22.5 degrees for eight stones.
  const setting = around(stones, 100, 100, stone(gem, 100, 33, 6), 360 / stones / 2)
  return {
    wing: part(260, 200, outside(PICTURE, ringWing(metal, 64, 16 + feathers * 3, feathers))),
    ring: part(260, 200, glowing(ring(69, 5, [middle]), 6, 0.8) + band + setting),
    shine: part(200, 200, glowing(comet(67, 0, 80, 6, '#ffffff'), 2)),
    top: part(
      120,
      100,
      crownTips
        ? crown('gold', 50, 66, 58, crownTips) + stone(gem, 50, 74, 17, 3)
        : stone(metal, 50, 62, 27, 3) + stone(gem, 50, 62, 17, 2),
    ),
    star: part(52, 40, sparkle(20, 20, 38)),
  }
}

/**
 * The key of a look becomes part of its file name. Leaving out silver relies on its being the
 * first of tierNames.
 */
export const drawings: Drawing[] = [
  ...Object.entries(hearts).map(([name, look]) => ({
    path: `server/art/pairs/cp_heart_${name}.svga`,
    movie: heartsMovie,
    pictures: heartsPictures(look),
  })),
  // Silver has none.
  ...tierNames.slice(1).map((name) => ({
    path: `server/art/pairs/confidant_seat_${name}.svga`,
    movie: frameMovie,
    pictures: framePictures(tiers[name]),
  })),
]
