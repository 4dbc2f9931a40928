/*
 * Composes short bursts of light, sparks and falling things, one for each entry of a table and one
 * more for an arrival. The pictures are drawn once while the module loads, some of them awaited,
 * so an importer waits for them too. Actors refer to pictures by name and work out place, size and
 * strength from the time, in seconds. Small builders turn a few numbers into one actor or several,
 * a burst joins them in a single list, and `film` hands that list to `stage`, with the whole set
 * of pictures beside it.
 */
import { blossom, emoji, glow, rays, shockwave, spark, star, streak } from './glow'
import { type Actor, type Spray, soften, span, spray, stage } from './motion'
import { at, type Drawing } from './style'

/** What bursts in the middle of the room when gifts fly to several people. On 400 × 400 units. */
const SIDE = 400
const MIDDLE = SIDE / 2

/**
 * The keys are the names by which actors ask for a picture. The emoji are given by their Unicode
 * code point in hex.
 */
const pictures = {
  white: glow('#ffffff', 1, '#8fd8ff'),
  cyanGlow: glow('#19c8ff', 0.9, '#2f5bff'),
  magentaGlow: glow('#ff3f9c', 0.9, '#8a2bff'),
  violetGlow: glow('#a45cff', 0.9, '#3d3bff'),
  goldGlow: glow('#ffb52e', 0.95, '#ff2f7d'),
  cyan: spark('#22d6ff'),
  magenta: spark('#ff4fa6'),
  violet: spark('#9d66ff'),
  gold: spark('#ffb52e'),
  star: star('#ffd76a'),
  cyanStar: star('#50e0ff'),
  cyanRays: rays('#50e0ff', 18, 400, 1, '#4f6bff'),
  magentaRays: rays('#ff6ab4', 22, 400, 2, '#9a4dff'),
  goldRays: rays('#ffd25e', 26, 400, 3, '#ff4f6a'),
  cyanWave: shockwave('#35dcff', 400),
  magentaWave: shockwave('#ff5aa8', 400),
  goldWave: shockwave('#ffa03a', 400),
  streak: streak('#ffe2a0', 400),
  goldBlossom: blossom('#ffdf8a', '#ff8a2e', 200),
  cyanBlossom: blossom('#8af0ff', '#3f8bff', 200, 2),
  magentaBlossom: blossom('#ffa6d2', '#d63fff', 200, 3),
  coin: await emoji('1fa99', 64),
  gem: await emoji('1f48e', 64),
  heart: await emoji('1f496', 64),
  shining: await emoji('1f31f', 64),
}
/**
 * Taken from the keys above, so a misspelt or removed picture fails to compile in the bursts
 * instead of leaving a gap in the film.
 */
type Name = keyof typeof pictures

/** Swells quickly and is gone by `until`. */
const flash = (picture: Name, size: number, until: number, from = 0, strength = 1): Actor => ({
  picture,
  size,
  light: true,
  move: (time) => {
    const share = span(time, from, until)
    // Share 0 gives full strength, so a flash with a later `from` must be hidden until then. The
    // power keeps it bright at first: a quarter of the way through, alpha is still 1 - 0.125 =
    // 0.875 of the strength.
    const alpha = time < from ? 0 : strength * (1 - share ** 1.5)
    return { x: MIDDLE, y: MIDDLE, scale: 0.25 + 0.75 * soften(share), alpha }
  },
})

/**
 * Rays that turn about the middle while they grow and fade. The sign of `turn` sets the direction:
 * two wheels in one burst get opposite signs, so that they cross.
 */
const wheel = (picture: Name, size: number, until: number, turn: number): Actor => ({
  picture,
  size,
  light: true,
  move: (time) => {
    const share = span(time, 0.04, until)
    // Alpha is 0 at share 0, so this needs no check for the time before the start, as a flash
    // does. It fades in over the first eighth of its life, stops growing at 1 / 1.8, about 0.56,
    // and after that only turns and fades.
    return {
      x: MIDDLE,
      y: MIDDLE,
      turn: turn * soften(share),
      scale: 0.3 + 0.7 * soften(Math.min(1, share * 1.8)),
      alpha: Math.min(1, share * 8) * (1 - share ** 2),
    }
  },
})

/**
 * The seed comes from the numbers themselves, so it stays the same from run to run until `count`
 * or `reach` changes. `more` is spread last and replaces the values above it, which is how
 * `riches` turns light into solid, tumbling things.
 */
const scatter = (names: Name[], count: number, reach: number, until: number, more: Partial<Spray> = {}) =>
  spray({
    pictures: names,
    count,
    seed: count + reach,
    from: [MIDDLE, MIDDLE, 8, 8],
    at: [0, 0.06],
    life: [until * 0.6, until * 0.92],
    size: [14, 34],
    speed: [reach * 1.6, reach * 5],
    drag: 4.2,
    gravity: 60,
    light: true,
    ...more,
  })

/** Fireworks all around, one after another. */
const fireworks = (names: Name[], count: number, radius: number, size: number, from: number): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    // Steps two places round the ring each time, so that neighbours don't go off in a row: with 5
    // the angles are 20, 164, 308 and so on. This needs an odd count. With 4 the step would be 180
    // degrees and only two places would be used, twice each.
    const [x, y] = at(MIDDLE, MIDDLE, radius, (i * 2 * 360) / count + 20)
    // The last one must end within the film: 7 of them from 0.12 start at 0.39 at the latest and
    // are gone at 0.99, just inside one second.
    const start = from + i * 0.045
    return {
      picture: names[i % names.length] ?? '',
      size,
      light: true,
      move: (time) => {
        const share = span(time, start, start + 0.6)
        // Sinks by 8 units as it fades. Share 0 would show it at full strength, so it is hidden
        // until its own start.
        return { x, y: y + 8 * share, scale: 0.1 + 0.9 * soften(share), alpha: time < start ? 0 : 1 - share ** 2 }
      },
    }
  })

/** Coins and gems: they cover, tumble and fall. */
const riches = (names: Name[], count: number, reach: number, until: number) =>
  scatter(names, count, reach, until, {
    light: false,
    size: [26, 44],
    tumble: true,
    spin: 0.6,
    gravity: 260,
    drag: 3.6,
  })

/** Each is richer than the last: by light, by what flies, by what it is made of. */
const explosions: Record<string, { seconds: number; actors: Actor[] }> = {
  1: {
    seconds: 0.8,
    actors: [
      flash('cyanGlow', 260, 0.6),
      flash('cyanWave', 250, 0.6),
      flash('white', 130, 0.3),
      ...scatter(['cyan', 'magenta'], 22, 100, 0.76),
    ],
  },
  7: {
    seconds: 0.8,
    actors: [
      flash('magentaGlow', 320, 0.65),
      wheel('magentaRays', 300, 0.72, 24),
      flash('magentaWave', 300, 0.6),
      flash('white', 170, 0.3),
      ...scatter(['magenta', 'cyan', 'star'], 36, 130, 0.78),
    ],
  },
  17: {
    seconds: 1,
    actors: [
      flash('violetGlow', 380, 0.85),
      wheel('cyanRays', 350, 0.85, 30),
      flash('cyanWave', 340, 0.6),
      flash('magentaWave', 300, 0.8, 0.14),
      flash('white', 200, 0.32),
      ...scatter(['cyan', 'violet', 'magenta', 'cyanStar'], 48, 150, 0.95),
      ...riches(['shining'], 7, 110, 0.95),
    ],
  },
  77: {
    seconds: 1,
    actors: [
      flash('magentaGlow', 400, 0.9),
      wheel('magentaRays', 390, 0.9, 34),
      wheel('cyanRays', 300, 0.8, -30),
      flash('cyanWave', 380, 0.62),
      flash('magentaWave', 340, 0.84, 0.14),
      flash('white', 230, 0.35),
      ...scatter(['magenta', 'cyan', 'star', 'violet'], 62, 165, 0.96),
      ...fireworks(['magentaBlossom', 'cyanBlossom'], 3, 128, 130, 0.2),
      ...riches(['heart', 'shining', 'gem'], 15, 130, 0.96),
    ],
  },
  555: {
    seconds: 1,
    actors: [
      flash('goldGlow', 400, 0.95),
      wheel('goldRays', 400, 0.95, 36),
      wheel('magentaRays', 330, 0.85, -32),
      flash('goldWave', 390, 0.6),
      flash('magentaWave', 380, 0.8, 0.14),
      flash('white', 260, 0.38),
      flash('streak', 400, 0.6),
      ...scatter(['gold', 'magenta', 'star', 'gold'], 60, 175, 0.97),
      ...fireworks(['goldBlossom', 'magentaBlossom'], 5, 134, 130, 0.16),
      ...riches(['coin', 'gem', 'coin', 'heart'], 24, 145, 0.97),
    ],
  },
  777: {
    seconds: 1,
    actors: [
      flash('goldGlow', 400, 1),
      flash('magentaGlow', 400, 0.96, 0.12),
      wheel('goldRays', 420, 0.98, 44),
      wheel('cyanRays', 380, 0.9, -40),
      flash('goldWave', 400, 0.55),
      flash('cyanWave', 400, 0.74, 0.12),
      flash('white', 300, 0.42),
      flash('streak', 400, 0.8),
      ...scatter(['gold', 'cyan', 'star', 'magenta', 'star'], 60, 185, 0.98),
      ...fireworks(['goldBlossom', 'cyanBlossom', 'magentaBlossom'], 7, 136, 140, 0.12),
      ...riches(['coin', 'gem', 'coin', 'coin', 'heart'], 32, 155, 0.98),
    ],
  },
}

/** Where a flying gift reaches its row in the list. */
const arrival = [
  flash('cyanGlow', 330, 0.5),
  wheel('cyanRays', 340, 0.58, 40),
  flash('white', 190, 0.4),
  flash('magentaWave', 330, 0.55),
  flash('streak', 390, 0.5),
  ...scatter(['cyan', 'magenta', 'star'], 26, 150, 0.58),
]

/**
 * At 20 frames a second, a film of 0.8 seconds has 16 frames. An actor that lasts beyond `seconds`
 * would be cut off while still visible.
 */
const film = (name: string, seconds: number, actors: Actor[]): Drawing => ({
  path: `assets/room-fx/${name}.webp`,
  movie: stage({ width: SIDE, fps: 20, seconds }, actors),
  // Light hides how coarse it is, and each of these is part of the app.
  pixels: 340,
  pictures,
  quality: 24,
})

/**
 * The keys of the table become part of the file names, as in `explode_777`, so changing a key
 * changes the path of its film.
 */
export const drawings: Drawing[] = [
  ...Object.entries(explosions).map(([number, { seconds, actors }]) => film(`explode_${number}`, seconds, actors)),
  film('combo_arrive', 0.6, arrival),
]
