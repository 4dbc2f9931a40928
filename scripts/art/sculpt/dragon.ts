/*
 * Models a dragon as one distance function and a matching colour function for a given moment. A
 * curve through `way` is sampled into joints, which carry thickness, directions and a running
 * count of scale rows; `nearest` finds the closest place on them, and `onSkin` turns that place
 * into coordinates on the body for scales, belly and comb. Legs hang on fixed joints, and the head
 * from `dragonHead` is placed at the first one. Everything that moves depends on sines and cosines
 * of whole turns, so a phase of 1 looks like a phase of 0. Balls around groups, legs and head
 * spare most of the work for points far away.
 */
import { dragonHead } from './dragonHead'
import type { Model, Surface } from './sculpt'
import { chain, clamp, join, limb, long, mix, type Point, step } from './shapes'

/** From the neck to the tail. */
const way: readonly Point[] = [
  [0.3, 1.12, 0.5],
  [0.78, 1.36, 0.22],
  [1.2, 1.06, -0.04],
  [1.08, 0.52, -0.1],
  [0.42, 0.24, 0.14],
  [-0.42, 0.22, 0.34],
  [-1.1, -0.04, 0.26],
  [-1.2, -0.62, -0.04],
  [-0.62, -0.98, -0.2],
  [0.16, -0.96, -0.04],
  [0.86, -1.1, 0.14],
  [1.08, -1.52, 0.2],
  [0.68, -1.86, 0.1],
  [0.1, -1.78, 0],
  [-0.3, -1.5, 0],
]

/**
 * 43 joints make 42 segments, which gives seven full groups of 6 and three segments for each span
 * of `way`. The legs are tied to joints by number, so another count moves them along the body.
 */
const SAMPLES = 43
const GROUP = 6

const minus = (a: Point, b: Point): Point => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
const dot = (a: Point, b: Point) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
const cross = (a: Point, b: Point): Point => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]
function unit(a: Point): Point {
  const size = long(...a)
  return [a[0] / size, a[1] / size, a[2] / size]
}

/** A curve through all points, without corners. */
function along(share: number): Point {
  const at = share * (way.length - 1)
  // The limit matters at the very end: a share of 1 gives `at` = 14, and the last span starts at
  // 13, so `t` becomes 1 there.
  const i = Math.min(way.length - 2, Math.floor(at))
  const t = at - i
  const point = (n: number): Point => way[clamp(n, 0, way.length - 1)] ?? [0, 0, 0]
  const [a, b, c, d] = [point(i - 1), point(i), point(i + 1), point(i + 2)]
  // A Catmull-Rom curve: at `t` = 0 it is exactly at `b`, at 1 exactly at `c`, and the neighbours
  // `a` and `d` only set its direction. At both ends of the way the end point stands in for the
  // missing neighbour.
  const one = (k: 0 | 1 | 2) =>
    b[k] + 0.5 * t * (c[k] - a[k] + t * (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k] + t * (3 * (b[k] - c[k]) + d[k] - a[k])))
  return [one(0), one(1), one(2)]
}

/**
 * `tail`, `back` and `side` are unit vectors at right angles to each other. `row` is counted up to
 * the next joint, not to this one, so the value at the start of a segment is found in the joint
 * before.
 */
type Joint = { middle: Point; thick: number; back: Point; tail: Point; side: Point; row: number }

/** Waves run through the body, stronger towards the tail. */
function spineAt(phase: number): Joint[] {
  const middles = Array.from({ length: SAMPLES }, (_, i): Point => {
    const share = i / (SAMPLES - 1)
    const [x, y, z] = along(share)
    // All the movement is 0 at the first joint, which keeps the neck in place for the head. At the
    // tail the wave reaches 0.1 × 1.6 = 0.16.
    const wave = Math.sin(phase - share * 11) * 0.1 * step(0, 0.35, share) * (0.6 + share)
    return [x + 0.35 * wave, y + wave, z + 0.5 * Math.cos(phase - share * 11) * 0.1 * share]
  })
  let row = 0
  return middles.map((middle, i) => {
    const share = i / (SAMPLES - 1)
    // Grows from 0.17 at the neck to 0.27 and then thins out towards the tail. At least 7 % is
    // left, so the thickness never becomes 0, and the division by it below holds.
    const thick = mix(0.17, 0.27, step(0, 0.3, share)) * (1 - 0.93 * step(0.42, 1.02, share))
    const [from, to] = [middles[Math.max(0, i - 1)] ?? middle, middles[Math.min(SAMPLES - 1, i + 1)] ?? middle]
    const tail = unit(minus(to, from))
    // Mostly upwards, a little towards the viewer: nowhere does the body lead that way.
    const up: Point = [0, 0.8, 0.6]
    // Takes the share that runs along the body out of `up`, which leaves a direction at a right
    // angle to it. If the body ever led exactly along `up`, nothing would be left and `unit` would
    // divide by 0.
    const lean = dot(up, tail)
    const back = unit([up[0] - tail[0] * lean, up[1] - tail[1] * lean, up[2] - tail[2] * lean])
    // Length is measured in thicknesses, so rows get closer where the body is thin and the scales
    // shrink along with it.
    row += long(...minus(to, middle)) / thick
    return { middle, thick, back, tail, side: cross(tail, back), row }
  })
}

/** Overlapping like tiles, in rows around the body: how high one stands there, and how near its edge that is. */
function scaleAt(row: number, turn: number): { height: number; edge: number } {
  for (const line of [Math.floor(row) - 1, Math.floor(row)]) {
    const shift = turn + (line % 2 ? 0.5 : 0)
    const [u, v] = [shift - Math.floor(shift) - 0.5, (row - line) / 1.55]
    const out = long(u * 1.55, v)
    if (out < 1) return { height: 0.35 + 0.65 * v, edge: out }
  }
  return { height: 0, edge: 1 }
}

const JADE: Surface['colour'] = [0.02, 0.74, 0.52]
const BELLY: Surface = { colour: [1, 0.72, 0.26], gloss: 0.9, lamp: [0.16, 0.08, 0.01] }
const GOLD: Surface = { colour: [1, 0.74, 0.28], metal: 0.55, gloss: 0.9 }

/** Rows of scales for each thickness of the body, and scales around it. */
const ROWS = 3.6
const AROUND = 16

/** A leg with four claws, to one side of the body. */
function legAt({ middle, thick }: Joint, side: number, swing: number) {
  // Hip, knee and foot follow each other: the knee points backwards, away from the head, and the
  // foot returns below the hip, off by the swing alone. `side` is 1 or -1 and only affects z.
  const hip: Point = [middle[0], middle[1] - 0.05, middle[2] + side * thick * 0.7]
  const knee: Point = [hip[0] + 0.24 + swing, hip[1] - 0.26, hip[2] + side * 0.14]
  const foot: Point = [knee[0] - 0.24, knee[1] - 0.2 - swing, knee[2] + side * 0.08]
  const toes = [-36, -6, 24, 150].map((degrees): Point => {
    // With 200 added, the first three claws point at 164, 194 and 224 degrees, towards the head,
    // and the last at 350, to the rear.
    const angle = ((degrees + 200) * Math.PI) / 180
    return [foot[0] + 0.17 * Math.cos(angle), foot[1] + 0.17 * Math.sin(angle) - 0.02, foot[2] + side * 0.04]
  })
  return {
    // The ball around the knee must hold the whole leg. At the largest swing of 0.08 the hip's
    // surface reaches about 0.59, so 0.62 is enough; a larger swing or longer bones need a larger
    // ball.
    far: (x: number, y: number, z: number) => long(x - knee[0], y - knee[1], z - knee[2]) - 0.62,
    bone: chain([hip, knee, foot], [0.15, 0.085, 0.07], 0.05),
    claws: (x: number, y: number, z: number) =>
      toes.reduce((near, toe) => Math.min(near, limb(x, y, z, foot, toe, 0.05, 0.006)), 9),
  }
}

/** A dragon of the east, in three bends, that looks to the left. `phase` is in turns, `jaw` from 0 to 1. */
export function dragon(phase: number, jaw: number): Model {
  const turn = phase * 2 * Math.PI
  const spine = spineAt(turn)
  const groups = Array.from({ length: Math.ceil((SAMPLES - 1) / GROUP) }, (_, i) => {
    // Neighbouring groups share a joint, because the segment between two joints needs both ends.
    const joints = spine.slice(i * GROUP, i * GROUP + GROUP + 1)
    const middle = joints[joints.length >> 1]?.middle ?? [0, 0, 0]
    const reach = Math.max(...joints.map((joint) => long(...minus(joint.middle, middle)) + joint.thick)) + 0.16
    return { first: i * GROUP, count: joints.length - 1, middle, reach }
  })

  /** Where on the body the nearest skin lies. */
  function nearest(x: number, y: number, z: number) {
    let best = 9
    let at = 0
    let share = 0
    for (const { first, count, middle, reach } of groups) {
      const far = long(x - middle[0], y - middle[1], z - middle[2]) - reach
      // The distance to a group's ball is never more than that to the body inside, so it can stand
      // for the group. `at` and `share` then do not belong to the result, which does no harm in
      // `skin`: it reads them only up to 0.2.
      if (far > 0.3) best = Math.min(best, far)
      if (far > Math.min(best, 0.3)) continue
      for (let i = first; i < first + count; i++) {
        const { middle: from, thick } = spine[i] as Joint
        const { middle: to, thick: next } = spine[i + 1] as Joint
        const [a, b, c] = [to[0] - from[0], to[1] - from[1], to[2] - from[2]]
        const [u, v, w] = [x - from[0], y - from[1], z - from[2]]
        // The nearest place on the segment's axis, from 0 at its start to 1 at its end; beyond the
        // ends it stays there. The thickness is taken at the same place, so the body tapers
        // evenly.
        const way = clamp((u * a + v * b + w * c) / (a * a + b * b + c * c))
        const free = long(u - a * way, v - b * way, w - c * way) - mix(thick, next, way)
        if (free >= best) continue
        best = free
        at = i
        share = way
      }
    }
    return { free: best, at, share }
  }

  /** In the body's own directions: along it in rows, and around it from the back. */
  function onSkin(x: number, y: number, z: number, at: number, share: number) {
    const [one, next] = [spine[at] as Joint, spine[at + 1] as Joint]
    const p: Point = [
      x - mix(one.middle[0], next.middle[0], share),
      y - mix(one.middle[1], next.middle[1], share),
      z - mix(one.middle[2], next.middle[2], share),
    ]
    // Measured against both joints and then mixed, so the coordinates pass from one segment to the
    // next without a jump that would break the scales.
    const [up, out] = [mix(dot(p, one.back), dot(p, next.back), share), mix(dot(p, one.side), dot(p, next.side), share)]
    const thick = mix(one.thick, next.thick, share)
    const row = mix(at ? (spine[at - 1] as Joint).row : 0, one.row, share)
    // The angle is 0 on the back and approaches π or -π under the belly.
    return { up, out, thick, row, around: Math.atan2(out, up) }
  }

  function skin(x: number, y: number, z: number): number {
    const { free, at, share } = nearest(x, y, z)
    // The comb rises at most 0.05 + 0.55 × 0.27 ≈ 0.199 over the skin, so beyond 0.2 the details
    // can be left out.
    if (free > 0.2) return free - 0.16
    const { up, out, thick, row, around } = onSkin(x, y, z, at, share)
    // A comb of fire along its back.
    const tooth = 1 - Math.abs(2 * (row * 1.1 - Math.floor(row * 1.1)) - 1)
    // A thin blade, 0.022 to either side, whose upper edge follows `tooth`. It starts at half the
    // thickness, inside the body, so that it has no gap at its root.
    const comb = Math.max(Math.abs(out) - 0.022, up - thick - 0.05 - 0.55 * thick * tooth, thick * 0.5 - up)
    // About 112 degrees from the back. `surface` uses the same limit for the colour; if they
    // differ, plates and scales get each other's colours.
    const isBelly = Math.abs(around) > 1.95
    const height = isBelly
      ? 0.7 * (1 - Math.abs(Math.sin(row * ROWS * 0.9)) ** 6)
      : scaleAt(row * ROWS, (around / (2 * Math.PI)) * AROUND).height
    return Math.min(free - 0.13 * thick * height, comb * 0.6)
  }

  // The far ones are seen below the body.
  const legs = [
    [11, 1],
    [13, -1],
    [25, 1],
    [27, -1],
  ].map(([at = 0, side = 1], i) => legAt(spine[at] as Joint, side, 0.08 * Math.sin(turn + i * 1.7)))

  const head = dragonHead(turn, jaw)
  const neck = spine[0] as Joint
  const nod = 0.05 * Math.sin(turn)
  // `ahead`, `right` and `above` are unit vectors at right angles, so `inHead` only turns and
  // shrinks. Its distances are in the head's own units and have to be multiplied by `SIZE` again,
  // as `face` does.
  const ahead = unit([-0.9, -0.3 + nod, 0.42])
  const right = unit(cross(ahead, [0.1, 1, 0]))
  const above = cross(right, ahead)
  const SIZE = 1.2
  const inHead = (x: number, y: number, z: number): Point => {
    const p: Point = [(x - neck.middle[0]) / SIZE, (y - neck.middle[1]) / SIZE, (z - neck.middle[2]) / SIZE]
    return [dot(p, ahead), dot(p, above), dot(p, right)]
  }
  const face = (x: number, y: number, z: number) => SIZE * head.distance(...inHead(x, y, z))
  const farFace = (x: number, y: number, z: number) =>
    long(x - neck.middle[0], y - neck.middle[1], z - neck.middle[2]) - SIZE * 1.2
  const limbs = (x: number, y: number, z: number) => {
    let near = 9
    for (const { far, bone, claws } of legs) {
      const away = far(x, y, z)
      near = Math.min(near, away > 0.2 ? away : Math.min(bone(x, y, z), claws(x, y, z)))
    }
    return near
  }

  return {
    middle: [0, 0.15, 0],
    radius: 2.6,
    distance(x, y, z) {
      const body = join(skin(x, y, z), limbs(x, y, z), 0.05)
      // The costly head is asked only if its ball is not farther away than the body.
      return 0.8 * (farFace(x, y, z) > body ? body : Math.min(body, face(x, y, z)))
    },
    surface(x, y, z) {
      const body = skin(x, y, z)
      // Parts are tried from the head to the legs and then the body, by the same distances that
      // shaped them. A new part in `distance` needs its place here too, or it takes the colour of
      // the body.
      if (face(x, y, z) < body) return head.surface(...inHead(x, y, z))
      for (const { claws, bone } of legs) {
        const leg = bone(x, y, z)
        // The claws begin inside the foot; the 0.004 lets them win where both surfaces nearly
        // meet.
        if (claws(x, y, z) < Math.min(body, leg + 0.004)) return GOLD
        if (leg < body) return { colour: JADE, gloss: 1, metal: 0.15 }
      }
      const { at, share } = nearest(x, y, z)
      const { up, out, thick, row, around } = onSkin(x, y, z, at, share)
      if (up > thick * 1.06 && Math.abs(out) < 0.06) {
        // From 0 at the skin to 1 at 1.6 times the thickness: at 1.3 times it is 0.5, and the
        // green is 0.525, halfway from red to yellow.
        const tip = clamp((up / thick - 1) / 0.6)
        return { colour: [1, mix(0.3, 0.75, tip), 0.1], gloss: 0.5, lamp: [0.5, mix(0.08, 0.32, tip), 0.03] }
      }
      if (Math.abs(around) > 1.95) return BELLY
      const { edge } = scaleAt(row * ROWS, (around / (2 * Math.PI)) * AROUND)
      const rim = step(0.72, 0.95, edge)
      // Brighter on the back, by 1.25, and darker down the flanks, to 0.75.
      const deep = mix(1.25, 0.75, clamp(Math.abs(around) / 2))
      const shade = (k: 0 | 1 | 2) => mix(JADE[k] * deep, GOLD.colour[k], rim * 0.8)
      return { colour: [shade(0), shade(1), shade(2)], gloss: 1.3, metal: 0.12 + 0.2 * rim }
    },
  }
}
