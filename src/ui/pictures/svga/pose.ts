/** Numbers that `poseOf` gives for a frame: opacity, x, y, turn, width and height as factors, lean. */
export const POSE_SIZE = 7

type Box = { width: number; height: number }
export type Layout = Box & { x: number; y: number }
export type Matrix = { a: number; b: number; c: number; d: number; tx: number; ty: number }

const hidden = [0, 0, 0, 0, 0, 0, 0]

/**
 * How a picture of the size `box` has to be moved, turned and stretched about its middle to lie where the frame
 * wants it. Android can't shear a view, but any shearing is a turn, a stretch and another turn: the last one, which
 * comes first, is the lean.
 */
export function poseOf(alpha: number, layout: Layout, matrix: Matrix, box: Box): number[] {
  const width = layout.width / box.width
  const height = layout.height / box.height
  const [a, b] = [matrix.a * width, matrix.b * width]
  const [c, d] = [matrix.c * height, matrix.d * height]
  const area = a * d - b * c
  if (alpha <= 0 || area === 0) return hidden

  const middle = { x: layout.x + layout.width / 2, y: layout.y + layout.height / 2 }
  const x = matrix.a * middle.x + matrix.c * middle.y + matrix.tx - box.width / 2
  const y = matrix.b * middle.x + matrix.d * middle.y + matrix.ty - box.height / 2

  const isSheared = Math.abs(a * c + b * d) > 0.001 * Math.hypot(a, b) * Math.hypot(c, d)
  if (!isSheared) return [alpha, x, y, Math.atan2(b, a), Math.hypot(a, b), area / Math.hypot(a, b), 0]

  const even = Math.hypot(a + d, b - c) / 2
  const uneven = Math.hypot(a - d, b + c) / 2
  const sum = Math.atan2(b - c, a + d)
  const difference = Math.atan2(b + c, a - d)
  return [alpha, x, y, (sum + difference) / 2, even + uneven, even - uneven, (sum - difference) / 2]
}
