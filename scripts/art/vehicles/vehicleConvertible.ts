/*
 * Puts together a film in which a modelled car drives in, turns, bounces to music and leaves. The
 * car's place and view are functions of time, and part turns points on the model into points of
 * the picture, so that lamps, trails and notes stay fixed to the moving body. The palms run by at
 * a pace taken from the distance driven. Actors, sound and pictures meet at the end in
 * vehicleFilm, where an actor finds its picture by name.
 */
import { flash, MIDDLE, motes, shine, WIDTH } from '../gifts/giftStage'
import { emoji, glow, hero } from '../glow'
import { type Actor, gather, glide, shown, soften, span, spray, twinkles } from '../motion'
import { acting } from '../sculpt/acting'
import { redConvertible } from '../sculpt/garage'
import { step } from '../sculpt/shapes'
import { chime, chord, mix, whoosh } from '../sound'
import type { Drawing } from '../style'
import { engine, horn } from './engineSound'
import { FPS, groundWave, headlight, trail, vehicleFilm } from './vehicleParts'
import { note, shore, sunset } from './vehiclePictures'

/** Cruises along palms into the evening sun, turns to the viewer with music, and drives on. */
const SECONDS = 3.8
const TURNS = 1.15
const LEAVES = 2.75
const GROUND = 590

const place = (time: number) => {
  const come = soften(span(time, 0, 1.3))
  const go = gather(span(time, LEAVES, 3.6))
  // The absolute sine makes a hop about every third of a second (pi / 9.4), and shown limits the
  // hopping to the stop between turning and leaving.
  const dance = shown(time, TURNS + 0.3, LEAVES, 0.2) * Math.abs(Math.sin((time - TURNS) * 9.4))
  // Moves in from 560 left of the middle and out to 760 right of it. On the way out it sinks by 60
  // and grows from 0.82 to 1.22, as if it came closer.
  return { x: MIDDLE - 560 * (1 - come) + 760 * go, y: GROUND - 5 * dance + 60 * go, scale: 0.82 + 0.4 * go }
}

const {
  actors: body,
  draw,
  part,
} = acting({
  name: 'car',
  model: () => redConvertible,
  size: [WIDTH, 360],
  fps: FPS,
  seconds: SECONDS,
  look: (time) => {
    // Reaches 1 at 1.7, then falls back to 0.45 by 3.15, so the car leaves half turned.
    const facing = glide(span(time, TURNS, TURNS + 0.55)) - 0.55 * glide(span(time, LEAVES - 0.2, LEAVES + 0.4))
    // Rounds to even degrees, so neighbouring frames often ask for the same view: 10 on arrival,
    // 48 when turned, and 28 on leaving (5 + 19 * 0.45 = 13.55, rounded to 14, doubled).
    return { turn: 2 * Math.round(5 + 19 * facing), tilt: 14, across: 5.6 }
  },
  move: (time) => ({ ...place(time), alpha: time < 3.62 ? 1 : 0 }),
})

/** How far it has driven, in widths of the picture. */
const way = (time: number) => 1.5 * soften(span(time, 0, 1.5)) + 0.16 * time + 1.7 * gather(span(time, LEAVES, 4))

/** Stand by the road and run past, the near ones faster. */
const palms: Actor[] = Array.from({ length: 5 }, (_, i) => {
  // Odd palms are the far ones: smaller, higher up, fainter and slower.
  const far = i % 2
  return {
    picture: 'palm',
    size: far ? 190 : 300,
    move: (time) => {
      // The remainder of a negative number is negative in JavaScript, so 9 is added first; way
      // stays below 4, which takes off less than 1.5. As run falls, the palm moves left, and it
      // jumps from one end to the other while 170 outside the picture, more than half its own
      // width.
      const run = (i / 5 + 0.1 - way(time) * (far ? 0.24 : 0.36) + 9) % 1
      return {
        x: -170 + run * (WIDTH + 340),
        y: GROUND - (far ? 72 : 118),
        turn: 3 * Math.sin(time * 3 + i),
        alpha: (far ? 0.75 : 1) * shown(time, 0.1, 3.55, 0.4),
      }
    },
  }
})

const sun: Actor = {
  picture: 'sun',
  size: 380,
  move: (time) => ({
    x: MIDDLE,
    y: GROUND - 180 + 90 * (1 - soften(span(time, 0.1, 1.2))),
    alpha: shown(time, 0.1, 3.6, 0.4),
  }),
}

/** What is played on board rises from the seats. */
const music = spray({
  pictures: ['note', 'heart', 'notes', 'heart'],
  count: 22,
  seed: 6,
  // Asked for at a time instead of fixed, because the car bounces while the notes rise.
  from: (time) => {
    const { x, y } = part(time, [-0.3, 1, 0])
    return [x, y, 50, 8]
  },
  at: [TURNS + 0.2, 2.35],
  life: [0.9, 1.3],
  size: [36, 66],
  speed: [170, 380],
  towards: [-38, 38],
  gravity: -40,
  spin: 0.05,
})

const sparkles = spray({
  pictures: ['gold', 'magenta', 'star', 'violet'],
  count: 80,
  seed: 14,
  from: [MIDDLE, GROUND + 30, 190, 10],
  at: [TURNS + 0.35, 2.5],
  life: [0.7, 1.3],
  size: [12, 38],
  speed: [260, 760],
  towards: [-24, 24],
  gravity: 520,
  light: true,
})

const headlights = ([-1, 1] as const).flatMap((side) =>
  headlight(
    (time) => part(time, [1.95, 0.53, side * 0.62]),
    (time, { near }) => {
      // Two winks of 0.2 seconds, at 1.75 and 2. The horns in the sound use the same two moments,
      // so change them together.
      const wink = Math.max(...[1.75, 2].map((start) => Math.sin(Math.PI * span(time, start, start + 0.2))))
      // Before the factor for nearness, the strength rests at 0.2 and peaks at 0.7 in a wink. It
      // is cut at 3.6, just before the body disappears at 3.62.
      return step(0.2, 1.5, near) * (0.2 + 0.5 * wink) * (time < 3.6 ? 1 : 0)
    },
  ),
)

/**
 * The lanes lie one above the other at 0.25, 0.47 and 0.69 of the model's units. Each gets 17
 * pieces: 0.43 seconds divided by the usual step of 0.026.
 */
const trails = (['goldTrail', 'magentaTrail', 'violetTrail'] as const).flatMap((picture, lane) =>
  trail(picture, (time) => part(time, [-2.1, 0.25 + 0.22 * lane, 0.5]), [LEAVES + 0.2, 3.38], 20, 0.4),
)

/**
 * The order counts: the shore follows the sun and the palms because it has to cover their lower
 * ends.
 */
const actors: Actor[] = [
  shine('dusk', { y: GROUND - 150, size: 1050, from: 0, until: 3.7 }, 0, 0.8),
  shine('goldRays', { y: GROUND - 205, size: 1150, from: TURNS + 0.2, until: 3.2 }, 14, 0.65),
  shine('magentaRays', { y: GROUND - 205, size: 1000, from: TURNS + 0.2, until: 3.2 }, -12, 0.65),
  sun,
  ...palms,
  {
    picture: 'shore',
    size: [760, 190],
    move: (time) => ({ x: MIDDLE, y: GROUND + 62, alpha: shown(time, 0.1, 3.6, 0.4) }),
  },
  groundWave('goldWave', 1100, TURNS + 0.4, GROUND + 40),
  groundWave('magentaWave', 980, TURNS + 0.55, GROUND + 40),
  ...trails,
  ...body,
  ...headlights,
  ...sparkles,
  ...music,
  ...motes(['gold', 'magenta'], 26, 0.3, 3.6),
  ...twinkles(
    'star',
    [
      [MIDDLE + 106, GROUND - 38, 100],
      [MIDDLE - 106, GROUND - 42, 90],
    ],
    [1.6, 2.8],
  ),
  flash('streak', { x: WIDTH - 10, y: GROUND + 30, size: 900, from: 3.35, until: 3.75 }),
]

/**
 * The engine's pitch goes from 200 to 310, sinks to 130 by the time the car turns, and climbs by
 * 330 from shortly before it leaves.
 */
const sound = () =>
  mix(SECONDS, [
    engine(
      0,
      SECONDS,
      0.42,
      (time) =>
        200 + 110 * span(time, 0, 0.7) - 180 * span(time, 0.8, TURNS) + 330 * gather(span(time, LEAVES - 0.2, 3.5)),
      (time) => Math.max(0.14, shown(time, -0.4, 1.1, 0.4, 0.5) * 0.7, span(time, LEAVES - 0.15, LEAVES + 0.1) * 0.85),
    ),
    horn(1.75, 0.13),
    horn(2, 0.2),
    ...chord(TURNS + 0.3, [294, 370, 440, 587], 1.6, 0.5),
    ...chime(1.6, [1175, 1480, 1760, 2349, 2960], 0.12, 0.16),
    whoosh(LEAVES, 0.95, 0.6, [400, 2200]),
  ])

export const drawings: Drawing[] = [
  vehicleFilm('convertible', {
    seconds: SECONDS,
    actors,
    sound,
    // Holds what is special to this film. Shared lights and trail colours are added by vehicleFilm
    // before these, so a name repeated here would replace the shared one.
    pictures: async () => ({
      ...(await draw()),
      sun: sunset,
      palm: await hero('1f334', 300, [0.62, 0.5, 0.95]),
      shore,
      note: note('gold'),
      notes: note('cyan'),
      heart: await emoji('1f496', 72),
      dusk: glow('#ff6a8a', 0.7, '#8a3dff', 300),
    }),
  }),
]
