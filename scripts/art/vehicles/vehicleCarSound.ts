/*
 * Mixes a car's soundtrack from an engine that runs the full length, bent by one curve for pitch
 * and one for load, with a screech, whooshes and thuds laid over it at the exported moments.
 */
import { SECONDS } from '../gifts/giftStage'
import { shown, soften, span } from '../motion'
import { mix, thud, whoosh } from '../sound'
import { engine, screech } from './engineSound'

/** When the sports car begins to slide, stands, and races off. */
export const DRIFTS = 0.8
export const STANDS = 1.6
export const LEAVES = 2.95

/** Rises within each gear and falls back between them. */
function pitch(time: number): number {
  if (time < 0.85) return 210 + 380 * span(time, 0, 0.8)
  if (time < STANDS) return 500 + 80 * Math.sin(time * 16)
  if (time < 2.45) return 230 - 90 * soften(span(time, STANDS, 2.1))
  // Climbs to 620 at 2.65 and drops to 320 by LEAVES, close to the 300 where the next line begins.
  // The plain numbers do not move with the constants, so STANDS must stay below 2.45 and LEAVES
  // above 2.68.
  if (time < LEAVES) return 140 + 480 * soften(span(time, 2.45, 2.65)) - 300 * span(time, 2.68, LEAVES)
  return time < 3.42 ? 300 + 420 * span(time, LEAVES, 3.42) : 470 + 170 * span(time, 3.42, 4)
}

const load = (time: number) =>
  Math.max(
    0.12,
    shown(time, -0.4, 1.5, 0.9, 0.3),
    shown(time, 2.42, 2.8, 0.06, 0.2),
    shown(time, LEAVES - 0.04, 4.3, 0.08, 0.9),
  )

export const sound = () =>
  mix(SECONDS, [
    engine(0, SECONDS, 0.36, pitch, load),
    screech(DRIFTS, 0.85, 0.14),
    whoosh(0.3, 0.9, 0.5, [300, 1500]),
    thud(STANDS, 0.8, 80),
    whoosh(LEAVES, 1, 0.9, [500, 2600]),
    thud(LEAVES, 0.7, 70),
  ])
