import { jewel } from '../gems'
import { glow, shockwave, star } from '../glow'
import { type Actor, glide, overshoot, shown, soften, span, stage } from '../motion'
import { at, type Drawing, type Material, sparkle, svg } from '../style'

/**
 * What moves between a couple on their seats, for ever: two hearts meet, burst softly into one, and part again. It is
 * drawn 48 to 60 points wide, on 200 × 200 units.
 */
const SECONDS = 3.6
const MEET = 0.9
const BURST = 1.05
const PART = 2.85

/** Belongs to one of the two: to the left one with -1. */
const half = (picture: string, side: 1 | -1): Actor => ({
  picture,
  size: 88,
  move: (time) => {
    const near = glide(span(time, 0, MEET)) - glide(span(time, PART, SECONDS))
    // They touch and spring back a little before they are one.
    const touch = Math.sin(Math.PI * span(time, MEET - 0.1, BURST + 0.05))
    return {
      x: 100 + side * (66 - 40 * near + 6 * touch),
      y: 102 - 16 * Math.sin(Math.PI * near),
      turn: side * (18 - 8 * near),
      scale: 0.72 + 0.28 * near - 0.08 * touch,
      // The one heart lies over them meanwhile.
      alpha: time > BURST + 0.3 && time < PART ? 0 : 1,
    }
  },
})

const beat = (time: number, start: number) => 0.1 * Math.sin(Math.PI * span(time, start, start + 0.26))

const one: Actor = {
  picture: 'one',
  size: 122,
  move: (time) => {
    const scale = overshoot(span(time, BURST, BURST + 0.4)) - glide(span(time, PART, PART + 0.3))
    return { x: 100, y: 101, scale: scale + beat(time, 1.75) + beat(time, 2.05), alpha: scale > 0.02 ? 1 : 0 }
  },
}

/** Flies out evenly, and is gone before it would leave the picture. A whole wreath at once: players pay for each part. */
const flying = (picture: string, turn: number): Actor => ({
  picture,
  size: 200,
  move: (time) => {
    const share = span(time, BURST + 0.05, BURST + 1.25)
    return {
      x: 100,
      y: 100 - 4 * share,
      turn: turn * share,
      scale: 0.3 + 0.7 * soften(share),
      alpha: Math.min(1, share * 8, (1 - share) * 2.5),
    }
  },
})

const spots = [0, 1, 2, 3, 4, 5, 6, 7]

const actors: Actor[] = [
  {
    picture: 'glow',
    size: 200,
    move: (time) => ({ x: 100, y: 100, scale: 0.75 + 0.25 * span(time, 0.7, 1.5), alpha: shown(time, 0.6, 3.3, 0.5) }),
  },
  {
    picture: 'wave',
    size: 200,
    move: (time) => {
      const share = span(time, BURST, BURST + 0.7)
      return { x: 100, y: 100, scale: 0.3 + 0.7 * soften(share), alpha: share > 0 ? 1 - share : 0 }
    },
  },
  flying('hearts', 14),
  flying('stars', -10),
  half('first', -1),
  half('second', 1),
  one,
  {
    picture: 'star',
    size: 56,
    move: (time) => {
      const light = Math.max(0, Math.sin(Math.PI * span(time, 1.65, 2.45)))
      return { x: 138, y: 66, turn: 50 * light, scale: light, alpha: light }
    },
  },
]

const hearts = spots.map((i) => jewel(i % 2 ? 'magenta' : 'violet', ...at(100, 100, 80, i * 45 + 22), 24))
const stars = spots.map((i) => {
  const [x, y] = at(100, 100, i % 2 ? 70 : 86, i * 45)
  return sparkle(x, y, i % 2 ? 18 : 26, 'fill="#fff3c0" stroke="#ffb03a" stroke-width="1"')
})

const heart = (width: number, material: Material) => ({ width, svg: svg(100, jewel(material, 50, 51, 94)) })

export const drawings: Drawing[] = [
  {
    path: 'server/art/pairs/pair_frame.svga',
    movie: stage({ width: 200, fps: 30, seconds: SECONDS }, actors),
    pictures: {
      first: heart(84, 'magenta'),
      second: heart(84, 'violet'),
      one: heart(132, 'ruby'),
      glow: glow('#ff6ab4', 0.85, '#c83aff', 120),
      wave: shockwave('#ff8ac4', 180),
      hearts: { width: 240, svg: svg(200, hearts.join('')) },
      stars: { width: 240, svg: svg(200, stars.join('')) },
      star: star('#ffd25e', 56),
    },
  },
]
