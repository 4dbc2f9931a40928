/** Distances from a point to simple shapes, below 0 inside. Models are put together from them. */

export const clamp = (n: number, from = 0, to = 1) => Math.max(from, Math.min(to, n))
export const mix = (a: number, b: number, share: number) => a + (b - a) * share

/** From 0 to 1 between two edges, softly. */
export function step(from: number, to: number, n: number): number {
  const share = clamp((n - from) / (to - from))
  return share * share * (3 - 2 * share)
}

/** The slow part of `Math.hypot` is its care for numbers that no model has. */
export const long = (x: number, y: number, z = 0) => Math.sqrt(x * x + y * y + z * z)

/** Both shapes, melted together where they are closer than `soft`. */
export function join(a: number, b: number, soft: number): number {
  const near = Math.max(soft - Math.abs(a - b), 0) / soft
  return Math.min(a, b) - (near * near * soft) / 4
}

/** What both have in common, with a rounded edge. */
export const meet = (a: number, b: number, soft: number) => -join(-a, -b, soft)

/** Not exact far away, but never too far. */
export function egg(x: number, y: number, z: number, a: number, b: number, c: number): number {
  const k = long(x / a, y / b, z / c)
  return k < 0.01 ? -Math.min(a, b, c) : (k * (k - 1)) / long(x / (a * a), y / (b * b), z / (c * c))
}

export function box(x: number, y: number, z: number, a: number, b: number, c: number, round: number): number {
  const [u, v, w] = [Math.abs(x) - a + round, Math.abs(y) - b + round, Math.abs(z) - c + round]
  const outside = long(Math.max(u, 0), Math.max(v, 0), Math.max(w, 0))
  return outside + Math.min(Math.max(u, v, w), 0) - round
}

/** Lies along z. */
export function disc(x: number, y: number, z: number, radius: number, half: number, round: number): number {
  const [u, v] = [long(x, y) - radius + round, Math.abs(z) - half + round]
  return long(Math.max(u, 0), Math.max(v, 0)) + Math.min(Math.max(u, v), 0) - round
}

export type Point = readonly [x: number, y: number, z: number]

/** A limb: from one point to another, thicker at one end. */
export function limb(x: number, y: number, z: number, from: Point, to: Point, thick: number, thin: number): number {
  const [a, b, c] = [to[0] - from[0], to[1] - from[1], to[2] - from[2]]
  const [u, v, w] = [x - from[0], y - from[1], z - from[2]]
  const share = clamp((u * a + v * b + w * c) / (a * a + b * b + c * c))
  return long(u - a * share, v - b * share, w - c * share) - mix(thick, thin, share)
}

/** Limbs in a row, melted together at their joints. From far away it is only a ball: that is quicker. */
export function chain(points: readonly Point[], thick: readonly number[], soft: number) {
  const [from, to] = [points[0] ?? [0, 0, 0], points.at(-1) ?? [0, 0, 0]]
  const [a, b, c] = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2, (from[2] + to[2]) / 2]
  const reach = Math.max(...points.map(([x, y, z], i) => long(x - a, y - b, z - c) + (thick[i] ?? 0)))
  const limbs = points.slice(1).map((end, i) => [points[i] ?? end, end, thick[i] ?? 0, thick[i + 1] ?? 0] as const)
  return (x: number, y: number, z: number) => {
    const far = long(x - a, y - b, z - c) - reach
    if (far > 0.4) return far
    let near = 9
    for (const [start, end, wide, narrow] of limbs) near = join(near, limb(x, y, z, start, end, wide, narrow), soft)
    return near
  }
}

/** A line through points given from left to right, without corners. */
export function curve(points: readonly (readonly [number, number])[]): (x: number) => number {
  const slope = (i: number) => {
    const [a, b] = [points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]]
    return a && b ? (b[1] - a[1]) / (b[0] - a[0]) : 0
  }
  const slopes = points.map((_, i) => slope(i))
  return (x) => {
    let i = 0
    while (i < points.length - 2 && x > (points[i + 1]?.[0] ?? 0)) i++
    const [[x0, y0], [x1, y1]] = [points[i] ?? [0, 0], points[i + 1] ?? [1, 0]]
    const [wide, t] = [x1 - x0, clamp((x - x0) / (x1 - x0))]
    const [m0, m1] = [(slopes[i] ?? 0) * wide, (slopes[i + 1] ?? 0) * wide]
    const [t2, t3] = [t * t, t * t * t]
    return (2 * t3 - 3 * t2 + 1) * y0 + (t3 - 2 * t2 + t) * m0 + (3 * t2 - 2 * t3) * y1 + (t3 - t2) * m1
  }
}
