import { sharedKeyframes } from '@/ui/sharedKeyframes'

/** From its start until nothing of it is left. */
export const LIFE_MS = 2400
const COMES_MS = 180
const GOES_MS = 420

/** As many as the eye needs to see a curve. */
const STEPS = 16

const easeOut = (t: number) => 1 - (1 - t) ** 2
const easeInOut = (t: number) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2)

function opacityAt(ms: number): number {
  if (ms < COMES_MS) return easeInOut(ms / COMES_MS)
  return 1 - easeInOut(Math.max(0, ms - (LIFE_MS - GOES_MS)) / GOES_MS)
}

/**
 * The way of a bubble: up, a little to the side, growing at first.
 * One animation does it all: of several for each, 24 bubbles make slow phones stumble.
 * It goes on unseen for as long again, since an animation that ends costs browsers a new order of all layers.
 */
export function risingFrames(drift: number, rise: number) {
  const frames = Array.from({ length: STEPS + 1 }, (_, i) => {
    const time = i / STEPS
    const way = easeOut(time)
    const scale = 0.7 + 0.5 * Math.min(3 * way, 1)
    const transform = [{ translateX: drift * way }, { translateY: -rise * way }, { scale }]
    return { opacity: opacityAt(time * LIFE_MS), transform }
  })
  const timed = frames.map((frame, i) => [`${(50 * i) / STEPS}%`, frame])
  return {
    animationName: sharedKeyframes({ ...Object.fromEntries(timed), to: frames[STEPS] }),
    animationDuration: 2 * LIFE_MS,
    animationFillMode: 'both',
    animationTimingFunction: 'linear',
  } as const
}
