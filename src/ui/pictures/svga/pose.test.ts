import { expect, test } from 'vitest'
import { poseOf } from './pose'

const box = { width: 40, height: 20 }

/** Where the pose puts a point of the picture: lean, stretch and turn about its middle, then the move. */
function place([, x = 0, y = 0, turn = 0, scaleX = 0, scaleY = 0, lean = 0]: number[], px: number, py: number) {
  const [u, v] = turned(px - box.width / 2, py - box.height / 2, lean)
  const [s, t] = turned(u * scaleX, v * scaleY, turn)
  return [s + x + box.width / 2, t + y + box.height / 2]
}
const turned = (x: number, y: number, by: number): [number, number] => [
  x * Math.cos(by) - y * Math.sin(by),
  x * Math.sin(by) + y * Math.cos(by),
]

test.each([
  ['moved', [1, 0, 0, 1, 30, -5]],
  ['turned and stretched', [0, 3, -2, 0, 10, 10]],
  ['mirrored', [-1, 0, 0, 1, 40, 0]],
  ['sheared', [1, 0.2, 0.7, 1, 5, 5]],
  ['sheared and mirrored', [1, 0.5, 0.8, -2, 0, 0]],
])('a pose puts each corner where the matrix wants it: %s', (_name, [a = 0, b = 0, c = 0, d = 0, tx = 0, ty = 0]) => {
  // Drawn at half its height, 3 to the right.
  const pose = poseOf(1, { x: 3, y: 0, width: 40, height: 10 }, { a, b, c, d, tx, ty }, box)
  for (const [px, py] of [
    [0, 0],
    [40, 0],
    [0, 20],
    [40, 20],
  ] as const) {
    const [x, y] = [px + 3, py / 2]
    const [placedX, placedY] = place(pose, px, py)
    expect(placedX).toBeCloseTo(a * x + c * y + tx)
    expect(placedY).toBeCloseTo(b * x + d * y + ty)
  }
})
