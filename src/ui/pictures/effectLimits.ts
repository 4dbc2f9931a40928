import type { EffectKind } from './effectKind'

export type EffectLimits = {
  /** Pictures have no length of their own. */
  pictureMs: number
  /** What hasn't begun by now never will. */
  startMs: number
  longestMs: number
}

export const usualLimits: EffectLimits = { pictureMs: 3500, startMs: 8000, longestMs: Number.POSITIVE_INFINITY }

/** What slow drawing may add to an animation's length. */
const GRACE_MS = 1500

/**
 * When an effect is over, should it not say so itself. `playMs`: how long it plays in all, 0 when it doesn't say, and
 * null until its first picture shows.
 */
export function effectLimit(kind: EffectKind, playMs: number | null, limits: EffectLimits): number {
  if (playMs) return Math.min(playMs, limits.longestMs) + GRACE_MS
  return kind === 'picture' && playMs !== null ? limits.pictureMs : limits.startMs
}
