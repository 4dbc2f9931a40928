/*
 * Makes the art for a ranking: three metal-framed banners, a looping movie of light, a still
 * collage of glows and hearts, and a small pill-shaped indicator. The banners share one function
 * that is mapped over `places`, so an entry's position there decides its file number. In the
 * movie, positions and alpha are functions of time tied to `SECONDS`, which is also the length
 * given to `stage`. Scattered parts take their values from `chance`, called with multiples of
 * their index.
 */
import { collage, type Thing } from '../collage'
import { heart } from '../gems'
import { glow, spark } from '../glow'
import { beaten, roundedBox, wingLayers, wrought } from '../metalwork'
import { type Actor, chance, stage } from '../motion'
import { lamp } from '../plaque'
import { at, type Drawing, type Material, polygon, sparkle, svg } from '../style'

/** The ranking of couples: banners for the first three, and the light above and behind them. */

const slot = (name: string) => `server/art/pairs/${name}.webp`

/**
 * Sizes the picture and its outlines. The rects and lamps in `banner` repeat these numbers by
 * hand, such as 166 for the middle and 284 for 48 from the right end, so a new size has to be
 * carried over there.
 */
const band = { width: 332, height: 84 }

/**
 * `light` colours the lamps and sparkles. The edge colour of `ground` is used at both ends, and
 * the middle one is held from 34% to 66% of the width.
 */
type Metal = { material: Material; light: string; ground: readonly [edge: string, middle: string] }
/**
 * In order of rank: the first entry becomes intimacy_bg_top1, so swapping entries swaps the files.
 */
const places: Metal[] = [
  { material: 'apricot', light: '#ff8a9a', ground: ['#a31a5c', '#2c0a34'] },
  { material: 'silver', light: '#9fc4ff', ground: ['#35518f', '#14163a'] },
  { material: 'bronze', light: '#ff9a5a', ground: ['#8a3c1a', '#26101c'] },
]

/**
 * Moves all four sides in and takes the same amount off the corner radius, which keeps nested
 * outlines parallel around the corners. An inset of 4.5 leaves a radius of 15.5; beyond 20 the
 * radius would turn negative.
 */
const outline = (inset: number) => roundedBox(inset, inset, band.width - inset, band.height - inset, 20 - inset)

/** Faces lie at its ends, a heart on its upper edge, names and score in its quiet middle. */
const banner = ({ material, light, ground: [edge, middle] }: Metal, i: number): Drawing =>
  wrought({
    path: slot(`intimacy_bg_top${i + 1}`),
    ...band,
    sharp: 3,
    // Ground and lights come first, then the frame, then the wings over both. The frame is the
    // space between the outlines at 0.5 and 4.5, left open inside by `evenodd`. The ground is
    // clipped at 2, so its cut edge lies hidden under the metal.
    draw: async (metal) => {
      const wings = wingLayers(166, 20, 10, 62, 0.5)
      return `
        <defs>
          <linearGradient id="ground"><stop offset="0" stop-color="${edge}"/><stop offset="0.34" stop-color="${middle}"/><stop offset="0.66" stop-color="${middle}"/><stop offset="1" stop-color="${edge}"/></linearGradient>
          <linearGradient id="gloss" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.22"/><stop offset="0.4" stop-color="#fff" stop-opacity="0.02"/><stop offset="1" stop-color="#000" stop-opacity="0.2"/></linearGradient>
          <clipPath id="within"><path d="${outline(2)}"/></clipPath>
        </defs>
        <g clip-path="url(#within)">
          <rect width="332" height="84" fill="url(#ground)"/>
          ${lamp('left', 48, 42, 70, light, 0.55)}${lamp('right', 284, 42, 70, light, 0.55)}${lamp('top', 166, 0, 60, light, 0.5)}
          ${[0, 1, 2, 3, 4, 5, 6, 7].map((n) => sparkle(102 + 128 * chance(n * 3.3), 10 + 64 * chance(n * 7.1), 2.5 + 4 * chance(n), `fill="${light}" opacity="0.5"`)).join('')}
          <rect width="332" height="84" fill="url(#gloss)"/>
        </g>
        ${await metal(`<path fill-rule="evenodd" d="${outline(0.5)}${outline(4.5)}"/>`, { material, bevel: 2, cut: 'cushion' })}
        ${await beaten(metal, wings, { material, bevel: 2, light: -0.04 })}`
    },
  })

/**
 * One round of the loop. Movements have to be back where they began after this time, or the movie
 * jumps when it starts again. At 10 frames a second it makes 40 frames.
 */
const SECONDS = 4
/**
 * Swings between -1 and 1 once per loop and is 0 at both its ends when there is no delay. `delay`
 * is a share of the round, not seconds: 0.25 starts at the peak.
 */
const turnOf = (time: number, delay = 0) => Math.sin(2 * Math.PI * (time / SECONDS + delay))

/** Rises through the light again and again. */
const rising = (i: number): Actor => ({
  picture: 'spark',
  size: 12 + 14 * chance(i * 3),
  light: true,
  // Height and alpha both follow `share`, while the sideways sway has a delay of its own for each
  // spark.
  move: (time) => {
    // How far the spark has risen, from 0 up to 1, where the remainder sends it back to the
    // bottom. The offset spreads the sparks over the height: at 3 seconds with an offset of 0.5,
    // 1.25 becomes 0.25.
    const share = (time / SECONDS + chance(i * 1.9)) % 1
    // Fades in over the first fifth and out over the last third, so the jump from y 30 back to 330
    // happens unseen. A share of 0.1 gives 0.5, the middle gives 1, and 0.9 gives 0.3.
    const alpha = Math.min(1, share * 5, (1 - share) * 3)
    return { x: 18 + 324 * chance(i * 7.7) + 10 * turnOf(time, chance(i)), y: 330 - 300 * share, alpha }
  },
})

/** As from lamps above the page, soft at their sides, and gone before they end. */
const beams = (count: number, seed: number) => ({
  width: 300,
  svg: svg(
    200,
    `<defs><radialGradient id="far" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="96"><stop offset="0" stop-color="#ffe0f2"/><stop offset="0.4" stop-color="#ff9ad6" stop-opacity="0.55"/><stop offset="1" stop-color="#ff5ab4" stop-opacity="0"/></radialGradient>
    <filter id="soft"><feGaussianBlur stdDeviation="1.600"/></filter></defs>
    <g fill="url(#far)" filter="url(#soft)">${Array.from({ length: count }, (_, i) => {
      const turn = 96 + (i * 168) / (count - 1) + 8 * (chance(seed + i) - 0.5)
      const half = 2 + 4 * chance(seed * 3 + i)
      return polygon([[100, 100], at(100, 100, 110, turn - half), at(100, 100, 110, turn + half)])
    }).join('')}</g>`,
  ),
})

/**
 * `map` passes the index as the second argument of `banner`, which numbers the files.
 */
export const drawings: Drawing[] = [
  ...places.map(banner),
  {
    path: slot('board_top_light'),
    loops: true,
    // Light has no edges: it may be small.
    pixels: 170,
    isFine: true,
    quality: 50,
    movie: stage({ width: 360, height: 372, fps: 10, seconds: SECONDS }, [
      { picture: 'glow', size: [560, 420], move: () => ({ x: 180, y: 0, alpha: 0.9 }) },
      {
        picture: 'wide',
        size: 740,
        light: true,
        // The pivot lies 20 above the upper edge. This layer and the next follow the same sine in
        // opposite directions: at 1 second they stand at 6 and -7, and at 0, 2 and 4 seconds both
        // are level.
        move: (time) => ({ x: 180, y: -20, turn: 6 * turnOf(time), alpha: 0.6 }),
      },
      {
        picture: 'fine',
        size: 700,
        light: true,
        move: (time) => ({ x: 180, y: -20, turn: -7 * turnOf(time), alpha: 0.5 }),
      },
      ...Array.from({ length: 12 }, (_, i) => rising(i)),
    ]),
    // The keys are the names that the actors give as `picture`; twelve sparks share one. Eight
    // wide beams start 24 degrees apart and eleven fine ones 16.8, before `chance` shifts them, so
    // the two layers don't line up.
    pictures: async () => ({
      glow: glow('#ff9ad0', 0.8, '#ff4fae', 200),
      wide: beams(8, 3),
      fine: beams(11, 8),
      spark: spark('#ffd0ee', 40),
    }),
  },
  collage({
    path: slot('intimacy_mid_light'),
    width: 360,
    height: 780,
    pixels: 360,
    things: [
      ['pink', [900, 980], 190, 300, { alpha: 0.8 }],
      ['violet', 760, 0, 620, { alpha: 0.75 }],
      ['rose', 640, 370, 470, { alpha: 0.6 }],
      ...Array.from({ length: 34 }, (_, i): Thing => {
        // Separate multipliers of `i` keep x, y and size from changing in step. With `chance`
        // between 0 and 1, centres stay between 120 and 740 down.
        const [x, y] = [360 * chance(i * 1.3), 120 + 620 * chance(i * 2.9)]
        // Squaring favours small ones: a chance of 0.5 gives 28.5 instead of 41.
        const size = 16 + 50 * chance(i * 3.7) ** 2
        // Every third is a heart, starting with the first: 12 hearts and 22 discs.
        return [
          i % 3 ? 'disc' : 'heart',
          size,
          x,
          y,
          { alpha: 0.25 + 0.45 * chance(i * 6), turn: 60 * (chance(i) - 0.5) },
        ]
      }),
    ],
    // The heart's filter area is widened by 20% on each side, so that the blur isn't cut off in a
    // straight line.
    pictures: async () => ({
      pink: glow('#ff7ac4', 0.7, '#ff3fa0'),
      violet: glow('#b06aff', 0.7, '#7a3dff'),
      rose: glow('#ff9ab4', 0.6, '#ff5a9a'),
      disc: glow('#ffc0e4', 0.9, '#ff8ad0', 80),
      heart: {
        width: 120,
        svg: svg(
          120,
          `<filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="2.500"/></filter>
          <g transform="translate(60 60)" filter="url(#soft)" fill="#ffb0dc" opacity="0.6">${heart.shape}</g>`,
        ),
      },
    }),
  }),
  {
    path: 'assets/images/cp/demo/intimacy_period_indicator.webp',
    width: 318,
    height: 96,
    svg: svg(
      106,
      `<defs><linearGradient id="pill" x1="0" y1="0" x2="1" y2="0.6"><stop offset="0" stop-color="#ff7ab8"/><stop offset="0.55" stop-color="#f0389a"/><stop offset="1" stop-color="#a83df0"/></linearGradient>
      <linearGradient id="gloss" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
      <linearGradient id="line"><stop offset="0" stop-color="#ffe9c0"/><stop offset="0.5" stop-color="#fff"/><stop offset="1" stop-color="#ffc0e6"/></linearGradient></defs>
      <rect x="1" y="1" width="104" height="30" rx="15" fill="url(#pill)" stroke="url(#line)" stroke-width="1.200"/>
      <rect x="8" y="3" width="90" height="11" rx="5.500" fill="url(#gloss)"/>${sparkle(92, 9, 8)}${sparkle(14, 23, 5)}`,
      32,
    ),
  },
]
