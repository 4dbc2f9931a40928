/*
 * Lays out three films on one plan: light behind, an entrance within the first second and a half,
 * waves and bursts when something strikes, then glints, and an exit from 3.4 to 3.9 seconds that
 * shrinks the gift to nothing before the film ends. The times are plain numbers in each actor, so
 * moving an entrance means moving its wave, burst and glints as well. Each film carries its own
 * pictures under the names its actors use.
 */
import { type Actor, bounce, gather, overshoot, soften, span } from '../motion'
import type { Drawing } from '../style'
import { beat, behind, glints, large, light, movie, out, rising, small, wave, Y } from './giftParts'
import { MIDDLE } from './giftStage'

/** Gifts between two people who are close: a ring, a kiss, a shield. */
export const drawings: Drawing[] = [
  movie(
    'ring',
    [
      ...behind(0.5, 3.8),
      wave(0.85, 820),
      ...rising(['heart', 'rose', 'heart', 'dove'], 16, 0.3, [36, 66]),
      {
        picture: 'ring',
        size: 330,
        // The ring falls from above the picture and turns about its upright axis at the same time.
        // `leave` then shrinks both directions together.
        move: (time) => {
          const leave = gather(span(time, 3.4, 3.9))
          // One and a half turns, told by the width alone. The cosine starts at -1, the ring seen
          // mirrored, passes 0 three times, where it stands edge on, and ends at 1. It comes to
          // rest at 1.5 seconds, just after the fall ends at 1.4.
          const spin = Math.cos(2 * Math.PI * 1.5 * (1 - soften(span(time, 0.1, 1.5))))
          return {
            x: MIDDLE,
            y: -220 + (Y + 220) * bounce(span(time, 0.1, 1.4)),
            scaleX: spin * (1 - leave),
            scaleY: beat(time) * (1 - leave),
          }
        },
      },
      ...out(['gem', 'star', 'heart'], 15, 0.6, [34, 62], [280, 640]),
      ...glints(
        [
          [0, -128, 190],
          [-38, -140, 90],
          [44, -112, 100],
          [-92, 40, 70],
          [90, 70, 80],
        ],
        1.1,
        3.5,
      ),
    ],
    {
      ...light('#9be8ff', '#ff5aa8'),
      ring: await large('1f48d'),
      heart: await small('2764'),
      rose: await small('1f339'),
      dove: await small('1f54a'),
      gem: await small('1f48e'),
    },
  ),
  movie(
    'kiss',
    [
      ...behind(0.5, 3.8),
      wave(0.75, 800),
      wave(1.75, 860),
      ...rising(['heart', 'sparkling', 'heart'], 18, 0.6, [34, 84]),
      {
        picture: 'kiss',
        size: 360,
        // The two half waves don't overlap, so the sum holds one press at a time. They peak at
        // 0.75 and about 1.78 seconds, where the waves and bursts of this film start.
        move: (time) => {
          // Twice close to the glass, then away.
          const press = Math.sin(Math.PI * span(time, 0.45, 1.05)) + 0.8 * Math.sin(Math.PI * span(time, 1.5, 2.05))
          // The entrance ends at 0.7, before the first peak. There the lips are 1.3 wide and 1.2
          // high; the second press, at 0.8 of the strength, gives 1.24 and 1.16. More width than
          // height makes them look squeezed against the glass.
          const come = overshoot(span(time, 0, 0.7))
          return {
            x: MIDDLE,
            y: Y,
            turn: -20 * (1 - come) + 4 * Math.sin(time * 2.4),
            scaleX: (come + 0.3 * press) * (1 - gather(span(time, 3.4, 3.9))),
            scaleY: (come + 0.2 * press) * (1 - gather(span(time, 3.4, 3.9))),
          }
        },
      },
      ...out(['heart', 'sparkling', 'star'], 14, 0.75, [40, 82], [300, 680]),
      ...out(['sparkling', 'heart', 'star'], 13, 1.75, [40, 82], [300, 700]),
      ...glints(
        [
          [-120, -100, 110],
          [130, -40, 90],
          [40, 120, 80],
        ],
        1,
        3.4,
      ),
    ],
    {
      ...light('#ff8ac4', '#ff2f6d'),
      kiss: await large('1f48b'),
      heart: await small('2764'),
      sparkling: await small('1f496'),
    },
  ),
  movie(
    'shield',
    [
      ...behind(0.6, 3.8),
      ...[-1, 1].map(
        (side): Actor => ({
          picture: 'sword',
          size: 430,
          // `side` is -1 for the left sword and 1 for the right, and flips the offset, the turn
          // and the picture.
          move: (time) => {
            // Each sword starts 420 units out, 60 lower and 60 degrees off, and all three shrink
            // to 0 as `come` reaches 1. At 430 units in size it would still reach into the picture
            // from out there, so `alpha` keeps it hidden until 0.8 seconds.
            const come = overshoot(span(time, 0.8, 1.25))
            return {
              x: MIDDLE + side * 420 * (1 - come),
              y: Y + 4 + 60 * (1 - come),
              turn: 180 + side * (60 * (1 - come) + 2 * Math.sin(time * 3)),
              // The same sword, seen in a mirror.
              scaleX: side * (1 - gather(span(time, 3.4, 3.9))),
              scaleY: 1 - gather(span(time, 3.4, 3.9)),
              alpha: span(time, 0.8, 0.9),
            }
          },
        }),
      ),
      wave(0.55, 760),
      wave(1.15, 900),
      {
        picture: 'shield',
        size: 330,
        // The shield wobbles as it drops. The swing of 9 degrees fades evenly with the fall, so it
        // is down to 4.5 at 0.7 seconds and hangs straight from 1.3 on.
        move: (time) => ({
          x: MIDDLE,
          y: -220 + (Y + 220) * bounce(span(time, 0.1, 1.3)),
          scale: beat(time) * (1 - gather(span(time, 3.4, 3.9))),
          turn: 9 * (1 - span(time, 0.1, 1.3)) * Math.sin(time * 12),
        }),
      },
      ...out(['star', 'gem', 'shining'], 16, 1.1, [34, 74], [320, 760]),
      ...out(['gem', 'star', 'shining'], 13, 2.2, [34, 74], [320, 760]),
      ...glints(
        [
          [-70, -110, 130],
          [84, -70, 90],
          [-20, 20, 80],
          [60, 110, 80],
          [-190, -170, 90],
          [190, -170, 90],
        ],
        1.2,
        3.5,
      ),
    ],
    {
      ...light('#6fd6ff', '#4f5bff'),
      shield: await large('1f6e1'),
      sword: await large('1f5e1', 380),
      gem: await small('1f48e'),
      shining: await small('1f31f'),
    },
  ),
]
