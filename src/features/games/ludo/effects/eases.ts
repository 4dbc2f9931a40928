/** How much of the way is done after a share of the time, both from 0 to 1. */
export type Ease = (share: number) => number

const out =
  (ease: Ease): Ease =>
  (share) =>
    1 - ease(1 - share)

const inOut =
  (ease: Ease): Ease =>
  (share) =>
    share < 0.5 ? ease(2 * share) / 2 : 1 - ease(2 - 2 * share) / 2

const cubic: Ease = (share) => share ** 3

export const linear: Ease = (share) => share
export const inQuad: Ease = (share) => share ** 2
export const inOutQuad = inOut(inQuad)
export const outCubic = out(cubic)
export const inOutCubic = inOut(cubic)
/** Beyond its end, and back. */
export const outBack = out((share) => share ** 2 * (3 * share - 2))

/** How much of a stretch of time has passed. */
export const passed = (time: number, from: number, to: number): number =>
  Math.min(1, Math.max(0, (time - from) / (to - from)))
