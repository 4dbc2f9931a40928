/*
 * Holds what the large gift films share: the size of the stage, a set of light pictures, and
 * makers of actors that use them. The makers return actors whose `move` depends only on the time,
 * so a film is a list of them handed to `giftFilm`. That adds `lights` to the film's own pictures,
 * and a picture of the same name in the film replaces the shared one.
 */
import { blossom, glow, rays, shockwave, spark, star, streak } from '../glow'
import { type Actor, chance, soften, span, spray, stage } from '../motion'
import type { Drawing } from '../style'

/** Where the large gift effects play: a phone's whole screen, four seconds. */
export const WIDTH = 540
export const HEIGHT = 960
/**
 * Films write many of their times as plain numbers that end shortly before 4, so those have to be
 * adjusted along with this.
 */
export const SECONDS = 4
export const MIDDLE = WIDTH / 2

/**
 * The keys are the names that films pass to `flash`, `shine`, `motes` and sprays; renaming one
 * means changing the films too.
 */
export const lights = {
  white: glow('#ffffff', 1, '#9ad9ff', 300),
  goldGlow: glow('#ffb52e', 0.95, '#ff2f7d', 300),
  cyanGlow: glow('#19c8ff', 0.95, '#4b3bff', 300),
  magentaGlow: glow('#ff3f9c', 0.95, '#8a2bff', 300),
  violetGlow: glow('#a45cff', 0.95, '#3d3bff', 300),
  gold: spark('#ffb52e'),
  cyan: spark('#22d6ff'),
  magenta: spark('#ff4fa6'),
  violet: spark('#9d66ff'),
  star: star('#ffd76a'),
  cyanStar: star('#50e0ff'),
  goldRays: rays('#ffd25e', 26, 800, 3, '#ff4f6a'),
  magentaRays: rays('#ff6ab4', 20, 800, 2, '#8a4dff'),
  cyanRays: rays('#50e0ff', 20, 800, 5, '#4f6bff'),
  goldWave: shockwave('#ffa03a', 500),
  cyanWave: shockwave('#35dcff', 500),
  magentaWave: shockwave('#ff5aa8', 500),
  streak: streak('#ffe2a0', 700),
  goldBlossom: blossom('#ffc33d', '#ff6a3d', 420),
  magentaBlossom: blossom('#ff5aa8', '#a45cff', 420, 2),
  cyanBlossom: blossom('#35dcff', '#7d6bff', 420, 3),
}

/**
 * `from` and `until` are seconds in the film, `x` and `y` the middle of the picture.
 */
type Place = { x?: number; y: number; size: number; from: number; until: number }

/** Swells and is gone. */
export const flash = (picture: string, { x = MIDDLE, y, size, from, until }: Place, strength = 1): Actor => ({
  picture,
  size: picture === 'streak' ? [size, size / 8] : size,
  light: true,
  move: (time) => {
    // Brightest at `from`, then fading while it grows: halfway through, the alpha is 0.62 of
    // `strength`. Before `from` it has to be hidden explicitly, as the formula would give full
    // strength there.
    const share = span(time, from, until)
    return { x, y, scale: 0.2 + 0.8 * soften(share), alpha: time < from ? 0 : strength * (1 - share ** 1.4) }
  },
})

/** A pillar of light from above, before somebody arrives. */
export const pillar = (from: number, until: number, x = MIDDLE): Actor => ({
  picture: 'streak',
  size: [1500, 260],
  light: true,
  // The streak is turned upright, and at 1500 units around y 300 it reaches past both ends of the
  // 960 high picture. The half wave makes it invisible at both ends of its time and widest in
  // between.
  move: (time) => {
    const share = span(time, from, until)
    return { x, y: 300, turn: 90, scaleY: 0.3 + 0.7 * Math.sin(Math.PI * share), alpha: Math.sin(Math.PI * share) }
  },
})

/** Light behind the gift that stays, turns and breathes. `turn` is degrees a second. */
export const shine = (picture: string, { x = MIDDLE, y, size, from, until }: Place, turn = 0, strength = 1): Actor => ({
  picture,
  size,
  light: true,
  move: (time) => {
    // Half a second to come and half to go, so a light from 0.3 to 3.8 is at full strength between
    // 0.8 and 3.3. Less than a second in all would never get there.
    const come = soften(span(time, from, from + 0.5))
    const go = span(time, until - 0.5, until)
    // `size` shifts the phase, so that lights of different sizes don't breathe together.
    const breath = 1 + 0.05 * Math.sin(time * 5 + size)
    return { x, y, turn: turn * time, scale: (0.4 + 0.6 * come) * breath, alpha: strength * come * (1 - go) }
  },
})

/** Falls through the whole picture, tumbling: coins, gems, petals. */
export const rain = (
  pictures: string[],
  count: number,
  [from, to]: [number, number],
  size: [number, number],
): Actor[] =>
  spray({
    pictures,
    count,
    seed: count,
    from: [MIDDLE, -60, MIDDLE, 20],
    at: [from, to],
    life: [1.7, 2.2],
    size,
    speed: [180, 380],
    towards: [172, 188],
    gravity: 420,
    spin: 0.3,
    tumble: true,
  })

/** Motes that float upwards all the while. */
export const motes = (pictures: string[], count: number, from: number, until: number): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    // Four numbers for each mote that stay the same in every frame. The cast is needed because
    // `map` forgets the length of the array.
    const [x, start, speed, size] = [1, 2, 3, 4].map((key) => chance(i * 7.1 + key * 31)) as [
      number,
      number,
      number,
      number,
    ]
    return {
      picture: pictures[i % pictures.length] ?? '',
      size: 8 + 26 * size ** 3,
      light: true,
      move: (time) => {
        // Climbs from 1008 to -48 and starts again, in 6 seconds for the slowest and 2 for the
        // fastest. The sine of `share` below is 0 at both ends, which hides the jump back.
        const share = (start + (time * (0.5 + speed)) / 3) % 1
        const shown = Math.min(span(time, from, from + 0.4), 1 - span(time, until - 0.4, until))
        return {
          x: x * WIDTH + 14 * Math.sin(time * 2 + i),
          y: HEIGHT * (1.05 - 1.1 * share),
          alpha: shown * Math.sin(Math.PI * share) * (0.55 + 0.45 * Math.sin(time * 9 + i * 2)),
        }
      },
    }
  })

/** The finished film. */
export const giftFilm = (
  name: string,
  actors: Actor[],
  rest: Omit<Extract<Drawing, { movie: unknown }>, 'path' | 'movie'>,
): Drawing => ({
  path: `server/art/gifts/${name}.mp4`,
  movie: stage({ width: WIDTH, height: HEIGHT, fps: 25, seconds: SECONDS }, actors),
  ...rest,
  pictures: { ...lights, ...rest.pictures },
})
