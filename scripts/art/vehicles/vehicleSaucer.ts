/*
 * Stages a saucer that flies in, opens a beam, lets a passenger down and leaves. The ship's pose
 * is a function of time, and aboard carries points of the ship through that pose, so that the
 * lamps on its rim move, tilt and vanish with it. Beam, rings, dust and rays are timed from the
 * same few moments as the passenger, who gets them as a script. All actors go into one stage, and
 * their pictures are drawn when asked for.
 */
import { HEIGHT, MIDDLE, WIDTH } from '../gifts/giftStage'
import { emoji, glow, rays, shockwave, spark, star } from '../glow'
import { type Actor, gather, overshoot, shown, soften, span, spray, stage } from '../motion'
import { drawCrew, shipView } from '../sculpt/garage'
import { saucer } from '../sculpt/saucer'
import { spot } from '../sculpt/view'
import type { Drawing } from '../style'
import { passenger } from './vehiclePassenger'
import { beam as beamLight, hoop } from './vehiclePictures'

/** A saucer sets its passenger down in a beam, who waves, and follows it as a star. */
const SECONDS = 3.8
/**
 * The story needs BEAM, LANDS, DEPARTS and FOLLOWS in rising order. The ship is gone at 3.15, a
 * plain number in its code, so FOLLOWS has to stay after that for the passenger to leave last.
 */
const BEAM = 0.85
const LANDS = 1.75
const DEPARTS = 2.45
const FOLLOWS = 3.2
const FLOOR = 770
const HOVERS = 235

function ship(time: number) {
  const come = overshoot(span(time, 0, 0.75))
  const go = gather(span(time, DEPARTS, 3.15))
  // Dips between 2.2 and 2.75. The flight starts at 2.45, near the deepest point, so the dip reads
  // as taking a run-up.
  const duck = Math.sin(Math.PI * span(time, DEPARTS - 0.25, DEPARTS + 0.3))
  // Comes from the upper right and leaves to the upper right, shrinking to a quarter of its
  // hovering size, 0.88 to 0.22. It is hidden at 3.15, the moment the flight ends.
  return {
    x: MIDDLE + 360 * (1 - come) - 26 * duck + 420 * go,
    y: HOVERS - 330 * (1 - come) + 7 * Math.sin(time * 5) + 22 * duck - 420 * go,
    turn: 26 * (1 - come) + 3 * Math.sin(time * 3.4) - 9 * duck - 16 * go,
    scale: 0.88 * (0.2 + 0.8 * come) * (1 - 0.75 * go),
    alpha: time < 3.15 ? 1 : 0,
  }
}

/** Where a point of the ship is, given in its own pixels from its middle. */
function aboard(time: number, right: number, down: number) {
  // Scales and turns the offset before adding the ship's middle, with y growing downwards: at a
  // turn of 90 degrees, a point 10 to the right ends up 10 times the scale below. Scale, turn and
  // alpha are handed on so that a lamp changes with the ship.
  const { x, y, turn, scale, alpha } = ship(time)
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
  return { x: x + scale * (cos * right - sin * down), y: y + scale * (sin * right + cos * down), scale, turn, alpha }
}

const SHIP = shipView.width
const LAMPS = 16
const lamps = Array.from(
  { length: LAMPS },
  (_, i): Actor => ({
    picture: ['cyan', 'gold', 'magenta', 'gold'][i % 4] ?? '',
    size: 52,
    move: (time) => {
      // Spreads the 16 lamps evenly round the rim and lets them circle once in about 2.9 seconds
      // (2 pi / 2.2).
      const turn = (i / LAMPS) * 2 * Math.PI + time * 2.2
      const { x, y, near } = spot(saucer, shipView, [1.3 * Math.cos(turn), 0.06, 1.3 * Math.sin(turn)])
      // Across and down are both multiplied by the width, because spot measures both as shares of
      // it.
      const place = aboard(time, x * SHIP, y * SHIP)
      // Fades a lamp out as it passes to the far side, where the hull would hide it. The sine
      // makes it blink between half and full light, shifted from lamp to lamp.
      return { ...place, alpha: place.alpha * span(near, -0.25, 0.15) * (0.75 + 0.25 * Math.sin(time * 18 + i * 2)) }
    },
  }),
)

/** The beam's strength. */
const beam = (time: number) => shown(time, BEAM, DEPARTS + 0.05, 0.25, 0.2)

const beams: Actor[] = [
  {
    picture: 'beam',
    size: [400, 560],
    move: (time) => {
      // Lets the beam grow downwards from the ship. The middle moves down by 270 while half the
      // height grows by 280, so the upper end stays almost still, between 260 and 250.
      const open = soften(span(time, BEAM, BEAM + 0.3))
      const flicker = 0.92 + 0.08 * Math.sin(time * 40)
      return {
        x: MIDDLE,
        y: HOVERS + 25 + 270 * open,
        scaleY: open,
        scaleX: 0.5 + 0.5 * open,
        alpha: beam(time) * flicker,
      }
    },
  },
  ...Array.from(
    { length: 5 },
    (_, i): Actor => ({
      picture: 'hoop',
      size: [330, 84],
      move: (time) => {
        // Each hoop sinks in about 0.77 seconds and starts again, a fifth of the way apart from
        // the next. The sine in the alpha is 0 at both ends, which hides the jump back to the top.
        const down = (time * 1.3 + i / 5) % 1
        const alpha = 0.9 * Math.sin(Math.PI * down) * beam(time) * span(time, BEAM + 0.2, BEAM + 0.5)
        return { x: MIDDLE, y: HOVERS + 60 + (FLOOR - HOVERS - 60) * down, scale: 0.42 + 0.66 * down, alpha }
      },
    }),
  ),
]

const ring = (picture: string, from: number, size: number): Actor => ({
  picture,
  size: [size, size * 0.3],
  move: (time) => {
    const share = span(time, from, from + 0.7)
    // Without the test for a share above 0, the ring would lie on the floor at full strength
    // before its start. Its picture is flattened to 0.3 of its width to look like a circle on the
    // ground.
    return { x: MIDDLE, y: FLOOR, scale: 0.2 + 0.8 * soften(share), alpha: share > 0 ? 1 - share : 0 }
  },
})

const glory: Actor = {
  picture: 'rays',
  size: 820,
  move: (time) => ({
    x: MIDDLE,
    y: FLOOR - 160,
    turn: time * 24,
    scale: 0.4 + 0.6 * soften(span(time, LANDS, LANDS + 0.5)),
    alpha: 0.4 * shown(time, LANDS, FOLLOWS + 0.3, 0.25),
  }),
}

const treasures = spray({
  pictures: ['planet', 'gold', 'yellowStar', 'cyan', 'comet', 'magenta'],
  count: 36,
  seed: 12,
  from: [MIDDLE, FLOOR - 60, 60, 10],
  at: [LANDS, LANDS + 0.12],
  life: [1, 1.5],
  size: [30, 62],
  speed: [420, 900],
  towards: [-52, 52],
  gravity: 950,
  spin: 0.4,
})

/**
 * Opens 0.02 seconds before the landing, so that some dust is already in the air at the touch.
 */
const dust = spray({
  pictures: ['dust', 'pinkDust'],
  count: 14,
  seed: 4,
  from: [MIDDLE, FLOOR, 30, 6],
  at: [LANDS - 0.02, LANDS + 0.1],
  life: [0.6, 1],
  size: [60, 110],
  speed: [120, 330],
  towards: [-96, 96],
  drag: 3,
  grow: 0.9,
  alpha: 0.6,
})

/** Flashes up and is gone. */
const glint = (x: number, y: number, size: number, from: number): Actor => ({
  picture: 'star',
  size,
  move: (time) => {
    // Rises and falls within 0.4 seconds and steers size, light and turn at once, so the star is
    // at its largest when it is brightest.
    const light = Math.sin(Math.PI * span(time, from, from + 0.4))
    return { x, y, turn: 25 * (light - 1), scale: light, alpha: light }
  },
})

/**
 * The passenger is listed before the ship, and the lamps after it, so that the ship covers the one
 * at boarding and carries the others on its hull.
 */
const actors: Actor[] = [
  {
    picture: 'halo',
    size: 900,
    move: (time) => ({ x: MIDDLE, y: HOVERS + 90, alpha: 0.75 * shown(time, 0.2, 3.2, 0.6) }),
  },
  {
    picture: 'sun',
    size: 640,
    move: (time) => ({ x: MIDDLE, y: FLOOR - 170, alpha: 0.9 * shown(time, LANDS - 0.05, FOLLOWS + 0.3, 0.3) }),
  },
  glory,
  { picture: 'pool', size: [470, 130], move: (time) => ({ x: MIDDLE, y: FLOOR, alpha: beam(time) }) },
  ring('wave', LANDS, 620),
  ring('pinkWave', LANDS + 0.12, 520),
  ...beams,
  ...dust,
  ...treasures,
  ...passenger({ boards: BEAM + 0.2, lands: LANDS, follows: FOLLOWS, top: HOVERS + 90, floor: FLOOR }),
  { picture: 'ship', size: [SHIP, shipView.height], move: ship },
  ...lamps,
  glint(MIDDLE - 120, HOVERS - 20, 110, 0.72),
  glint(MIDDLE + 62, HOVERS - 92, 90, 1.1),
  glint(MIDDLE + 86, FLOOR - 290, 90, 2.1),
  glint(MIDDLE - 96, FLOOR - 190, 80, 2.6),
  glint(WIDTH - 95, 60, 190, 2.98),
  glint(MIDDLE, FLOOR - 460, 240, FOLLOWS + 0.15),
]

export const drawings: Drawing[] = [
  {
    path: 'server/art/cars/saucer.svga',
    movie: stage({ width: WIDTH, height: HEIGHT, fps: 25, seconds: SECONDS }, actors),
    // No shared lights are added here, so each name that an actor uses needs an entry. The ship,
    // the alien and the arm have none of their own and must come from drawCrew.
    pictures: async () => ({
      ...(await drawCrew()),
      beam: beamLight,
      hoop,
      halo: glow('#6a5cff', 0.75, '#3d3bff', 200),
      sun: glow('#ffd98a', 0.75, '#ff7ac8', 200),
      pool: glow('#7df3ff', 0.9, '#35a0ff', 160),
      rays: rays('#fff0b0', 22, 420, 4, '#a8d8ff'),
      wave: shockwave('#35dcff', 300),
      pinkWave: shockwave('#ff5aa8', 300),
      dust: glow('#d8ecff', 0.8, '#9ab8ff', 80),
      pinkDust: glow('#ffd0f0', 0.8, '#e08aff', 80),
      star: star('#8fe9ff', 150),
      cyan: spark('#22d6ff'),
      gold: spark('#ffb52e'),
      magenta: spark('#ff4fa6'),
      planet: await emoji('1fa90', 72),
      yellowStar: await emoji('2b50', 64),
      comet: await emoji('1f31f', 64),
    }),
  },
]
