/*
 * Supplies the building blocks for gifts saved as SVGA: backgrounds, waves, glints and crowds of
 * small things, all placed around MIDDLE and Y. Actors name their pictures by key, and light
 * supplies the keys that behind, wave and glints rely on, so a movie using these has to spread
 * light into its pictures. Crowds take their own pictures from the caller.
 */
import { emoji, glow, hero, rays, shockwave, star } from '../glow'
import { type Actor, between, glide, shown, soften, span, spray, stage } from '../motion'
import type { Drawing, Picture } from '../style'
import { HEIGHT, MIDDLE, SECONDS, WIDTH } from './giftStage'

/** What the SVGA gifts have in common. Every thing on their stage is a view of its own in the app, so there are few. */
export const Y = 430

/**
 * The name becomes the file name, so two movies of one name would share a path. Size, rate and
 * length are fixed here for all of them.
 */
export const movie = (name: string, actors: Actor[], pictures: Record<string, Picture>): Drawing => ({
  path: `server/art/gifts/${name}.svga`,
  movie: stage({ width: WIDTH, height: HEIGHT, fps: 25, seconds: SECONDS }, actors),
  pictures,
})

/** Small: soft light can be stretched. */
export const light = (colour: string, outer: string) => ({
  glow: glow(colour, 0.85, outer, 160),
  rays: rays(colour, 22, 380, 4, outer),
  wave: shockwave(colour, 260),
  star: star(colour, 80),
})

/**
 * Two layers of rays turn against each other at 22 and -15 degrees a second. With the default size
 * they are 945 and 765 wide, so the inner one doesn't hide the outer.
 */
export const behind = (from: number, until: number, size = 900): Actor[] => [
  {
    picture: 'glow',
    size,
    move: (time) => ({ x: MIDDLE, y: Y, alpha: shown(time, from, until, 0.4) * (0.85 + 0.15 * Math.sin(time * 6)) }),
  },
  ...[22, -15].map((pace, i) => ({
    picture: 'rays',
    size: size * (1.05 - i * 0.15),
    move: (time: number) => ({
      x: MIDDLE,
      y: Y,
      turn: pace * time,
      scale: 0.5 + 0.5 * soften(span(time, from, from + 0.6)),
      alpha: 0.8 * shown(time, from, until, 0.4),
    }),
  })),
]

export const wave = (from: number, size: number): Actor => ({
  picture: 'wave',
  size,
  move: (time) => {
    // Before the start 1 - share would be 1 and the wave would stand there in full, hence the test
    // in the alpha below.
    const share = span(time, from, from + 0.8)
    return { x: MIDDLE, y: Y, scale: 0.15 + 0.85 * soften(share), alpha: share > 0 ? 1 - share : 0 }
  },
})

export const glints = (spots: [x: number, y: number, size: number][], from: number, until: number): Actor[] =>
  spots.map(([x, y, size], i) => ({
    picture: 'star',
    size,
    move: (time) => {
      // The lower half of the sine is cut to 0, so a glint is dark about half of its 0.9 second
      // cycle. 2.1 radians is a third of a circle, so they light up in turn.
      const on = Math.max(0, Math.sin(time * 7 + i * 2.1)) * shown(time, from, until)
      return { x: MIDDLE + x, y: Y + y, turn: 50 * on, scale: 0.3 + 0.7 * on, alpha: on }
    },
  }))

/** Rise from below, swaying. */
export const rising = (pictures: string[], count: number, from: number, size: [number, number]): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    // A start at 2.3 plus 1.6 seconds of rising ends at 3.9, so the last one still finishes in
    // time. Keep from below 2.3, or the range turns round.
    const [x, start] = [between(30, WIDTH - 30, i + 5), between(from, 2.3, i + 40)]
    return {
      picture: pictures[i % pictures.length] ?? '',
      size: between(...size, i + 80),
      move: (time) => {
        // The climb goes from 40 below the edge to 5% of the height. Alpha holds at 1 until the
        // last quarter: at a share of 0.9 it is 0.4.
        const share = span(time, start, start + 1.6)
        return {
          x: x + 26 * Math.sin(time * 3 + i),
          y: HEIGHT + 40 - (HEIGHT * 0.95 + 40) * glide(share),
          turn: 16 * Math.sin(time * 3.4 + i),
          alpha: share > 0 ? Math.min(1, (1 - share) * 4) : 0,
        }
      },
    }
  })

/**
 * The seed is the count, so two bursts of equal count would scatter alike. The unicorn asks for 14
 * and 13 and gets two patterns.
 */
export const out = (
  pictures: string[],
  count: number,
  when: number,
  size: [number, number],
  speed: [number, number],
): Actor[] =>
  spray({
    pictures,
    count,
    seed: count,
    from: [MIDDLE, Y, 40, 30],
    at: [when, when + 0.1],
    life: [0.9, 1.5],
    size,
    speed,
    drag: 1.6,
    gravity: 240,
    spin: 0.25,
  })

/**
 * A factor for a scale, between 1 and 1.09. It rests for half of each cycle and is faded in from
 * 1.2 to 1.5.
 */
export const beat = (time: number) => 1 + 0.09 * Math.max(0, Math.sin(time * 9)) * span(time, 1.2, 1.5)

export const small = async (code: string, width = 72): Promise<Picture> => ({
  ...(await emoji(code, width)),
  fewColours: true,
})
/**
 * The undefined only holds the third place, so that hue arrives as the fourth argument.
 */
export const large = async (code: string, width = 340, hue = 0): Promise<Picture> => ({
  ...(await hero(code, width, undefined, hue)),
  fewColours: true,
})
