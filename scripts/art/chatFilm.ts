/*
 * Composes an upright film of a singer on a stage, together with its song. Singer, flash, paper,
 * thuds and chime take their times from `BEAT` and `DROP`, so picture and sound change together at
 * second 4. Melody and chords have their times written out and must be adapted by hand if the
 * length or the beat changes. Actors refer to their pictures by the keys of `pictures` at the end.
 */
import { headphones, person } from './faces'
import { flash, HEIGHT, lights, MIDDLE, WIDTH } from './gifts/giftStage'
import { emoji, paper } from './glow'
import { type Actor, spray, stage, twinkles } from './motion'
import { bell, chime, chord, mix, thud } from './sound'
import { type Drawing, type Picture, svg } from './style'

/** What somebody films with their phone: a friend who sings on a stage, for eight seconds. */
const SECONDS = 8
/**
 * In seconds, so the film has sixteen beats.
 */
const BEAT = 0.5
/** The song grows up to here. */
const DROP = 4

const tall = (content: string): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  svg: svg(WIDTH, content, HEIGHT),
})

/**
 * Three pairs of curtains: the left ones start at x -12, 28 and 68, the right ones at 512, 472 and
 * 432. Each pair is 60 units shorter than the one before, which opens the view towards the middle.
 * The sizes are written out and don't follow `WIDTH` and `HEIGHT`.
 */
const hall = tall(`
  <linearGradient id="wall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#12063a"/><stop offset="0.6" stop-color="#4b1a8c"/><stop offset="1" stop-color="#a32a8a"/></linearGradient>
  <linearGradient id="cloth" x1="0" x2="1"><stop offset="0" stop-color="#7a0f4a"/><stop offset="0.5" stop-color="#d2306f"/><stop offset="1" stop-color="#7a0f4a"/></linearGradient>
  <rect width="540" height="960" fill="url(#wall)"/>
  ${[0, 1, 2].flatMap((i) => [i * 40 - 12, 512 - i * 40].map((x) => `<path d="M${x} 0h42c6 300 2 600-4 ${820 - i * 60}h-34c-6-240-8-520-4-${820 - i * 60}Z" fill="url(#cloth)"/>`)).join('')}
  <ellipse cx="270" cy="930" rx="330" ry="90" fill="#1a0836"/><ellipse cx="270" cy="905" rx="290" ry="62" fill="#ff8ad0" opacity="0.3"/>`)

/**
 * The light starts in the middle of the picture and opens downwards, so a turn about that middle
 * swings the cone around its source.
 */
const beam = (colour: string): Picture => ({
  width: 500,
  svg: svg(
    200,
    `<radialGradient id="b" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"><stop offset="0" stop-color="#fff" stop-opacity="0.75"/><stop offset="0.3" stop-color="${colour}" stop-opacity="0.45"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
    <path d="M98 100h4l22 100H76Z" fill="url(#b)"/>`,
  ),
})

const look = { skin: '#f3c29c', shade: '#dd9f78', clothes: '#18d6e8', collar: '#dcfdff', brows: '#20161c' }
const hair = `<path d="M55 92c-4-40 14-62 45-62s49 22 45 62c-6-16-20-30-45-32-25 2-39 16-45 32Z" fill="#20161c"/>${headphones('#f4f8ff', '#ff5aa8', 30)}`
/**
 * The first ellipse has the same colour as `look.skin` and covers what the face has there, before
 * the open mouth goes on top. Change both together.
 */
const openMouth =
  '<ellipse cx="100" cy="125" rx="13" ry="10" fill="#f3c29c"/><ellipse cx="100" cy="126" rx="8" ry="9" fill="#7a2a35"/><ellipse cx="100" cy="131" rx="5" ry="3.500" fill="#ff7a8a"/>'
/**
 * The view of 200 × 300 has the same proportions as `SINGER`, so nothing is squeezed. The
 * rectangle carries the clothes down past the lower edge. Hair comes after the mouth and lies over
 * it.
 */
const singer = (mouth = ''): Picture => ({
  width: 560,
  height: 840,
  svg: svg(
    200,
    `<path d="M20 212h160v90H20Z" fill="${look.clothes}"/>${person(look, '<circle cx="100" cy="24" r="19" fill="#20161c"/>', mouth + hair)}`,
    300,
  ),
})
/** Her face is in the middle: chats show no more of a film. */
const SINGER: [number, number] = [600, 900]

const note = (colour: string): Picture => ({
  width: 90,
  svg: svg(
    200,
    `<g fill="${colour}"><ellipse cx="58" cy="158" rx="30" ry="22" transform="rotate(-18 58 158)"/><ellipse cx="152" cy="138" rx="30" ry="22" transform="rotate(-18 152 138)"/><path d="M74 158V48l106-24v112h-14V68L88 86v72Z"/></g>`,
  ),
})

/** Dances to the beat, more so after the drop. */
const dance = (time: number) => {
  // The step to 1.8 causes no jump, because sway and bob are both 0 at second 4. A `DROP` on
  // another whole second would do as well, one on a half second would not.
  const wild = time < DROP ? 1 : 1.8
  // 0 on each beat and 1 halfway between, so she is lowest when the thud sounds. At 0.25 seconds
  // she is at y 620, at 4.25 at y 604. The sway is slower: four beats there and back.
  const bob = Math.abs(Math.sin((Math.PI * time) / BEAT))
  return {
    x: MIDDLE + 16 * wild * Math.sin((Math.PI * time) / (BEAT * 2)),
    y: 640 - 20 * wild * bob,
    turn: 4 * wild * Math.sin((Math.PI * time) / (BEAT * 2)),
    scaleY: 1 + 0.02 * wild * bob,
  }
}
/**
 * The mouth is open for the first 0.275 seconds of each beat. `smile` and `sing` use this with
 * opposite opacity, so exactly one of them shows.
 */
const isSinging = (time: number) => (time / BEAT) % 1 < 0.55

const swaying = (picture: string, x: number, lean: number, pace: number): Actor => ({
  picture,
  size: 1700,
  light: true,
  // The source lies above the upper edge, out of sight. `lean` is both the angle at rest and the
  // offset of the swing, so the two beams don't move in step. With a lean of 20 the beam swings
  // between 3 and 37 degrees.
  move: (time) => ({ x, y: -40, turn: lean + 17 * Math.sin(time * pace + lean), alpha: 0.85 }),
})

const notes = spray({
  pictures: ['note', 'notes', 'heart'],
  count: 22,
  seed: 5,
  from: [MIDDLE, 560, 230, 40],
  at: [0.2, 7.4],
  life: [1.6, 2.4],
  size: [44, 78],
  speed: [190, 320],
  towards: [-34, 34],
  spin: 0.08,
})

/**
 * The last slip starts by 4.2 and lives 3.6 seconds at most, so all are gone by 7.8, before the
 * film ends.
 */
const slips = spray({
  pictures: ['gold paper', 'cyan paper', 'rose paper'],
  count: 44,
  seed: 9,
  from: [MIDDLE, 960, 230, 10],
  at: [DROP, DROP + 0.2],
  life: [2.4, 3.6],
  size: [16, 26],
  speed: [900, 1500],
  towards: [-24, 24],
  gravity: 760,
  spin: 0.5,
  tumble: true,
})

/**
 * From back to front: the hall fills the frame, the paper flies before everything.
 */
const actors: Actor[] = [
  { picture: 'hall', size: [WIDTH, HEIGHT], move: () => ({ x: MIDDLE, y: HEIGHT / 2 }) },
  swaying('cyan beam', 90, -20, 1.9),
  swaying('rose beam', 450, 20, 1.6),
  { picture: 'ball', size: 170, move: (time) => ({ x: MIDDLE, y: 110, turn: 7 * Math.sin(time * 1.4) }) },
  ...twinkles(
    'star',
    [
      [230, 90, 80],
      [306, 128, 70],
      [276, 66, 60],
    ],
    [0, SECONDS],
  ),
  flash('magentaWave', { y: 620, size: 1000, from: DROP, until: DROP + 0.7 }),
  ...notes,
  { picture: 'smile', size: SINGER, move: (time) => ({ ...dance(time), alpha: isSinging(time) ? 0 : 1 }) },
  { picture: 'sing', size: SINGER, move: (time) => ({ ...dance(time), alpha: isSinging(time) ? 1 : 0 }) },
  {
    picture: 'microphone',
    size: 190,
    move: (time) => {
      // Asks for the singer's own pose, so the microphone stays with her in every step, also after
      // the drop.
      const { x, y, turn } = dance(time)
      return { x: x + 120, y: y + 50, turn: turn - 12 }
    },
  },
  ...slips,
]

/**
 * Pitches in hertz. Eight notes, a quarter of a second apart, take two seconds, so four rounds
 * fill the film.
 */
const tune = [523, 659, 784, 659, 587, 698, 880, 698]
/**
 * Thuds 0 to 7 are soft; the eighth beat after the first falls on `DROP` and is the first loud
 * one.
 */
const song = () =>
  mix(SECONDS, [
    ...Array.from({ length: SECONDS / BEAT }, (_, i) => thud(i * BEAT, i * BEAT < DROP ? 0.4 : 0.75)),
    ...[0, 1, 2, 3].flatMap((bar) => tune.map((pitch, i) => bell(bar * 2 + i * 0.25, pitch, 0.5, 0.3))),
    ...[0, 2, 4, 6].flatMap((start) => chord(start, [262, 330, 392], 2, 0.22)),
    ...chime(DROP, [1047, 1319, 1568, 2093], 0.08, 0.25),
  ])

/**
 * The emoji are awaited right here, so whoever imports this module waits until they are ready.
 */
export const drawings: Drawing[] = [
  {
    path: 'server/art/films/song.mp4',
    movie: stage({ width: WIDTH, height: HEIGHT, fps: 25, seconds: SECONDS }, actors),
    pixels: 360,
    quality: 34,
    sound: song,
    pictures: {
      hall,
      'cyan beam': beam('#35dcff'),
      'rose beam': beam('#ff5aa8'),
      ball: await emoji('1faa9', 220),
      smile: singer(),
      sing: singer(openMouth),
      microphone: await emoji('1f3a4', 200),
      note: note('#ffd76a'),
      notes: note('#8df0ff'),
      heart: await emoji('1f49c', 90),
      'gold paper': paper('#ffc233'),
      'cyan paper': paper('#35dcff'),
      'rose paper': paper('#ff5aa8'),
      star: lights.star,
      magentaWave: lights.magentaWave,
    },
  },
]
