/*
 * Flies through streaking stars to a spinning galaxy, past planets and comets, and ends in black.
 * The sky and the galaxy are SVG text scattered by numbered calls of chance, and three discs of
 * stars turn at different speeds over one another. All three take their scale from one function,
 * so they open and collapse as one. The night comes last and hides whatever is still moving.
 */
import { emoji, glow } from '../glow'
import { type Actor, between, chance, gather, glide, overshoot, shown, span, twinkles } from '../motion'
import { bell, chime, chord, mix, whoosh } from '../sound'
import { type Drawing, type Picture, svg } from '../style'
import { flash, giftFilm, HEIGHT, MIDDLE, shine, WIDTH } from './giftStage'

/** A flight to a galaxy of one's own. It fills the screen, so its film has no mask. */
const Y = 440
/**
 * Starts the collapse and the extra spin of the discs. The second rush, the flashes and the sound
 * have their own numbers around it and don't follow.
 */
const LEAVES = 3.35

/**
 * The id must be unique within the SVG that holds it, because the circle finds its gradient by it;
 * with a repeated id two clouds would share one colour.
 */
const nebula = (x: number, y: number, radius: number, colour: string, id: string) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="0.6"/><stop offset="0.5" stop-color="${colour}" stop-opacity="0.2"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
  <circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`

/**
 * Each property of the 320 stars reads its own range of chance, such as 0 to 319 for x and 500 to
 * 819 for y, so they aren't linked. The fourth power keeps most stars tiny: 0.5 gives a radius of
 * about 0.49, while the largest come near 1.9.
 */
const sky: Picture = {
  width: WIDTH,
  height: HEIGHT,
  svg: svg(
    WIDTH,
    `<defs><linearGradient id="deep" x1="0" y1="0" x2="0.6" y2="1"><stop offset="0" stop-color="#070b2c"/><stop offset="0.5" stop-color="#160a3a"/><stop offset="1" stop-color="#04101f"/></linearGradient></defs>
    <rect width="${WIDTH}" height="${HEIGHT}" fill="url(#deep)"/>
    ${nebula(90, 170, 330, '#1f6bff', 'a')}${nebula(480, 330, 340, '#c026d3', 'b')}${nebula(110, 700, 360, '#7c2dff', 'c')}${nebula(460, 860, 300, '#0ea5c9', 'd')}${nebula(300, 480, 300, '#ff3f9c', 'e')}
    ${Array.from({ length: 320 }, (_, i) => `<circle cx="${(chance(i) * WIDTH).toFixed(1)}" cy="${(chance(i + 500) * HEIGHT).toFixed(1)}" r="${(0.4 + 1.5 * chance(i + 900) ** 4).toFixed(2)}" fill="#fff" opacity="${(0.3 + 0.7 * chance(i + 1300)).toFixed(2)}"/>`).join('')}`,
    HEIGHT,
  ),
}

/** Stars along two arms that wind outwards, from gold within to blue at the ends. */
function arms(count: number, scatter: number, size: number, seed: number, blur = 0): Picture {
  const dots = Array.from({ length: count }, (_, i) => {
    // How far out along the arm, from 0 to 1. The power of 0.75 moves dots outwards, 0.5 to about
    // 0.59, so the middle doesn't clog.
    const way = chance(i * 3 + seed) ** 0.75
    // An arm winds 7.4 radians, a little more than one turn, and odd dots are put half a turn
    // away, which makes the second arm. The scatter shrinks towards the ends, by half at the tip.
    const turn = way * 7.4 + (i % 2) * Math.PI + (chance(i * 5 + seed) - 0.5) * (0.5 + scatter * (1 - way * 0.5))
    const radius = 6 + way * 90 + (chance(i * 7 + seed) - 0.5) * 12 * scatter
    // The minimum keeps a way of exactly 1 in the list, where it would otherwise ask for a sixth
    // colour.
    const colour = ['#fff2c4', '#ffb9dc', '#c79bff', '#8ec9ff', '#7df0ff'][Math.min(4, Math.floor(way * 5))]
    const r = size * (0.3 + chance(i * 11 + seed) ** 3)
    return `<circle cx="${(100 + radius * Math.cos(turn)).toFixed(2)}" cy="${(100 + radius * Math.sin(turn)).toFixed(2)}" r="${r.toFixed(2)}" fill="${colour}" opacity="${(0.35 + 0.65 * chance(i + seed)).toFixed(2)}"/>`
  })
  const mist = `<filter id="mist"><feGaussianBlur stdDeviation="${blur}"/></filter><g filter="url(#mist)">${dots.join('')}</g>`
  // Without blur the filter is left out and the picture is 760 wide for its fine dots. A blurred
  // one has no detail to lose, so 400 is enough.
  return { width: blur ? 400 : 760, svg: svg(200, blur ? mist : dots.join('')) }
}

/**
 * May fall below zero: with arrival and departure both at 1, only the breathing is left, about
 * -0.05 at 3.75. The disc cuts that off, as a negative scale could bring it back mirrored.
 */
const size = (time: number) =>
  0.04 + 0.96 * overshoot(span(time, 0.25, 1.5)) + 0.06 * Math.sin(time * 1.4) - gather(span(time, LEAVES, 3.75))

/**
 * The turn is negative, so the discs run against the direction of positive turns, with up to 240
 * degrees more during the collapse. Paces of 20, 24 and 32 let the layers slide over one another.
 */
const disc = (picture: string, width: number, pace: number, strength: number): Actor => ({
  picture,
  size: width,
  light: true,
  move: (time) => ({
    x: MIDDLE,
    y: Y,
    turn: -pace * time - 240 * gather(span(time, LEAVES, 3.75)),
    scale: Math.max(0, size(time)),
    alpha: strength,
  }),
})

/** Stars that rush past on the way there, and once more when the galaxy goes. */
const rush: Actor[] = Array.from({ length: 130 }, (_, i) => {
  const turn = chance(i) * 360
  // The first 90 belong to the journey and the other 40 to the end. Some starts are negative, so
  // those stars are already on their way in the first frame.
  const start = i < 90 ? between(-0.3, 1, i + 200) : between(3.5, 3.65, i + 200)
  return {
    picture: 'streak',
    size: [between(50, 170, i + 400), 9],
    light: true,
    move: (time) => {
      const share = span(time, start, start + 0.75)
      // They begin 30 pixels from the centre and end 790 away. The same angle sets path and
      // rotation, so each streak points along its flight.
      const way = 30 + 760 * gather(share)
      const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
      return {
        x: MIDDLE + cos * way,
        y: Y + sin * way,
        turn,
        scale: 0.15 + share,
        alpha: share > 0 && share < 1 ? Math.min(1, share * 3) : 0,
      }
    },
  }
})

/**
 * The fourth argument is a duration, not an end: saturn goes from 0.9 to 3.8. A planet appears
 * over the first 12% of its way and has no fade at the end; the black takes care of that.
 */
const planet = (
  picture: string,
  width: number,
  from: number,
  lasts: number,
  [x0, y0, x1, y1]: [number, number, number, number],
): Actor => ({
  picture,
  size: width,
  move: (time) => {
    const share = span(time, from, from + lasts)
    return {
      x: x0 + (x1 - x0) * share,
      y: y0 + (y1 - y0) * share,
      turn: 24 * share - 12,
      scale: 0.3 + 0.9 * share,
      alpha: span(share, 0, 0.12),
    }
  },
})

/**
 * It falls 420 while it goes 950 to the left, a slope of about 24 degrees, which is why the streak
 * is turned by -24. Change the path and the turn together. The half sine makes it brightest midway
 * and unseen at both ends.
 */
const comet = (from: number, y: number): Actor => ({
  picture: 'streak',
  size: [420, 26],
  light: true,
  move: (time) => {
    const share = span(time, from, from + 0.6)
    return { x: 720 - 950 * share, y: y + 420 * share, turn: -24, alpha: Math.sin(Math.PI * share) }
  },
})

const actors: Actor[] = [
  {
    picture: 'sky',
    size: [WIDTH, HEIGHT],
    // The zoom begins at 1.02 and reaches 1.22 after four seconds, so it stays above 1 and the
    // edges of the sky never come into view.
    move: (time) => ({ x: MIDDLE, y: HEIGHT / 2, scale: 1.02 + 0.05 * time, alpha: shown(time, 0, 4, 0.3) }),
  },
  ...rush,
  shine('violetGlow', { y: Y, size: 1000, from: 0.5, until: 3.8 }, 0, 0.7),
  disc('haze', 660, 20, 0.8),
  disc('far', 640, 24, 0.9),
  disc('near', 620, 32, 1),
  shine('core', { y: Y, size: 300, from: 0.4, until: 3.7 }, 0, 1),
  shine('white', { y: Y, size: 150, from: 0.4, until: 3.7 }, 0, 0.9),
  flash('cyanWave', { y: Y, size: 900, from: 1.2, until: 2.1 }, 0.7),
  flash('magentaWave', { y: Y, size: 900, from: 1.5, until: 2.4 }, 0.6),
  planet('saturn', 190, 0.9, 2.9, [470, 130, 60, 300]),
  planet('earth', 110, 1.3, 2.6, [60, 900, 520, 720]),
  planet('moon', 64, 1.7, 2.2, [330, 1000, 160, 640]),
  comet(1.6, 60),
  comet(2.5, -40),
  ...twinkles(
    'cyanStar',
    Array.from({ length: 22 }, (_, i): [number, number, number] => [
      chance(i + 60) * WIDTH,
      chance(i + 90) * HEIGHT,
      between(26, 84, i + 120),
    ]),
    [0.8, 3.7],
    0.8,
  ),
  flash('white', { y: Y, size: 1300, from: 3.45, until: 3.98 }),
  flash('streak', { y: Y, size: 1200, from: 3.45, until: 3.95 }),
  // To black, so that the room comes back softly.
  {
    picture: 'night',
    size: [WIDTH, HEIGHT],
    move: (time) => ({ x: MIDDLE, y: HEIGHT / 2, scale: 1.05, alpha: glide(span(time, 3.6, 4)) }),
  },
]

/**
 * The whoosh at 1.6 goes with the first comet, and the one at 3.1 swells into the collapse.
 */
const sound = () =>
  mix(4, [
    whoosh(0, 1.6, 0.7, [250, 1500]),
    ...chord(1.1, [262, 392, 523, 659, 988], 2.9, 0.55),
    ...chime(1.5, [1319, 1568, 1976, 2637, 1976, 2349], 0.2, 0.17),
    bell(2.6, 2637, 1, 0.13),
    whoosh(1.6, 0.7, 0.25, [3000, 900]),
    whoosh(3.1, 0.85, 0.7, [350, 2600]),
  ])

export const drawings: Drawing[] = [
  giftFilm('galaxy', actors, {
    sound,
    pictures: {
      sky,
      night: { width: 20, height: 36, svg: svg(20, '<rect width="20" height="36" fill="#000"/>', 36) },
      near: arms(900, 0.5, 1.1, 1),
      far: arms(1500, 1.3, 0.7, 7),
      haze: arms(220, 0.9, 8, 13, 4),
      core: glow('#ffd9a0', 1, '#ff5aa8', 300),
      saturn: await emoji('1fa90', 240),
      earth: await emoji('1f30d', 140),
      moon: await emoji('1f315', 90),
    },
  }),
]
