/*
 * Describes four short loops as actors whose place, size and opacity are worked out from the time
 * alone, in seconds since the loop began. No actor remembers an earlier frame, so frames can be
 * drawn in any order. Each actor names its picture, and the function beside the actors makes the
 * pictures under those same names. The list at the end hands the actors to the stage and pairs the
 * resulting movie with its pictures.
 */
import { emoji, glow, paper, rays, shockwave, spark, star } from './glow'
import { type Actor, glide, overshoot, soften, span, spray, stage, twinkles } from './motion'
import { type Drawing, type Picture, svg } from './style'

/** Emojis that move on somebody's seat, again and again. Seats show the middle, a circle of 160 units. */
const SIDE = 200
const MIDDLE = SIDE / 2

/**
 * The pictures are a function, so no emoji is asked for until the reaction is rendered. Its keys
 * must match the names the actors use.
 */
type Reaction = { seconds: number; actors: Actor[]; pictures: () => Promise<Record<string, Picture>> }

/**
 * The stops name no colour, and the default in SVG is black.
 */
const shadow: Picture = {
  width: 120,
  height: 40,
  svg: svg(
    120,
    '<radialGradient id="s"><stop offset="0" stop-opacity="0.6"/><stop offset="1" stop-opacity="0"/></radialGradient><ellipse cx="60" cy="20" rx="60" ry="20" fill="url(#s)"/>',
    40,
  ),
}

/** Flattened where it hits the ground, drawn out while it is fast. */
const ball: Reaction = {
  seconds: 0.8,
  pictures: async () => ({ ball: await emoji('26bd', 260), shadow, dust: spark('#ffffff', 32) }),
  actors: [
    {
      picture: 'shadow',
      size: [130, 40],
      move: (time) => {
        // A parabola: 0 at both ends of the loop, 1 at 0.4 seconds. The ball uses the same one,
        // and they must stay alike, or the shadow would shrink out of step with the jump.
        const up = 4 * (time / 0.8) * (1 - time / 0.8)
        return { x: MIDDLE, y: 168, scale: 1 - 0.5 * up, alpha: 1 - 0.6 * up }
      },
    },
    ...spray({
      pictures: ['dust'],
      count: 12,
      from: [MIDDLE, 164, 22, 2],
      at: [0, 0.05],
      life: [0.25, 0.45],
      size: [8, 18],
      speed: [90, 190],
      towards: [-84, 84],
      gravity: 260,
      light: true,
    }),
    {
      picture: 'ball',
      size: 94,
      move: (time) => {
        const share = time / 0.8
        const up = 4 * share * (1 - share)
        // 1 on the ground, gone once the ball is 0.22 of the way up. On the ground the ball stands
        // at 118 + 8 = 126 with a radius of 47 × 0.9 = 42.3, so it touches 168, the height of the
        // shadow.
        const press = 1 - span(up, 0, 0.22)
        return {
          x: MIDDLE,
          y: 118 - 50 * up + 8 * press,
          turn: 360 * share,
          // The turn turns the flattening with it, so there is little of both at once.
          scale: 1 - 0.1 * press,
        }
      },
    },
  ],
}

/**
 * Both arcs bulge to the right; the one on the left of the bell is mirrored by a negative scaleX.
 */
const arcs: Picture = {
  width: 120,
  svg: svg(
    100,
    '<g fill="none" stroke-linecap="round"><path d="M30 24A36 36 0 0 1 30 76" stroke="#ffe27a" stroke-width="9"/><path d="M54 8A58 58 0 0 1 54 92" stroke="#ffb52e" stroke-width="8"/></g>',
  ),
}

/**
 * Seconds of one loop. The swing fits five whole swings into it, so it ends at 0 degrees, where it
 * begins. Times beyond it must not reach the swing: a negative number to the power 0.7 is NaN.
 */
const RING = 1.4
/** Strikes hard, and comes to rest before it strikes again. */
const swing = (time: number) =>
  30 * Math.sin((2 * Math.PI * 5 * time) / RING) * Math.min(1, time / 0.08) * (1 - time / RING) ** 0.7

const bell: Reaction = {
  seconds: RING,
  pictures: async () => ({ bell: await emoji('1f514', 280), arcs, shine: glow('#ffc83d', 0.7, '#ff7a3d') }),
  actors: [
    {
      picture: 'shine',
      size: 200,
      light: true,
      move: (time) => ({ x: MIDDLE, y: MIDDLE, alpha: 0.5 * (1 - span(time, 0, RING)) }),
    },
    ...[1, -1].map(
      (side): Actor => ({
        picture: 'arcs',
        size: 54,
        move: (time) => {
          // Runs from 0 to 2.5, so a wave takes 0.56 seconds. Two are shown, and the half wave
          // after them is hidden, which leaves a rest before the next strike.
          const share = (time / RING) * 2.5
          const beat = share % 1
          return {
            x: MIDDLE + side * (58 + 14 * soften(beat)),
            y: 104,
            scaleX: side,
            scale: 0.7 + 0.3 * beat,
            alpha: share > 2 ? 0 : Math.min(1, beat / 0.15) * (1 - beat),
          }
        },
      }),
    ),
    {
      picture: 'bell',
      size: 128,
      move: (time) => {
        // It hangs from its ring, not from its middle.
        const turn = swing(time)
        // Turning about the ring at y = 46 has to move the middle as well, on an arm of 56 units.
        // At 30 degrees it lies at x = 100 - 28 = 72 and y = 46 + 48.5 = 94.5.
        const angle = (turn * Math.PI) / 180
        return { x: MIDDLE - 56 * Math.sin(angle), y: 46 + 56 * Math.cos(angle), turn }
      },
    },
  ],
}

const SPIN = 1.8

const superstar: Reaction = {
  seconds: SPIN,
  pictures: async () => ({
    star: await emoji('2b50', 280),
    rays: rays('#ffe27a', 14, 400, 4, '#ff7a3d'),
    twinkle: star('#fff0b0'),
  }),
  actors: [
    {
      picture: 'rays',
      size: 230,
      light: true,
      // Fourteen rays: after a seventh of a turn they lie as before, but for their lengths.
      move: (time) => ({ x: MIDDLE, y: MIDDLE, turn: (360 * time) / SPIN, alpha: 0.75 }),
    },
    {
      picture: 'star',
      size: 142,
      move: (time) => {
        const share = glide(span(time, 0, 1.2))
        // Up and down again within the same 1.2 seconds as the spin; the rest of the loop is a
        // pause for the star.
        const hop = Math.sin(Math.PI * span(time, 0, 1.2))
        return {
          x: MIDDLE,
          y: MIDDLE - 12 * hop,
          // About its own axis, twice. Never quite thin, or it would blink.
          scaleX: Math.max(0.08, Math.abs(Math.cos(2 * Math.PI * share))),
          scale: 1 + 0.1 * hop,
        }
      },
    },
    ...twinkles(
      'twinkle',
      [
        [46, 56, 56],
        [156, 74, 46],
        [140, 150, 52],
        [58, 146, 38],
      ],
      [0.2, SPIN],
      2 / SPIN,
    ),
  ],
}

/**
 * The burst, the return and the end of the loop, in seconds. The last scrap of paper starts at
 * 1.08 and lives 1.2 at most, so it is gone by 2.28, before the loop starts over.
 */
const [BANG, AGAIN, END] = [1.05, 1.75, 2.4]

const balloon: Reaction = {
  seconds: END,
  pictures: async () => ({
    balloon: await emoji('1f388', 300),
    flash: glow('#ffffff', 1, '#ff5a7a'),
    wave: shockwave('#ff8aa0', 300),
    red: paper('#ff3b50', 40),
    gold: paper('#ffc233', 40),
    cyan: paper('#35dcff', 40),
    violet: paper('#a45cff', 40),
  }),
  actors: [
    {
      picture: 'balloon',
      size: 132,
      move: (time) => {
        // Nothing is left of the balloon between burst and return. At AGAIN itself it is there
        // again, with its middle at y = 226, below the picture.
        if (time >= BANG && time < AGAIN) return { x: MIDDLE, y: MIDDLE, alpha: 0 }
        // Squared, so it swells slowly at first: half way to the burst it has a quarter of its
        // growth.
        const swell = span(time, 0, BANG) ** 2
        const shiver = 3.5 * swell * Math.sin(time * 70)
        const come = time >= AGAIN ? overshoot(span(time, AGAIN, END)) : 1
        return { x: MIDDLE + shiver, y: MIDDLE + 6 + 120 * (1 - come), scale: 1 + (time < BANG ? 0.3 * swell : 0) }
      },
    },
    {
      picture: 'flash',
      size: 260,
      light: true,
      // Without the test for BANG the flash would stand at full light before the burst, as its
      // fading hasn't begun by then.
      move: (time) => ({
        x: MIDDLE,
        y: 88,
        scale: 0.5 + 0.5 * soften(span(time, BANG, BANG + 0.2)),
        alpha: time < BANG ? 0 : 1 - span(time, BANG, BANG + 0.28),
      }),
    },
    {
      picture: 'wave',
      size: 210,
      light: true,
      move: (time) => ({
        x: MIDDLE,
        y: 88,
        scale: soften(span(time, BANG, BANG + 0.4)),
        alpha: time < BANG ? 0 : 1 - span(time, BANG + 0.1, BANG + 0.45),
      }),
    },
    ...spray({
      pictures: ['red', 'gold', 'red', 'cyan', 'violet'],
      count: 46,
      seed: 3,
      from: [MIDDLE, 84, 18, 20],
      at: [BANG, BANG + 0.03],
      life: [0.7, 1.2],
      size: [10, 19],
      speed: [160, 520],
      drag: 3.4,
      gravity: 190,
      spin: 1.2,
      tumble: true,
    }),
  ],
}

/**
 * The keys become the file names.
 */
export const drawings: Drawing[] = Object.entries({ ball, bell, star: superstar, balloon }).map(
  ([name, { seconds, actors, pictures }]) => ({
    path: `server/art/reactions/${name}.webp`,
    movie: stage({ width: SIDE, fps: 20, seconds }, actors),
    pixels: 220,
    quality: 60,
    loops: true,
    pictures,
  }),
)
