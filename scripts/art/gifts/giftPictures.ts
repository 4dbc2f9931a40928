/*
 * Describes two four-second movies as plain data: a cake that drops in, lights up and throws
 * confetti, and paper shot from both lower corners and from a popper. Actors and sprays name their
 * pictures by string, so a name used there has to be a key in the `pictures` of the same drawing.
 * Each pose is worked out from the time alone, with no state kept between frames. The emoji are
 * awaited at module level, so importing this waits until they are ready.
 */
import { emoji, hero, paper, shockwave, spark, star } from '../glow'
import { type Actor, bounce, gather, overshoot, soften, span, spray, stage, twinkles } from '../motion'
import type { Drawing, Picture } from '../style'

/** The small effects: an animated picture beside the words, and a GIF, which knows no half-transparent points. */
const CAKE = 320

const cake: Actor = {
  picture: 'cake',
  size: 256,
  move: (time) => {
    // The squash on landing: 0.14 at 0.42 seconds, 0 before 0.32 and after 0.52. At its peak the
    // cake is about 1.14 wide and 0.86 high, and it sits 8.4 units lower to make up for part of
    // the height it loses.
    const flat = Math.max(0, 1 - Math.abs(time - 0.42) / 0.1) * 0.14
    return {
      x: CAKE / 2,
      y: -150 + 334 * bounce(span(time, 0, 1.1)) + flat * 60,
      scaleX: 1 + flat + 0.02 * Math.sin(time * 7),
      scaleY: 1 - flat + 0.02 * Math.cos(time * 7),
    }
  },
}

const flame = (x: number, i: number): Actor => ({
  picture: 'flame',
  size: 86,
  light: true,
  // `map` passes the index as `i`, which sets neighbouring flames 2 radians apart so that they
  // don't flicker in step. They fade in from 1 second, when the cake's fall, over at 1.1, is
  // nearly done.
  move: (time) => ({
    x: CAKE / 2 + x,
    y: 78,
    scale: 0.85 + 0.2 * Math.sin(time * 19 + i * 2),
    alpha: 0.9 * soften(span(time, 1, 1.3)),
  }),
})

const cakeParty: Actor[] = [
  {
    picture: 'wave',
    size: 320,
    light: true,
    // The fade starts from 1, so without the test the ring would be seen before the cake lands.
    move: (time) => ({
      x: 160,
      y: 200,
      scale: 0.2 + 0.8 * soften(span(time, 0.42, 1)),
      alpha: time < 0.42 ? 0 : 1 - span(time, 0.42, 1),
    }),
  },
  cake,
  ...[-60, 0, 60].map(flame),
  ...[0.45, 1.5, 2.5].flatMap((at, i) =>
    spray({
      pictures: ['heart', 'pink', 'star', 'blue', 'yellow'],
      count: 16,
      seed: i + 4,
      from: [160, 110, 60, 10],
      at: [at, at + 0.1],
      life: [0.9, 1.3],
      size: [12, 28],
      speed: [150, 330],
      towards: [-60, 60],
      gravity: 420,
      spin: 0.5,
      tumble: true,
    }),
  ),
  ...twinkles(
    'star',
    [
      [70, 110, 40],
      [250, 130, 46],
      [90, 230, 34],
      [236, 236, 38],
    ],
    [1, 3.9],
  ),
]

const colours = {
  pink: '#ff5aa8',
  blue: '#35c8ff',
  yellow: '#ffd23d',
  violet: '#9d66ff',
  green: '#3fe08f',
  red: '#ff4f5e',
}
/**
 * The colour names become picture names here, and the sprays take the same keys, so a new colour
 * joins the confetti by itself.
 */
const papers = Object.fromEntries(
  Object.entries(colours).map(([name, colour]): [string, Picture] => [name, paper(colour)]),
)

/** Both corners shoot, and so does the popper in the middle. */
const cannon = (x: number, y: number, towards: [number, number], at: number, count: number, seed: number): Actor[] =>
  spray({
    pictures: [...Object.keys(colours), 'shining'],
    count,
    seed,
    from: [x, y, 10, 10],
    at: [at, at + 0.25],
    life: [1.9, 2.6],
    size: [24, 48],
    speed: [900, 2300],
    towards,
    drag: 1.7,
    gravity: 380,
    spin: 0.9,
    tumble: true,
  })

const popper = (time: number) => {
  // The recoil: 1 at 0.75 seconds, when the cannon in the middle fires, and 0 from 0.14 seconds
  // away. It pushes the popper 26 units down and to the left, against the shot.
  const kick = Math.max(0, 1 - Math.abs(time - 0.75) / 0.14)
  return {
    x: 250 - 26 * kick,
    y: 560 + 26 * kick,
    turn: 8 * Math.sin(time * 5),
    scale: overshoot(span(time, 0, 0.5)) * (1 + 0.12 * kick) * (1 - gather(span(time, 3.2, 3.7))),
  }
}

/** What went up comes down. */
const falling = spray({
  pictures: Object.keys(colours),
  count: 60,
  seed: 9,
  from: [270, -40, 270, 20],
  at: [1, 2.3],
  life: [1.8, 2.2],
  size: [24, 46],
  speed: [300, 560],
  towards: [165, 195],
  gravity: 60,
  spin: 0.8,
  tumble: true,
})

const confetti: Actor[] = [
  ...falling,
  ...cannon(-10, 900, [12, 42], 0.25, 44, 1),
  ...cannon(550, 900, [-42, -12], 0.35, 44, 2),
  ...cannon(330, 480, [5, 75], 0.75, 36, 3),
  ...cannon(-10, 900, [14, 46], 1.35, 30, 4),
  ...cannon(550, 900, [-46, -14], 1.45, 30, 5),
  {
    picture: 'popper',
    size: 260,
    move: (time) => ({ ...popper(time), alpha: 1 }),
  },
]

export const drawings: Drawing[] = [
  {
    path: 'server/art/gifts/cake.webp',
    movie: stage({ width: CAKE, fps: 14, seconds: 4 }, cakeParty),
    quality: 45,
    pictures: {
      ...papers,
      cake: await hero('1f382', 320),
      flame: spark('#ffb52e', 80),
      wave: shockwave('#ff9ad5', 300),
      star: star('#ffd76a', 60),
      heart: await emoji('1f496', 48),
    },
  },
  {
    path: 'server/art/gifts/confetti.gif',
    movie: stage({ width: 540, height: 960, fps: 12.5, seconds: 4 }, confetti),
    pixels: 270,
    quality: 64,
    pictures: { ...papers, shining: await emoji('2b50', 40), popper: await hero('1f389', 260) },
  },
]
