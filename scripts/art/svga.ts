import { strToU8, zlibSync } from 'fflate'

/** Where a sprite's picture lies in one frame. Whatever is left out keeps its natural state. */
export type Pose = { x: number; y: number; turn?: number; scaleX?: number; scaleY?: number; alpha?: number }

/** `pose` gives the middle of the picture, its turn in degrees. Films add `light` to what lies below; SVGA can't. */
export type Sprite = {
  picture: string
  width: number
  height: number
  light?: boolean
  pose: (frame: number) => Pose
}

export type Movie = {
  width: number
  height?: number
  fps: number
  frames: number
  /** From bottom to top. */
  sprites: Sprite[]
}

type Bytes = number[]

const varint = (n: number): Bytes => (n < 128 ? [n] : [(n & 127) | 128, ...varint(n >>> 7)])
const bytes = (field: number, value: ArrayLike<number>): Bytes => [
  ...varint(field * 8 + 2),
  ...varint(value.length),
  ...Array.from(value),
]
const text = (field: number, value: string) => bytes(field, strToU8(value))
const whole = (field: number, n: number): Bytes => [field * 8, ...varint(n)]

/** The format leaves zeros out. */
const float = (field: number, n: number): Bytes =>
  n === 0 ? [] : [field * 8 + 5, ...new Uint8Array(new Float32Array([n]).buffer)]
const floats = (...values: number[]) => values.flatMap((n, i) => float(i + 1, n))

/** a, b, c, d, tx, ty: turns and scales about the middle of a picture of that size. */
export function matrix(width: number, height: number, { x, y, turn = 0, scaleX = 1, scaleY = 1 }: Pose): number[] {
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
  const [a, b, c, d] = [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY]
  return [a, b, c, d, x - (a * width + c * height) / 2, y - (b * width + d * height) / 2]
}

const frame = (width: number, height: number, pose: Pose): Bytes => [
  ...float(1, pose.alpha ?? 1),
  ...bytes(2, floats(0, 0, width, height)),
  ...bytes(3, floats(...matrix(width, height, pose))),
]

/** An SVGA file: zlib around protobuf. `pictures` are PNG files by name. */
export function encodeSvga(
  { width, height = width, fps, frames, sprites }: Movie,
  pictures: Map<string, Uint8Array>,
): Uint8Array {
  return zlibSync(
    new Uint8Array([
      ...text(1, '2.0.0'),
      ...bytes(2, [...floats(width, height), ...whole(3, fps), ...whole(4, frames)]),
      ...[...pictures].flatMap(([name, png]) => bytes(3, [...text(1, name), ...bytes(2, png)])),
      ...sprites.flatMap(({ picture, width, height, pose }) =>
        bytes(4, [
          ...text(1, picture),
          ...Array.from({ length: frames }, (_, i) => bytes(2, frame(width, height, pose(i)))).flat(),
        ]),
      ),
    ]),
    { level: 9 },
  )
}
