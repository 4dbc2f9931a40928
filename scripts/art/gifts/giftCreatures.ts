/*
 * Makes two gifts, a swarm of butterflies and a unicorn over a rainbow, from the shared parts plus
 * a few actors of their own. Motion depends on the time and on an actor's index or settings, with
 * no state kept between frames. The coloured butterflies are drawn before the list of drawings is
 * built, under the same names that the actors ask for.
 */
import { type Actor, between, chance, gather, glide, overshoot, shown, soften, span } from '../motion'
import { type Drawing, type Picture, svg } from '../style'
import { behind, glints, large, light, movie, out, rising, small, Y } from './giftParts'
import { MIDDLE } from './giftStage'

/** Colours of the swarm, in degrees from the emoji's own. */
const wings = { monarch: 0, azure: 190, rose: 300, violet: 250 }

/** Comes from below, circles the middle for two seconds and flies off. The small ones are far away. */
const butterfly = (i: number): Actor => {
  // Starts are 0.05 seconds apart, so the fifteenth sets off at 0.7. The offsets added to i give
  // size, pace and radius different draws; with the same offset they would rise and fall together.
  const [start, far, pace] = [i * 0.05, chance(i + 21), between(0.8, 1.3, i + 30)]
  return {
    picture: Object.keys(wings)[i % 4] ?? '',
    size: 80 + 130 * far,
    // The wings beat by squeezing the width between 1 and 0.28. The 0.28 keeps a butterfly from
    // vanishing edge-on in the middle of a beat.
    move: (time) => {
      // Later ones also leave later, but only by half their delay: the first at 2.9, the fifteenth
      // at 3.25. They share the end at 3.9, so the last ones hurry more.
      const [come, go] = [soften(span(time, start, start + 1.1)), gather(span(time, 2.9 + start / 2, 3.9))]
      // 1.26 radians is about a fifth of a circle, so every fifth butterfly starts at nearly the
      // same angle; their own pace and radius pull them apart.
      const turn = i * 1.26 + time * 1.7 * pace
      // While it flies off, the circle widens up to 3.2 times, so the way out is a spiral and not
      // just a lift.
      const radius = (60 + 160 * chance(i + 8)) * (1 + 2.2 * go)
      return {
        x: MIDDLE + radius * Math.cos(turn),
        y: Y + radius * 1.25 * Math.sin(turn) + 700 * (1 - come) - 500 * go,
        turn: 26 * Math.cos(turn + 1) + 8 * Math.sin(time * 5 + i),
        scaleX: 0.28 + 0.72 * Math.abs(Math.cos(time * (9 + 4 * chance(i)) + i)),
        alpha: come > 0 && go < 1 ? 1 : 0,
      }
    },
  }
}

/**
 * Seven full circles around a point near the lower edge of the view, which cuts them to arches.
 * Radii go from 95 to 59 in steps of 6 under a stroke of 6.2, so neighbours overlap slightly and
 * no gap shows. The mask stays white down to half the height and then darkens, which dissolves the
 * feet.
 */
const rainbow: Picture = {
  width: 540,
  height: 290,
  svg: svg(
    200,
    `<defs><linearGradient id="e" x1="0" y1="0" x2="0" y2="1"><stop offset="0.5" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient><mask id="m"><rect width="200" height="107" fill="url(#e)"/></mask></defs>
    <g mask="url(#m)" fill="none" stroke-width="6.200" opacity="0.92">${[
      '#ff4f7b',
      '#ff9a3d',
      '#ffe14f',
      '#4fe38a',
      '#3fc4ff',
      '#7d6bff',
      '#d66bff',
    ]
      .map((colour, i) => `<circle cx="100" cy="104" r="${95 - i * 6}" stroke="${colour}"/>`)
      .join('')}</g>`,
    107,
  ),
}

/** Comes with a swing, floats, and goes back into the light. */
const star3 = (
  picture: string,
  size: number,
  from: number,
  come: (share: number) => { x?: number; y?: number; turn?: number },
): Actor => ({
  picture,
  size,
  // The caller's come says only how far the picture is from its resting place, and whatever it
  // leaves out counts as 0. It gets the overshot share, so it must cope with values above 1: for
  // the unicorn, 1.1 would mean x = -42, a little past the middle.
  move: (time) => {
    // The plain share is kept beside the overshot one: it lets the floating grow from nothing and
    // hides the picture until its start.
    const share = span(time, from, from + 0.8)
    const leave = gather(span(time, 3.4, 3.9))
    const { x = 0, y = 0, turn = 0 } = come(overshoot(share))
    return {
      x: MIDDLE + x,
      y: Y + y + 9 * Math.sin(time * 2.6) * share,
      turn: turn + 3 * Math.sin(time * 2),
      scale: (0.4 + 0.6 * overshoot(share)) * (1 - leave),
      alpha: share > 0 ? 1 : 0,
    }
  },
})

/**
 * The four hues are drawn side by side. The const assertion keeps each pair a tuple of name and
 * picture, as Object.fromEntries needs further down.
 */
const swarm = await Promise.all(
  Object.entries(wings).map(async ([name, hue]) => [name, await large('1f98b', 150, hue)] as const),
)
export const drawings: Drawing[] = [
  movie(
    'butterflies',
    [
      {
        picture: 'glow',
        size: 950,
        move: (time) => ({ x: MIDDLE, y: Y + 60, alpha: 0.8 * shown(time, 0.1, 3.9, 0.6) }),
      },
      ...rising(['flower', 'star', 'blossom'], 14, 0.1, [26, 54]),
      ...Array.from({ length: 15 }, (_, i) => butterfly(i)),
      ...glints(
        [
          [-150, -160, 90],
          [140, -60, 70],
          [-90, 130, 80],
          [120, 210, 90],
          [10, -240, 70],
        ],
        0.4,
        3.7,
      ),
    ],
    {
      ...light('#8fd3ff', '#a44dff'),
      ...Object.fromEntries(swarm),
      flower: await small('1f338'),
      blossom: await small('1f33a'),
    },
  ),
  movie(
    'unicorn',
    [
      ...behind(0.2, 3.8),
      {
        picture: 'rainbow',
        size: [520, 279],
        // It fades by 3.7, ahead of the clouds at 3.9, so its feet are still covered while it
        // goes.
        move: (time) => {
          const come = overshoot(span(time, 0.1, 0.9))
          return { x: MIDDLE, y: Y - 40 + 90 * (1 - come), scale: 0.3 + 0.7 * come, alpha: shown(time, 0.1, 3.7, 0.3) }
        },
      },
      star3('unicorn', 330, 0.45, (share) => ({ x: 420 * (1 - share), y: 60, turn: 26 * (1 - share) })),
      ...[-165, 160, 10].map(
        (x, i): Actor => ({
          picture: 'cloud',
          size: 210,
          // The factor on x is 3 outside and 1 at rest, so the cloud at -165 comes from -495 and
          // returns there. The one at 10 only drifts from 30 to 10 and depends on its fade to
          // appear.
          move: (time) => ({
            x: MIDDLE + x * (1 + 2 * (1 - soften(span(time, 0.2, 1))) + 2 * glide(span(time, 3.4, 3.9))),
            y: Y + 195 + i * 14 + 5 * Math.sin(time * 2 + i),
            alpha: shown(time, 0.2, 3.9),
          }),
        }),
      ),
      ...out(['star', 'shining', 'heart'], 14, 1.1, [36, 70], [260, 620]),
      ...out(['heart', 'star', 'shining'], 13, 2.2, [36, 70], [260, 620]),
      ...glints(
        [
          [-122, -92, 120],
          [-60, -10, 70],
          [150, -150, 90],
          [60, -210, 80],
          [-170, -170, 70],
        ],
        1,
        3.5,
      ),
    ],
    {
      ...light('#ff9ad5', '#8a5bff'),
      rainbow,
      unicorn: await large('1f984'),
      cloud: await large('2601', 200),
      shining: await small('1f31f'),
      heart: await small('1f496'),
    },
  ),
]
