/*
 * Describes two looping films, each a painted still with small actors moving over it. `film` puts
 * the still first among the actors and joins the movie to a function that makes its pictures when
 * called. An actor names its picture, and that name must be a key in what the function returns.
 * Movement depends on time alone and goes through whole turns in `SECONDS`, so the last moment
 * runs on into the first.
 */
import sharp from 'sharp'
import { type Pixels, toBytes } from '../canvas'
import { HEIGHT, WIDTH } from '../gifts/giftStage'
import { glow } from '../glow'
import { type Actor, between, chance, stage } from '../motion'
import { type Drawing, type Picture, svg } from '../style'
import { jellies, jellyfish, sea } from './deepSea'
import { heightOf } from './paint'
import { cabinNight } from './winter'

/** Everything is back where it was by then, so that nobody sees the film begin anew. */
const SECONDS = 8
/**
 * From units of a 270 wide picture to the film's own. The jellies need it; beams, bubbles and
 * flakes are already given in the film's size.
 */
const UNIT = WIDTH / 270

/**
 * `times` must be a whole number, or the film would jump where it starts again. `start` is a share
 * of a turn: 0.25 begins at the crest.
 */
const wave = (time: number, times: number, start = 0) => Math.sin(2 * Math.PI * ((times * time) / SECONDS + start))

/** What a film has in its back. */
async function backdrop(picture: Pixels): Promise<Picture> {
  // Raw bytes have no header, so sharp has to be told their shape. The PNG is then put inside an
  // SVG, which makes the still a picture like the others.
  const raw = { width: picture.width, height: picture.height, channels: 4 } as const
  const png = await sharp(toBytes(picture), { raw }).png().toBuffer()
  const image = `<image width="270" height="480" href="data:image/png;base64,${png.toString('base64')}"/>`
  return { width: picture.width, height: heightOf(picture.width), svg: svg(270, image, 480) }
}

const back: Actor = { picture: 'back', size: [WIDTH, HEIGHT], move: () => ({ x: WIDTH / 2, y: HEIGHT / 2 }) }

type Drift = { pictures: string[]; count: number; size: [number, number]; from: number; to: number; sway: number }

/** Small things that rise or fall again and again, each a whole number of times. */
const drifting = ({ pictures, count, size: [small, large], from, to, sway }: Drift): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    // Squaring makes most things small and far. One number sets size, sway, brightness and speed,
    // so that they agree: a chance of 0.5 gives 0.25, and a bubble from 3 to 16 becomes 6.25 wide.
    const near = chance(i * 3.7) ** 2
    const [x, start, times] = [between(0, WIDTH, i * 2.3), chance(i * 5.1), near > 0.5 ? 2 : 1]
    return {
      picture: pictures[i % pictures.length] ?? '',
      size: small + (large - small) * near,
      move: (time) => {
        // Starts again at 0 after each passage. The leap back from `to` to `from` is not seen,
        // because alpha is 0 at both ends: it comes up over the first 0.08 of the way and fades
        // over the last 0.3.
        const share = (start + (times * time) / SECONDS) % 1
        return {
          x: x + sway * (0.4 + near) * wave(time, 1 + (i % 2), start),
          y: from + (to - from) * share,
          alpha: (0.45 + 0.5 * near) * Math.min(1, share / 0.08, (1 - share) / 0.3),
        }
      },
    }
  })

/** Pulses as it swims, and glows brighter with each stroke. */
const swimming = jellies.flatMap(({ x, y, size, lean = 0 }, i): Actor[] => {
  // A jelly of size 100 is drawn in a box of 290, hence 2.9. Another scale here would no longer
  // match the painted size.
  const [side, strokes] = [size * 2.9 * UNIT, i % 2 ? 3 : 4]
  // The jelly sits at 113 in its box, whose middle is at 145. Moving the box down by 0.32 of the
  // size puts the body back at `y`.
  const at = (time: number) => ({
    x: (x + 4 * wave(time, 1, i / 4)) * UNIT,
    y: (y + size * 0.32 + 7 * wave(time, 1, i / 3)) * UNIT,
    turn: lean + 4 * wave(time, 1, i / 5),
  })
  return [
    {
      picture: i % 2 ? 'cyan' : 'rose',
      size: side,
      light: true,
      // The same strokes and start as the body's, so the glow peaks, at 0.36, just when the bell
      // is widest.
      move: (time) => ({ ...at(time), alpha: 0.22 + 0.14 * wave(time, strokes, i / 7) }),
    },
    {
      picture: `jelly${i}`,
      size: side,
      // Wider means flatter: at the height of a stroke it is 1.07 wide and 0.95 high.
      move: (time) => {
        const stroke = wave(time, strokes, i / 7)
        return { ...at(time), scaleX: 1 + 0.07 * stroke, scaleY: 1 - 0.05 * stroke }
      },
    },
  ]
})

const beam: Picture = {
  width: 300,
  height: 900,
  svg: svg(
    100,
    `<linearGradient id="b" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#d8fbff" stop-opacity="0.5"/><stop offset="1" stop-color="#7fe6ff" stop-opacity="0"/></linearGradient>
    <filter id="f" x="-60%" width="220%"><feGaussianBlur stdDeviation="5 1"/></filter><path filter="url(#f)" d="M46 -10H54L76 300H24Z" fill="url(#b)"/>`,
    300,
  ),
}

/** The sun through the waves: beams come and go, and lean a little. */
const beams = [-34, -20, -7, 6, 19, 33].map(
  (turn, i): Actor => ({
    picture: 'beam',
    size: [260, 760],
    light: true,
    move: (time) => {
      // The middle of each beam circles at 350 around a fixed point above the picture, at 330,
      // -60, and turns by the same angle. So the beam swings from its upper end and not about its
      // own middle; with no lean it stands at 330, 290.
      const lean = turn + 3 * wave(time, 1, i / 6)
      const angle = (lean * Math.PI) / 180
      return {
        x: 330 - 350 * Math.sin(angle),
        y: -60 + 350 * Math.cos(angle),
        turn: lean,
        alpha: 0.32 + 0.3 * wave(time, 1 + (i % 2), i / 4),
      }
    },
  }),
)

const bubble: Picture = {
  width: 40,
  svg: svg(
    100,
    '<radialGradient id="b" cx="0.5" cy="0.5" r="0.5"><stop offset="0.6" stop-color="#bff6ff" stop-opacity="0.08"/><stop offset="1" stop-color="#e4fcff" stop-opacity="0.7"/></radialGradient><circle cx="50" cy="50" r="46" fill="url(#b)"/><ellipse cx="34" cy="32" rx="10" ry="7" transform="rotate(-40 34 32)" fill="#fff" opacity="0.9"/>',
  ),
}

const flake: Picture = {
  width: 32,
  svg: svg(
    100,
    '<radialGradient id="f"><stop offset="0" stop-color="#fff"/><stop offset="0.45" stop-color="#fff" stop-opacity="0.9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient><circle cx="50" cy="50" r="50" fill="url(#f)"/>',
  ),
}

/**
 * Takes a function for the pictures, so the costly painting waits until someone calls it.
 */
const film = (name: string, actors: Actor[], pictures: () => Promise<Record<string, Picture>>): Drawing => ({
  path: `server/art/themes/${name}.mp4`,
  movie: stage({ width: WIDTH, height: HEIGHT, fps: 20, seconds: SECONDS }, [back, ...actors]),
  quality: 25,
  pictures,
})

/**
 * Bubbles go from 620 to -20, which is upwards, and flakes the other way. The keys `cyan`, `rose`
 * and those made from the jellies' index must stay the same as in `swimming`.
 */
export const drawings: Drawing[] = [
  film(
    'deepSea',
    [
      ...beams,
      ...swimming,
      ...drifting({ pictures: ['bubble'], count: 46, size: [3, 16], from: 620, to: -20, sway: 10 }),
    ],
    async () => ({
      back: await backdrop(await sea(WIDTH, true)),
      beam,
      bubble,
      cyan: glow('#7ff2ff', 0.9, '#2f8cff'),
      rose: glow('#ff8ae2', 0.9, '#a45cff'),
      ...Object.fromEntries(
        jellies.map(({ colour }, i): [string, Picture] => [
          `jelly${i}`,
          { width: 360, svg: svg(290, jellyfish({ x: 145, y: 113, size: 100, colour })) },
        ]),
      ),
    }),
  ),
  film(
    'winter',
    drifting({ pictures: ['flake'], count: 170, size: [4, 15], from: -20, to: 700, sway: 22 }),
    async () => ({ back: await backdrop(await cabinNight(WIDTH, true)), flake }),
  ),
]
