import type { Movie } from './svga'
import { matrix } from './svga'

/** Colours from 0 to 1, already multiplied by their opacity: red, green, blue, opacity. */
export type Pixels = { width: number; height: number; data: Float32Array; half?: Pixels }

export const blank = (width: number, height: number): Pixels => ({
  width,
  height,
  data: new Float32Array(width * height * 4),
})

export function fromBytes(bytes: Uint8Array, width: number, height: number): Pixels {
  const pixels = blank(width, height)
  for (let i = 0; i < bytes.length; i += 4) {
    const alpha = (bytes[i + 3] ?? 0) / 255
    for (let c = 0; c < 3; c++) pixels.data[i + c] = ((bytes[i + c] ?? 0) / 255) * alpha
    pixels.data[i + 3] = alpha
  }
  return pixels
}

/** Drawn much smaller than it is, a picture would flicker: each point then stands for four. */
function halved(picture: Pixels): Pixels {
  if (picture.half) return picture.half
  const half = blank(Math.max(1, picture.width >> 1), Math.max(1, picture.height >> 1))
  for (let y = 0; y < half.height; y++) {
    for (let x = 0; x < half.width; x++) {
      for (let c = 0; c < 4; c++) {
        const from = (y * 2 * picture.width + x * 2) * 4 + c
        const below = from + picture.width * 4
        const sum = [from, from + 4, below, below + 4].reduce((total, i) => total + (picture.data[i] ?? 0), 0)
        half.data[(y * half.width + x) * 4 + c] = sum / 4
      }
    }
  }
  picture.half = half
  return half
}

/** Always within the picture, which types can't know. */
const at = (data: Float32Array, i: number) => data[i] as number

/** Leads from a picture's points to those of the canvas. */
type Place = [a: number, b: number, c: number, d: number, tx: number, ty: number]

function paint(canvas: Pixels, picture: Pixels, place: Place, alpha: number, light: boolean): void {
  const [a, b, c, d, tx, ty] = place
  const area = a * d - b * c
  if (alpha < 0.004 || Math.abs(area) < 1e-4) return
  const isSmall = Math.abs(area) < 0.25 && picture.width > 2 && picture.height > 2
  if (isSmall) paint(canvas, halved(picture), [a * 2, b * 2, c * 2, d * 2, tx, ty], alpha, light)
  else blend(canvas, picture, place, alpha, light)
}

/** Light adds up, everything else covers. Written out point by point: this runs a billion times for a film. */
function blend(canvas: Pixels, picture: Pixels, [a, b, c, d, tx, ty]: Place, alpha: number, light: boolean): void {
  const area = a * d - b * c
  const { width: w, height: h, data: from } = picture
  const { width, height, data: to } = canvas
  const xs = [tx, tx + a * w, tx + c * h, tx + a * w + c * h]
  const ys = [ty, ty + b * w, ty + d * h, ty + b * w + d * h]
  const [left, right] = [Math.max(0, Math.floor(Math.min(...xs))), Math.min(width, Math.ceil(Math.max(...xs)))]
  const [top, bottom] = [Math.max(0, Math.floor(Math.min(...ys))), Math.min(height, Math.ceil(Math.max(...ys)))]
  const [stepU, stepV] = [d / area, -b / area]
  for (let y = top; y < bottom; y++) {
    let u = (d * (left + 0.5 - tx) - c * (y + 0.5 - ty)) / area - 0.5 - stepU
    let v = (a * (y + 0.5 - ty) - b * (left + 0.5 - tx)) / area - 0.5 - stepV
    for (let x = left; x < right; x++) {
      u += stepU
      v += stepV
      if (u < -0.5 || v < -0.5 || u > w - 0.5 || v > h - 0.5) continue
      const u0 = u < 0 ? 0 : u | 0
      const v0 = v < 0 ? 0 : v | 0
      const fu = u < 0 ? 0 : u - u0
      const fv = v < 0 ? 0 : v - v0
      const i = (v0 * w + u0) * 4
      const j = u0 + 1 < w ? i + 4 : i
      const below = v0 + 1 < h ? w * 4 : 0
      const [p, q] = [i + below, j + below]
      const k3 = fu * fv * alpha
      const k2 = fv * alpha - k3
      const k1 = fu * alpha - k3
      const k0 = alpha - k1 - k2 - k3
      const cover = at(from, i + 3) * k0 + at(from, j + 3) * k1 + at(from, p + 3) * k2 + at(from, q + 3) * k3
      if (cover < 0.0005) continue
      const o = (y * width + x) * 4
      const rest = 1 - cover
      const under = light ? 1 : rest
      for (let n = 0; n < 3; n++) {
        const colour = at(from, i + n) * k0 + at(from, j + n) * k1 + at(from, p + n) * k2 + at(from, q + n) * k3
        to[o + n] = at(to, o + n) * under + colour
      }
      to[o + 3] = at(to, o + 3) * rest + cover
    }
  }
}

/** One moment of a movie, `width` points wide. */
export function drawFrame(movie: Movie, pictures: Map<string, Pixels>, frame: number, width = movie.width): Pixels {
  const scale = width / movie.width
  const canvas = blank(width, Math.round((movie.height ?? movie.width) * scale))
  for (const { picture: name, width, height, light = false, pose } of movie.sprites) {
    const picture = pictures.get(name)
    if (!picture) throw new Error(`No picture is called "${name}".`)
    const now = pose(frame)
    const [a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0] = matrix(width, height, now)
    const [sx, sy] = [(width / picture.width) * scale, (height / picture.height) * scale]
    paint(canvas, picture, [a * sx, b * sx, c * sy, d * sy, tx * scale, ty * scale], now.alpha ?? 1, light)
  }
  return canvas
}

/**
 * As files hold them: colours no longer multiplied. Light brighter than its own opacity covers more, so it stays bright.
 * With few `levels` of opacity, closer together where it is low, a WebP is half as large. Its colours then carry the
 * fine shades, so nobody sees steps.
 */
export function toBytes({ data }: Pixels, levels?: number): Uint8Array {
  const bytes = new Uint8Array(data.length)
  for (let i = 0; i < data.length; i += 4) {
    const [r, g, b] = [at(data, i), at(data, i + 1), at(data, i + 2)]
    const exact = Math.min(1, Math.max(at(data, i + 3), r, g, b))
    if (exact < 0.012) continue
    const alpha = levels ? (Math.ceil(Math.sqrt(exact) * levels - 0.01) / levels) ** 2 : exact
    bytes[i] = Math.min(255, Math.round((r / alpha) * 255))
    bytes[i + 1] = Math.min(255, Math.round((g / alpha) * 255))
    bytes[i + 2] = Math.min(255, Math.round((b / alpha) * 255))
    bytes[i + 3] = Math.round(alpha * 255)
  }
  return bytes
}
