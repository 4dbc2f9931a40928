/*
 * Films a city from a train window and makes it twice: at the usual length with its first picture,
 * and once too long. Depth comes from speed: the far street passes once in SECONDS, the near one
 * twice, lamps and post four times, all whole numbers so that the usual film closes on itself. The
 * carriage is a wall with a hole in it, listed after the view, and shakes together with what
 * stands inside. Houses are written as SVG text from a seed, and that text serves again as their
 * reflection. Both films share one set of actors and pictures and differ in name, length and
 * sound.
 */
import { emoji, glow } from '../glow'
import { type Actor, between, chance } from '../motion'
import { mix, thud, voice } from '../sound'
import { type Picture, svg } from '../style'
import { postFilm, SECONDS } from './postFilm'

/** The way home: a city by the water goes by behind the window of a train. */
const WIDTH = 640
const HEIGHT = 360
/** Where the houses stand, and see themselves in the water. */
const SHORE = 206

const whole = (content: string): Picture => ({ width: WIDTH, height: HEIGHT, svg: svg(WIDTH, content, HEIGHT) })

/**
 * The evening's last stop, 0.57 of 360, is at about 205, so the sky has reached its brightest
 * where the water begins. The power of 1.5 gathers the stars near the top: a chance of 0.5 puts
 * one at 39 instead of 55.
 */
const sky = whole(`
  <defs><linearGradient id="evening" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0c1240"/><stop offset="0.3" stop-color="#3a2a7c"/><stop offset="0.48" stop-color="#b0508f"/><stop offset="0.57" stop-color="#ff9a76"/></linearGradient>
  <linearGradient id="water" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#a2537f"/><stop offset="0.3" stop-color="#46307a"/><stop offset="1" stop-color="#0d1238"/></linearGradient></defs>
  <rect width="640" height="360" fill="url(#evening)"/>
  ${Array.from({ length: 60 }, (_, i) => `<circle cx="${between(0, 640, i)}" cy="${110 * chance(i + 70) ** 1.5}" r="${between(0.4, 1.3, i + 140)}" fill="#fff" opacity="${between(0.3, 0.9, i + 210)}"/>`).join('')}
  <rect y="${SHORE}" width="640" height="160" fill="url(#water)"/>`)

/**
 * Houses are between low and high units tall; unit is the grid of their windows and of their
 * widths. The seed is the number of the first house, so another seed gives another street. Glass
 * needs at least one colour, because windows pick by a remainder of its length.
 */
type Street = { width: number; low: number; high: number; wall: string; glass: string[]; unit: number; seed: number }

/** Houses side by side, with somebody at home behind many of their windows. The street ends where it begins. */
function houses({ width, low, high, wall, glass, unit, seed }: Street): string {
  const shapes: string[] = []
  for (let x = 0, i = seed; x < width; i++) {
    // Five to twelve units, but no more than is left. With a unit of 8 and 40 left, a house meant
    // to be 72 wide becomes 40, so the street ends exactly at its width and the next copy can join
    // it.
    const wide = Math.min(width - x, unit * Math.round(between(5, 12, i)))
    const tall = between(low, high, i + 0.3)
    const top = SHORE - tall
    // One unit narrower than its place, which leaves a gap to the next house.
    shapes.push(`<rect x="${x}" y="${top}" width="${wide - 1}" height="${tall}" fill="${wall}"/>`)
    if (i % 3 === 0) shapes.push(`<rect x="${x + wide / 2}" y="${top - 14}" width="1.500" height="14" fill="${wall}"/>`)
    // Keeps windows off the walls: 40 wide with a unit of 8 allows columns 1 to 3. Rows are 1.35
    // units apart, so a house 54 tall gets rows 1 to 4.
    for (let column = 1; column < wide / unit - 1; column++) {
      for (let row = 1; row < tall / unit / 1.35 - 0.5; row++) {
        // One number settles everything about a window: above 0.62 it stays dark, otherwise it
        // also gives colour and brightness. With 0.5 and five colours, 48 leaves a remainder of 3,
        // so the fourth colour at opacity 0.9.
        const luck = chance(i * 31 + column * 7.3 + row * 1.9)
        if (luck > 0.62) continue
        const light = glass[Math.floor(luck * 97) % glass.length]
        shapes.push(
          `<rect x="${x + column * unit}" y="${top + row * unit * 1.35}" width="${unit * 0.55}" height="${unit * 0.7}" fill="${light}" opacity="${0.4 + luck}"/>`,
        )
      }
    }
    x += wide
  }
  return shapes.join('')
}

/** The same once more below, upside down and blurred by the waves. */
const street = (what: Street): Picture => {
  const shapes = houses(what)
  const { width } = what
  // The mirror turns y into 414 - y: a roof at 106 shows at 308, and the foot of a house at 208,
  // just under the shore. The mask sits on the outer group, outside the flip, so the reflection
  // fades downwards, from about 205 to 342. The upright houses come last and cover the blur at the
  // shore.
  return {
    width,
    height: HEIGHT,
    svg: svg(
      width,
      `<defs><filter id="waves" x="0" width="100%" y="-10%" height="120%"><feGaussianBlur stdDeviation="1 7"/></filter>
      <linearGradient id="deep" x1="0" y1="0" x2="0" y2="1"><stop offset="0.57" stop-color="#fff"/><stop offset="0.95" stop-color="#fff" stop-opacity="0"/></linearGradient><mask id="m"><rect width="${width}" height="${HEIGHT}" fill="url(#deep)"/></mask></defs>
      <g mask="url(#m)"><g filter="url(#waves)" opacity="0.8" transform="translate(0 ${SHORE * 2 + 2}) scale(1 -1)">${shapes}</g></g>${shapes}`,
      HEIGHT,
    ),
  }
}

/** Goes by a whole number of times, and is long enough that two of them always fill the window. */
const passing = (picture: string, width: number, times: number): Actor[] =>
  [0, 1].map((copy) => ({
    picture,
    size: [width + 1, HEIGHT],
    // The copies stand one width apart and move left by one width per pass. Halfway through, the
    // far street's centres are at 0 and 800, which covers -400 to 1200. A new street has to be at
    // least as wide as the window, and times has to be whole. The extra pixel in the size closes
    // the seam.
    move: (time) => ({ x: width * (copy + 0.5 - (((time * times) / SECONDS) % 1)), y: HEIGHT / 2 }),
  }))

/** Lamps along the track, so near that they are streaks. */
const lamps = [0, 1, 2].map(
  (i): Actor => ({
    picture: i % 2 ? 'cool lamp' : 'warm lamp',
    size: [300, 40],
    light: true,
    move: (time) => {
      const share = (0.27 + i / 3 + (time * 4) / SECONDS) % 1
      // From 860 to -240 with a picture 300 wide: it is outside the window at both ends, so the
      // wrap is not seen. That is 550 units a second, against 240 for the near street and 100 for
      // the far one.
      return { x: 860 - 1100 * share, y: 118 + 22 * (i % 2), alpha: 0.8 }
    },
  }),
)
/** What holds the wires goes by now and then. */
const post: Actor = {
  picture: 'post',
  size: [90, 420],
  // A little faster than the lamps, 1200 units in two seconds. It starts at 840, still out of
  // sight, and at 420 tall it reaches past the top and bottom edge.
  move: (time) => ({ x: 900 - 1200 * ((0.05 + (time * 4) / SECONDS) % 1), y: 170, alpha: 0.75 }),
}

/**
 * The even-odd rule turns the inner rounded shape into a hole from 26 to 614 and from 20 to 308.
 * Without it the wall would cover the city.
 */
const carriage = whole(`
  <defs><linearGradient id="wall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#1c1a3c"/><stop offset="1" stop-color="#35254f"/></linearGradient>
  <linearGradient id="table" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#8d6a9e"/><stop offset="0.12" stop-color="#54406f"/><stop offset="1" stop-color="#231a3c"/></linearGradient>
  <linearGradient id="pane" x1="0" y1="0" x2="1" y2="0.7"><stop offset="0.18" stop-color="#fff" stop-opacity="0"/><stop offset="0.24" stop-color="#fff" stop-opacity="0.13"/><stop offset="0.33" stop-color="#fff" stop-opacity="0.05"/><stop offset="0.34" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
  <path fill-rule="evenodd" fill="url(#wall)" d="M0 0H640V360H0ZM56 20A30 30 0 0 0 26 50V278A30 30 0 0 0 56 308H584A30 30 0 0 0 614 278V50A30 30 0 0 0 584 20Z"/>
  <rect x="26" y="20" width="588" height="288" rx="30" fill="url(#pane)" stroke="#6b5a92" stroke-width="3"/>
  <path d="M0 306H640V360H0Z" fill="url(#table)"/><rect y="306" width="640" height="2.500" fill="#ffd6c2" opacity="0.6"/>`)

/** The carriage shakes a little, and all that stands in it. */
const shake = (time: number) =>
  0.9 * Math.sin((2 * Math.PI * time * 9) / SECONDS) + 0.5 * Math.sin(2 * Math.PI * time * 2)
const inside = (picture: string, x: number, y: number, size: Actor['size']): Actor => ({
  picture,
  size,
  // The same shake for everything inside, so the cup does not slide on its table. It makes 9 and
  // 16 whole swings in SECONDS and stays within 1.4 units.
  move: (time) => ({ x, y: y + shake(time) }),
})

/**
 * The glow comes before the moon, at the same centre. The carriage is 8 larger than the film, 4 on
 * each side, more than the shake can move it, so no gap opens at the edge.
 */
const actors: Actor[] = [
  { picture: 'sky', size: [WIDTH, HEIGHT], move: () => ({ x: WIDTH / 2, y: HEIGHT / 2 }) },
  { picture: 'moonlight', size: 260, light: true, move: () => ({ x: 452, y: 78, alpha: 0.7 }) },
  { picture: 'moon', size: 54, move: () => ({ x: 452, y: 78 }) },
  ...passing('far street', 800, 1),
  ...passing('near street', 960, 2),
  ...lamps,
  post,
  inside('carriage', WIDTH / 2, HEIGHT / 2, [WIDTH + 8, HEIGHT + 8]),
  inside('headphones', 152, 284, 132),
  inside('cup', 528, 292, 104),
]

/** Wheels over the joints of the rails, two by two, above a low hum. */
const ride = (seconds: number) => () => {
  // Started anew whenever the returned function is called, so the two films don't share the state
  // of their hum.
  let [low, seed] = [0, 1]
  return mix(seconds, [
    voice(0, seconds, () => {
      seed += 1
      // Takes 3 percent of the way to the new noise, so quick changes vanish and a low hum
      // remains: from 0, a noise of 1 moves it to 0.03.
      low += 0.03 * (chance(seed) * 2 - 1 - low)
      return low * 0.9
    }),
    ...Array.from({ length: seconds }, (_, i) => [thud(i + 0.1, 0.34, 150), thud(i + 0.27, 0.26, 130)]).flat(),
  ])
}

/**
 * What both films have in common. The size needs its cast, as a plain array would be typed as any
 * number of numbers.
 */
const film = {
  size: [WIDTH, HEIGHT] as [number, number],
  actors,
  pictures: {
    sky,
    carriage,
    moon: await emoji('1f315', 90),
    moonlight: glow('#ffe9c2', 0.6, '#ff9ad0', 300),
    'far street': street({
      width: 800,
      low: 26,
      high: 84,
      wall: '#4a2f78',
      glass: ['#ffd9a0', '#ffb0c8', '#c9b8ff'],
      unit: 5,
      seed: 11,
    }),
    'near street': street({
      width: 960,
      low: 18,
      high: 122,
      wall: '#1b1747',
      glass: ['#ffd36b', '#ffe9b8', '#ff9f5a', '#6fe3ff', '#ff7ac0'],
      unit: 8,
      seed: 40,
    }),
    'warm lamp': glow('#ffd08a', 0.9, '#ff8a3c'),
    'cool lamp': glow('#c8f2ff', 0.8, '#4aa8ff'),
    post: {
      width: 60,
      height: 280,
      svg: svg(
        60,
        '<defs><linearGradient id="p" x1="0" x2="1"><stop offset="0" stop-color="#0a0824" stop-opacity="0"/><stop offset="0.5" stop-color="#0a0824"/><stop offset="1" stop-color="#0a0824" stop-opacity="0"/></linearGradient></defs><rect width="60" height="280" fill="url(#p)"/>',
        280,
      ),
    },
    headphones: await emoji('1f3a7', 180),
    cup: await emoji('2615', 150),
  },
}

/** Longer than a post may be: something to pick that is refused. */
const LONG = 22
/**
 * Takes the movie, the first of the two drawings, and leaves its still picture. The motion keeps
 * its pace of one round in SECONDS, so 22 seconds hold 2.75 rounds.
 */
const [longFilm] = postFilm({ ...film, name: 'trainTooLong', seconds: LONG, sound: ride(LONG) })

/**
 * Three drawings in all. The check satisfies a type in which the first element may be undefined.
 */
export const drawings = [...postFilm({ ...film, name: 'train', sound: ride(SECONDS) }), ...(longFilm ? [longFilm] : [])]
