import type { EffectSpace } from '../EffectLayer'
import type { Burst, Point } from './giftShow'

/** One copy of the gift. All times are in ms and count from the moment it comes into view. */
export type PieceSpec = {
  key: string
  from: Point
  to: Point
  delay: number
  /** It fades in and turns from size `s0` to `s1`. Then it sets out. */
  preMs: number
  alpha: number
  s0: number
  s1: number
  /** Its size where it arrives. */
  s2: number
  moveMs: number
  /** Here it begins to shrink to nothing. */
  exitAt?: number
}

/** What shows at one time: copies that gather, copies on their way to the seats, and what bursts between the two. */
type Phase = { stage1: readonly PieceSpec[]; stage2: readonly PieceSpec[]; explode: boolean }

/** Every phase after the first begins at its time of `switchAt`. The last copy arrives at `total`. */
export type BurstPlan = { phases: readonly Phase[]; switchAt: readonly number[]; total: number }

/** How long a copy takes to shrink to nothing. */
export const EXIT_MS = 500

/** `fade`: how much fainter each copy is than the one after it. */
type Tier = {
  /** Number of the packaged picture. */
  explosion: number
  gather: { pieces: number; ms: number; fade: number }
  /** `pieces` for each seat. `after` and `ms` are for a single one. */
  fly: { pieces: number; after: number; ms: number; fade: number }
}

const one: Tier = {
  explosion: 1,
  gather: { pieces: 1, ms: 800, fade: 1 },
  fly: { pieces: 1, after: 800, ms: 800, fade: 1 },
}
const few: Tier = {
  explosion: 1,
  gather: { pieces: 1, ms: 2300, fade: 1 },
  fly: { pieces: 1, after: 2000, ms: 2000, fade: 1 },
}
const many = (explosion: number, gather: Tier['gather'], [pieces, after, ms]: [number, number, number]): Tier => ({
  explosion,
  gather,
  fly: { pieces, after, ms, fade: 0.9 },
})

/** By the number of gifts. */
const tiers: readonly [least: number, Tier][] = [
  [1000, few],
  [777, many(777, { pieces: 55, ms: 5500, fade: 0.97 }, [10, 4510, 1500])],
  [555, many(555, { pieces: 40, ms: 4000, fade: 0.96 }, [10, 3440, 1500])],
  [77, many(77, { pieces: 20, ms: 2000, fade: 0.93 }, [10, 1840, 1500])],
  [17, many(17, { pieces: 12, ms: 2300, fade: 0.88 }, [6, 2208, 1200])],
  [7, many(7, { pieces: 7, ms: 2300, fade: 0.81 }, [6, 2300, 1200])],
  [2, few],
]
const tierOf = (count: number): Tier => tiers.find(([least]) => count >= least)?.[1] ?? one

const explosionPath = ({ explosion }: Tier) => `assets/room-fx/explode_${explosion}.webp`
export const explosionOf = (count: number): string => explosionPath(tierOf(count))
export const explosions: readonly string[] = [...new Set(tiers.map(([, tier]) => explosionPath(tier)))]

/** How a gift gets from its row to those who receive it. Null when there is nobody. */
export function plan({ count, start, targets }: Burst, space: EffectSpace): BurstPlan | null {
  const seats = seatsOf(targets, space)
  const [seat] = seats
  if (!seat) return null
  const from = space.toLayer(start)
  const middle = { x: from.x, y: space.height / 2 }
  return seats.length === 1 ? toOne(tierOf(count), from, middle, seat) : toAll(tierOf(count), from, middle, seats)
}

/** All who sit on no seat in sight share one place, in the upper half of the room. */
function seatsOf(targets: Burst['targets'], { width, height, toLayer }: EffectSpace): Point[] {
  const firstAbsent = targets.indexOf(null)
  return targets.flatMap((target, i) => {
    if (target) return toLayer(target)
    return i === firstAbsent ? { x: 0.5 * width, y: 0.32 * height } : []
  })
}

/** The copies leave one after the other, from where the first ones gather. */
function toOne(tier: Tier, start: Point, middle: Point, seat: Point): BurstPlan {
  const { pieces, after, ms } = tier.fly
  const stage1 = gathering(tier, start, middle)
  const flight = { from: middle, to: seat, preMs: 10, moveMs: ms, s0: 1, s1: 5.5, s2: 2 }
  const stage2 = wave('s2', tier.fly, 150, flight)
  const allLeft = after + 150 * (pieces - 1) + flight.preMs
  return {
    phases: [
      { stage1, stage2: [], explode: false },
      { stage1, stage2, explode: false },
      { stage1: [], stage2, explode: false },
    ],
    switchAt: [after, allLeft],
    total: allLeft + ms,
  }
}

/** The copies gather and vanish. Then an explosion, and a fan of new ones flies to every seat at once. */
function toAll(tier: Tier, start: Point, middle: Point, seats: readonly Point[]): BurstPlan {
  const fan = { from: middle, preMs: 10, moveMs: 800, s0: 0, s1: 0.5, s2: 2 }
  const explodesAt = tier.gather.ms + EXIT_MS
  return {
    phases: [
      { stage1: gathering(tier, start, middle, tier.gather.ms), stage2: [], explode: false },
      { stage1: [], stage2: seats.flatMap((to, i) => wave(`m${i}`, tier.fly, 50, { ...fan, to })), explode: true },
    ],
    switchAt: [explodesAt],
    total: explodesAt + 50 * (tier.fly.pieces - 1) + fan.preMs + fan.moveMs,
  }
}

const gathering = ({ gather }: Tier, from: Point, to: Point, exitAt?: number) =>
  wave('s1', gather, 100, { from, to, preMs: 100, moveMs: gather.ms, s0: 1, s1: 1, s2: 5.5, exitAt })

/** Copies that differ only in when they set out and how bright they are, the last one the brightest. */
const wave = (
  name: string,
  { pieces, fade }: { pieces: number; fade: number },
  everyMs: number,
  flight: Omit<PieceSpec, 'key' | 'delay' | 'alpha'>,
): PieceSpec[] =>
  Array.from({ length: pieces }, (_, i) => ({
    ...flight,
    key: `${name}-${i}`,
    delay: everyMs * i,
    alpha: fade ** (pieces - 1 - i),
  }))
