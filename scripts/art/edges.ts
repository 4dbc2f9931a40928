/** The mean of each point's neighbours, along the rows and then down the columns. */
function smooth(field: ArrayLike<number>, size: number, reach: number): Float32Array {
  let from = field
  for (const step of [1, size, 1, size]) {
    const to = new Float32Array(field.length)
    for (let i = 0; i < field.length; i++) {
      let sum = 0
      for (let k = -reach; k <= reach; k++) sum += from[i + k * step] ?? 0
      to[i] = sum / (2 * reach + 1)
    }
    from = to
  }
  return Float32Array.from(from)
}

/** The edge of the shape as many short lines, each with x, y, x, y. Finer than the points are: steps would show as creases. */
function edgesOf(cover: Float32Array, size: number): Float32Array {
  const edges: number[] = []
  const at = (i: number) => (cover[i] ?? 0) - 127.5
  for (let i = 0; i < size * (size - 1); i++) {
    const [x, y] = [i % size, Math.floor(i / size)]
    const [a, b, c, d] = [at(i), at(i + 1), at(i + size), at(i + size + 1)]
    const ends: number[] = []
    if (a > 0 !== b > 0) ends.push(x + a / (a - b), y)
    if (a > 0 !== c > 0) ends.push(x, y + a / (a - c))
    if (b > 0 !== d > 0) ends.push(x + 1, y + b / (b - d))
    if (c > 0 !== d > 0) ends.push(x + c / (c - d), y + 1)
    // Two corners that only touch have four ends. Their lines are so short that any two will do.
    if (x < size - 1) edges.push(...ends.slice(0, 4))
  }
  return Float32Array.from(edges)
}

/** For each point: how far the nearest edge is, and the way from there, x and y. */
export function slopesOf(cover: Uint8Array, size: number): { depth: Float32Array; ways: Float32Array } {
  const edges = edgesOf(smooth(cover, size, 3), size)
  const nearest = new Int32Array(size * size).fill(-1)
  const depth = new Float32Array(size * size).fill(size)
  const ways = new Float32Array(size * size * 2)
  const offer = (i: number, edge: number) => {
    if (edge < 0 || nearest[i] === edge) return
    const [x = 0, y = 0, x2 = 0, y2 = 0] = [edges[edge], edges[edge + 1], edges[edge + 2], edges[edge + 3]]
    const [a, b, u, v] = [x2 - x, y2 - y, (i % size) - x, Math.floor(i / size) - y]
    const share = Math.min(1, Math.max(0, (u * a + v * b) / (a * a + b * b + 1e-9)))
    const [right, down] = [u - a * share, v - b * share]
    const far = Math.sqrt(right * right + down * down)
    if (far >= (depth[i] ?? 0)) return
    depth[i] = far
    nearest[i] = edge
    ways[i * 2] = right / (far + 1e-9)
    ways[i * 2 + 1] = down / (far + 1e-9)
  }
  for (let edge = 0; edge < edges.length; edge += 4) {
    const x = Math.floor(Math.min(edges[edge] ?? 0, edges[edge + 2] ?? 0))
    const corner = Math.floor(Math.min(edges[edge + 1] ?? 0, edges[edge + 3] ?? 0)) * size + x
    for (const i of [corner, corner + 1, corner + size, corner + size + 1]) offer(i, edge)
  }
  // Each point asks its neighbours for their nearest edge, down the picture and up again, then some farther away.
  const ask = (i: number, step: number) => {
    if (cover[i] === 0) return
    for (const row of [-size, 0, size])
      for (const column of [-1, 0, 1]) offer(i, nearest[i + (row + column) * step] ?? -1)
  }
  for (let i = 0; i < cover.length; i++) ask(i, 1)
  for (let i = cover.length - 1; i >= 0; i--) ask(i, 1)
  for (const step of [64, 32, 16, 8, 4, 2, 1]) for (let i = 0; i < cover.length; i++) ask(i, step)
  return { depth, ways }
}
