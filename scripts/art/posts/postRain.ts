/*
 * Builds an eight second film of a rainy window and its sound, and hands both to postFilm. Still
 * pictures are drawn once as SVG, glow or emoji and kept under a name; actors point to them by
 * that name and give a place for any time. What moves does so by a share of SECONDS that wraps, or
 * by whole swings, so the last moment joins the first. Scatter comes from chance and between with
 * seeds made of the index, which is why the offsets added to i differ. The actors are listed from
 * the far street to the things on the sill.
 */
import { emoji, glow } from '../glow'
import { type Actor, between, chance, glide, span } from '../motion'
import { mix, voice } from '../sound'
import { type Picture, svg } from '../style'
import { postFilm, SECONDS } from './postFilm'

/** An evening behind a window that rain runs down. */
const WIDTH = 360
const HEIGHT = 640
/**
 * Upper edge of the wooden board. Resting drops are scattered down to here and runners measure
 * their way by it, but the cup, book, candle and steam have heights of their own and have to be
 * moved by hand.
 */
const SILL = 548

const whole = (content: string): Picture => ({ width: WIDTH, height: HEIGHT, svg: svg(WIDTH, content, HEIGHT) })

const colours = ['#ffb347', '#ff6a5a', '#ffd98a', '#58c7ff', '#ff5aa8', '#8fe8ff', '#ffa64d']
/**
 * Starts over after the last colour, so 7 gives the same as 0. The fallback is there for the type;
 * a whole index from 0 up does not reach it.
 */
const colourOf = (i: number) => colours[i % colours.length] ?? '#ffb347'

/** Lamps and windows of a street, far out of focus: discs of light, brighter at their edge. */
const lamps = Array.from({ length: 46 }, (_, i) => {
  // The power below 1 pushes lamps down the street: a chance of 0.5 becomes 0.57 and gives y 317
  // instead of 285.
  const y = 70 + 430 * chance(i + 5) ** 0.8
  // Lower lamps count as nearer and grow with y: at 480 the radius gains 20, at 72 it gains 3.
  return { x: between(-10, 370, i), y, r: between(9, 15, i + 70) + y / 24, colour: colourOf(i) }
})
const street = whole(`
  <defs><linearGradient id="dusk" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0b1734"/><stop offset="0.45" stop-color="#22305f"/><stop offset="0.72" stop-color="#5a3a68"/><stop offset="1" stop-color="#2a1a38"/></linearGradient>
  <filter id="soft"><feGaussianBlur stdDeviation="1.300"/></filter></defs>
  <rect width="360" height="640" fill="url(#dusk)"/>
  <g filter="url(#soft)">${lamps.map(({ x, y, r, colour }, i) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" fill-opacity="${between(0.16, 0.5, i + 9)}" stroke="${colour}" stroke-opacity="0.5" stroke-width="1.500"/>`).join('')}</g>`)

/** A car somewhere down there: two lamps that wander through the picture and back. */
const car = (colour: string, y: number, size: number, start: number, direction: 1 | -1): Actor[] =>
  [-0.42, 0.42].map((offset) => ({
    picture: colour,
    size,
    light: true,
    move: (time) => {
      // One round per film from its own starting point: with 0.35 it wraps after 5.2 seconds and
      // is at 0.35 again after 8.
      const share = (start + time / SECONDS) % 1
      const way = direction > 0 ? share : 1 - share
      // Runs from -90 to 450 on a picture 360 wide, so both lamps are outside the edge when the
      // share jumps back to 0.
      return { x: -90 + 540 * way + offset * size, y: y + 6 * Math.sin(way * 9), alpha: 0.85 }
    },
  }))

/** Drops turn what lies behind them upside down: bright at the bottom, dark at the top, with a glint. */
const drop = (i: number, isLong = false): Picture => {
  // The round drop takes its bends from chance. Its first and last point use the same chance(i),
  // so the outline closes without a corner.
  const shape = isLong
    ? 'M100 8C118 60 152 96 152 138A52 52 0 0 1 48 138C48 96 82 60 100 8Z'
    : `M100 ${20 + 14 * chance(i)}C${150 + 20 * chance(i + 1)} 24 178 62 172 108C${168 - 14 * chance(i + 2)} 160 132 182 96 180C52 178 24 146 26 102C28 54 56 26 100 ${20 + 14 * chance(i)}Z`
  return {
    width: 90,
    svg: svg(
      200,
      `<defs><linearGradient id="lens" x1="0.4" y1="0" x2="0.6" y2="1"><stop offset="0" stop-color="#0a1230" stop-opacity="0.9"/><stop offset="0.45" stop-color="#33416e" stop-opacity="0.5"/><stop offset="0.8" stop-color="${colourOf(i)}" stop-opacity="0.85"/><stop offset="1" stop-color="#fff" stop-opacity="0.95"/></linearGradient>
      <filter id="s"><feGaussianBlur stdDeviation="3"/></filter></defs>
      <path d="${shape}" fill="#02040c" opacity="0.5" transform="translate(5 9)" filter="url(#s)"/><path d="${shape}" fill="url(#lens)" stroke="#dcefff" stroke-opacity="0.25" stroke-width="4"/>
      <ellipse cx="76" cy="${isLong ? 112 : 64}" rx="15" ry="10" transform="rotate(-32 76 ${isLong ? 112 : 64})" fill="#fff" opacity="0.95"/>`,
    ),
  }
}
/**
 * Actors pick a picture by a number modulo this, and numbered makes exactly that many under the
 * same names: drop0 to drop5 and long0 to long5.
 */
const kinds = 6

/** Lie still, and tremble when the wind comes. */
const resting = Array.from({ length: 150 }, (_, i): Actor => {
  // The high power makes small drops common: a chance of 0.5 gives a size of about 7 in a range
  // from 4 to 23.
  const [x, y, size] = [between(0, WIDTH, i * 1.7), between(-5, SILL, i * 2.9), 4 + 19 * chance(i + 400) ** 2.6]
  return { picture: `drop${i % kinds}`, size: [size, size * between(0.95, 1.3, i + 30)], move: () => ({ x, y }) }
})

/** Hold on, let go, hold on again. By the end of the film each one has left and is back at the top. */
const runners = Array.from({ length: 13 }, (_, i) => {
  // Thirteen columns 27 apart, from 18 to 342, each moved by up to 9 so that they don't look
  // ruled.
  const [x, size, start] = [18 + (i * 324) / 12 + between(-9, 9, i), between(13, 25, i + 50), chance(i + 90)]
  const fall = (time: number): { x: number; y: number } => {
    const share = (start + time / SECONDS) % 1
    const stops = 3
    // The share stays below 1, so this is 0, 1 or 2; the limit keeps the last third from counting
    // as a fourth.
    const step = Math.min(Math.floor(share * stops), stops - 1)
    // What has passed of the current third goes through span and glide, then the finished thirds
    // are added. At share 0.5 the step is 1 and its part 0.5, just beyond the 0.45 where the slide
    // sets in.
    const way = (step + glide(span(share * stops - step, 0.45, 1)) ** 1.5) / stops
    // From -30, above the picture, to 578, behind the board that begins at 548. The jump back to
    // the top happens where nobody sees it.
    return { x: x + 5 * Math.sin(way * 14 + i), y: -30 + (SILL + 60) * way }
  }
  return { fall, size, i }
})
const running = runners.flatMap(({ fall, size, i }): Actor[] => {
  /** Small drops stay where it ran. They dry before it comes by again. */
  const trail = Array.from({ length: 15 }, (_, step): Actor => {
    // Fifteen places between the ends, without 0 and 1: the eighth is at half the way, y 274.
    const passed = (step + 1) / 16
    const y = -30 + (SILL + 60) * passed
    const x = fall(0).x
    return {
      picture: `drop${(i + step) % kinds}`,
      size: size * between(0.18, 0.42, i * 20 + step),
      move: (time) => {
        const lead = fall(time).y - y
        // Nothing is there until the runner is below this place. Then it fades with the distance:
        // 105 further down leaves 0.75, and from 420 on the maximum keeps it at 0.
        return { x: x + between(-2, 2, i + step), y, alpha: lead > 0 ? Math.max(0, 1 - lead / 420) : 0 }
      },
    }
  })
  return [...trail, { picture: `long${i % kinds}`, size: [size, size * 1.45], move: fall }]
})

const room = whole(`
  <defs><linearGradient id="wood" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#b9794a"/><stop offset="0.1" stop-color="#7a4526"/><stop offset="1" stop-color="#341a10"/></linearGradient>
  <linearGradient id="frame" x1="0" x2="1"><stop offset="0" stop-color="#2a1510"/><stop offset="1" stop-color="#5b3320"/></linearGradient>
  <radialGradient id="warm" cx="0.74" cy="0.9" r="0.5"><stop offset="0" stop-color="#ffb060" stop-opacity="0.55"/><stop offset="1" stop-color="#ffb060" stop-opacity="0"/></radialGradient></defs>
  <rect width="16" height="560" fill="url(#frame)"/><rect x="344" width="16" height="560" fill="url(#frame)"/><rect width="360" height="14" fill="#2a1510"/>
  <path d="M-10 ${SILL}H370V650H-10Z" fill="url(#wood)"/><rect y="${SILL}" width="360" height="4" fill="#ffd9a8" opacity="0.55"/>
  <rect width="360" height="640" fill="url(#warm)"/>`)

const standing = (picture: string, x: number, y: number, size: number): Actor => ({
  picture,
  size,
  move: () => ({ x, y }),
})

/** Three wisps after each other, as from a hot cup. */
const steam = [0, 1, 2].map(
  (i): Actor => ({
    picture: 'steam',
    size: [46, 70],
    light: true,
    move: (time) => {
      // Two rises per film, four seconds each, with the wisps a third apart. The 2 has to stay
      // whole or the steam would jump where the film starts again.
      const share = (i / 3 + (time * 2) / SECONDS) % 1
      // The sine makes a wisp invisible at the bottom and at the top, which hides its return from
      // 436 to 528.
      return {
        x: 94 + 9 * Math.sin(share * 6 + i),
        y: 528 - 92 * share,
        scale: 0.5 + share,
        alpha: 0.5 * Math.sin(Math.PI * share),
      }
    },
  }),
)

/**
 * 11 and 27 whole swings per film, so the flame ends as it began. The sum stays within 0.8 either
 * way, which keeps the shine's alpha between about 0.52 and 0.72.
 */
const flicker = (time: number) =>
  Math.sin((2 * Math.PI * time * 11) / SECONDS) * 0.5 + Math.sin((2 * Math.PI * time * 27) / SECONDS) * 0.3

const actors: Actor[] = [
  { picture: 'street', size: [WIDTH, HEIGHT], move: () => ({ x: WIDTH / 2, y: HEIGHT / 2 }) },
  ...car('white lamp', 470, 74, 0.35, 1),
  ...car('red lamp', 438, 56, 0.1, -1),
  ...resting,
  ...running,
  { picture: 'room', size: [WIDTH, HEIGHT], move: () => ({ x: WIDTH / 2, y: HEIGHT / 2 }) },
  ...steam,
  standing('cup', 96, 556, 118),
  standing('book', 190, 592, 112),
  {
    picture: 'shine',
    size: 340,
    light: true,
    move: (time) => ({ x: 282, y: 478, scale: 1 + 0.06 * flicker(time), alpha: 0.62 + 0.12 * flicker(time) }),
  },
  standing('candle', 282, 538, 140),
]

/** Rain is noise without its low tones, with drops that hit the glass. */
const patter = () => {
  // Both live inside the call, so every call starts the noise from the same state.
  let [last, seed] = [0, 1]
  return mix(SECONDS, [
    voice(0, SECONDS, () => {
      seed += 1
      const noise = chance(seed) * 2 - 1
      // Follows the noise by 22 percent a step and so keeps its low part; what is left over is the
      // hiss. From 0, a noise of 1 gives 0.22 low and 0.78 high, which the next line weighs to
      // about 0.059. The state moves on with each call, not with time.
      last += 0.22 * (noise - last)
      return (noise - last) * 0.05 + last * 0.09
    }),
    ...Array.from({ length: 90 }, (_, i) => {
      // A drop is a tone that dies within its 0.05 seconds, down to about 0.0015 of its start. The
      // latest begins before 7.9, so none is cut off by the end.
      const [pitch, loud] = [between(900, 2600, i), between(0.03, 0.13, i + 200)]
      return voice(
        (SECONDS - 0.1) * chance(i + 600),
        0.05,
        (time) => Math.sin(2 * Math.PI * pitch * time) * Math.exp(-time * 130) * loud,
      )
    }),
  ])
}

const numbered = (name: string, draw: (i: number) => Picture) =>
  Object.fromEntries(Array.from({ length: kinds }, (_, i) => [`${name}${i}`, draw(i)]))

/**
 * The emoji are awaited while the module loads, so whoever imports it waits for them.
 */
export const drawings = postFilm({
  name: 'rain',
  size: [WIDTH, HEIGHT],
  actors,
  sound: patter,
  pictures: {
    street,
    room,
    'white lamp': glow('#fff3d6', 0.9, '#ffd08a'),
    'red lamp': glow('#ff5a4a', 0.9, '#ff2a4a'),
    ...numbered('drop', (i) => drop(i)),
    ...numbered('long', (i) => drop(i, true)),
    steam: glow('#ffffff', 0.5, '#cfe0ff', 90),
    shine: glow('#ffc070', 0.8, '#ff7a2a', 300),
    cup: await emoji('2615', 160),
    book: await emoji('1f4d6', 150),
    candle: await emoji('1f56f', 180),
  },
})
