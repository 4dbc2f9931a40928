import { strFromU8, unzlibSync } from 'fflate'
import { type Layout, type Matrix, POSE_SIZE, poseOf } from './pose'
import { eachField, numbersOf } from './protobuf'

export type Sprite = {
  /** Its picture as a "data:" address. */
  uri: string
  width: number
  height: number
  /** `POSE_SIZE` numbers for each frame; past their end the sprite is hidden. */
  poses: Float32Array
  /** Some pose has a lean. */
  leans: boolean
}

export type Movie = {
  width: number
  height: number
  /** Frames per second. */
  rate: number
  frames: number
  /** From back to front. */
  sprites: Sprite[]
}

/**
 * Reads an SVGA file: a zlib stream around one protobuf message. Throws when it is anything else, the older zip form
 * included. Drawn shapes, clipped and masked pictures are left out.
 *
 *     file    2 size {1 width, 2 height, 3 frames per second, 4 frames}, 3 pictures {1 key, 2 bytes}, 4 sprites
 *     sprite  1 key of its picture, 2 frames, 3 key of its mask
 *     frame   1 opacity, 2 layout {x, y, width, height}, 3 matrix {a, b, c, d, tx, ty}, 4 clipping path
 *
 * Zeros are not written. Whoever leaves out the whole matrix means one that changes nothing.
 */
export function readMovie(file: Uint8Array): Movie {
  let size: number[] = []
  const pictures = new Map<string, Uint8Array>()
  const sprites: Uint8Array[] = []
  eachField(unzlibSync(file), (field, value) => {
    if (typeof value === 'number') return
    if (field === 2) size = numbersOf(value)
    if (field === 3) addPicture(pictures, value)
    if (field === 4) sprites.push(value)
  })

  const [, width = 0, height = 0, rate = 0, frames = 0] = size
  if (!(width > 0 && height > 0 && rate > 0 && frames > 0)) throw new RangeError('This is no animation.')

  // Many sprites share a picture, and sounds lie among the pictures. Whatever form a picture has, its own bytes tell.
  const uris = new Map<string, string>()
  const uriOf = (key: string) => {
    const bytes = pictures.get(key)
    if (bytes && !uris.has(key)) uris.set(key, `data:image/png;base64,${btoa(strFromU8(bytes, true))}`)
    return uris.get(key)
  }
  return { width, height, rate, frames, sprites: sprites.flatMap((sprite) => readSprite(sprite, uriOf) ?? []) }
}

function addPicture(pictures: Map<string, Uint8Array>, entry: Uint8Array) {
  let key = ''
  eachField(entry, (field, value) => {
    if (typeof value === 'number') return
    if (field === 1) key = strFromU8(value)
    if (field === 2) pictures.set(key, value)
  })
}

function readSprite(message: Uint8Array, uriOf: (key: string) => string | undefined): Sprite | null {
  let uri: string | undefined
  let isMasked = false
  const frames: Frame[] = []
  eachField(message, (field, value) => {
    if (typeof value === 'number') return
    if (field === 1) uri = uriOf(strFromU8(value))
    if (field === 2) frames.push(readFrame(value))
    if (field === 3) isMasked = value.length > 0
  })

  const box = frames.find(({ layout }) => layout.width > 0 && layout.height > 0)?.layout
  if (!uri || !box || isMasked || frames.some((frame) => frame.isClipped)) return null
  const poses = frames.flatMap(({ alpha, layout, matrix }) => poseOf(alpha, layout, matrix, box))
  const leans = poses.some((number, i) => number !== 0 && i % POSE_SIZE === POSE_SIZE - 1)
  return { uri, width: box.width, height: box.height, poses: new Float32Array(poses), leans }
}

type Frame = { alpha: number; layout: Layout; matrix: Matrix; isClipped: boolean }

function readFrame(message: Uint8Array): Frame {
  const frame: Frame = {
    alpha: 0,
    layout: { x: 0, y: 0, width: 0, height: 0 },
    matrix: { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 },
    isClipped: false,
  }
  eachField(message, (field, value) => {
    if (typeof value === 'number') {
      if (field === 1) frame.alpha = value
      return
    }
    if (field === 2) {
      const [, x = 0, y = 0, width = 0, height = 0] = numbersOf(value)
      frame.layout = { x, y, width, height }
    }
    if (field === 3) {
      const [, a = 0, b = 0, c = 0, d = 0, tx = 0, ty = 0] = numbersOf(value)
      frame.matrix = { a, b, c, d, tx, ty }
    }
    if (field === 4) frame.isClipped = value.length > 0
  })
  return frame
}
