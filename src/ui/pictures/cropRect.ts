import type { CropRect } from '@protocol/rooms'

export type Size = { width: number; height: number }
type Point = { x: number; y: number }

export const CROPPER_HEADER = 56
const SIDES = 32
const HINT = 80
const MAX_ZOOM = 5

const held = (value: number, min: number, max: number): number => {
  'worklet'
  return Math.min(max, Math.max(min, value))
}

/** The largest frame of these proportions that leaves room for the header and the hint. */
export function frameIn(room: Size, aspect: number): Size {
  const width = Math.round(Math.min(room.width - SIDES, (room.height - CROPPER_HEADER - HINT) * aspect))
  return { width, height: Math.round(width / aspect) }
}

/** The media made so large that it just covers the frame. Null while its own size isn't known. */
export function coverOf(frame: Size, media: Partial<Size>): Size | null {
  const { width, height } = media
  if (!width || !height) return null
  const scale = Math.max(frame.width / width, frame.height / height)
  return { width: width * scale, height: height * scale }
}

export const heldZoom = (zoom: number): number => {
  'worklet'
  return held(zoom, 1, MAX_ZOOM)
}

/** How far the media's middle may lie from the frame's: no further than it still fills the frame. */
export function heldPan(pan: Point, zoom: number, media: Size, frame: Size): Point {
  'worklet'
  const x = Math.max(0, (media.width * zoom - frame.width) / 2)
  const y = Math.max(0, (media.height * zoom - frame.height) / 2)
  return { x: held(pan.x, -x, x), y: held(pan.y, -y, y) }
}

/** What the frame shows, as fractions of the media. */
export function cropRect(pan: Point, zoom: number, media: Size, frame: Size): CropRect {
  const width = media.width * zoom
  const height = media.height * zoom
  const w = held(frame.width / width, 0, 1)
  const h = held(frame.height / height, 0, 1)
  const x = ((width - frame.width) / 2 - pan.x) / width
  const y = ((height - frame.height) / 2 - pan.y) / height
  return { x: held(x, 0, 1 - w), y: held(y, 0, 1 - h), w, h }
}
