import { POSE_SIZE } from './pose'
import type { Movie } from './readMovie'

/** Lists show movies no larger. */
const WIDEST = 240

const stills = new WeakMap<Movie, Promise<string>>()

/** How a movie begins, as the address of a single picture. */
export function stillOf(movie: Movie): Promise<string> {
  const still = stills.get(movie) ?? draw(movie)
  stills.set(movie, still)
  return still
}

async function draw({ width, height, sprites }: Movie): Promise<string> {
  const scale = Math.min(1, WIDEST / width)
  const canvas = document.createElement('canvas')
  canvas.width = width * scale
  canvas.height = height * scale
  const context = canvas.getContext('2d')
  for (const { uri, poses, ...sprite } of sprites) {
    const [opacity = 0, x = 0, y = 0, turn = 0, wide = 0, high = 0, lean = 0] = poses.subarray(0, POSE_SIZE)
    if (!context || opacity === 0) continue
    const picture = new window.Image()
    picture.src = uri
    await picture.decode()
    context.setTransform(scale, 0, 0, scale, 0, 0)
    // Poses turn and stretch a picture about its middle.
    context.translate(x + sprite.width / 2, y + sprite.height / 2)
    context.rotate(turn)
    context.scale(wide, high)
    context.rotate(lean)
    context.globalAlpha = opacity
    context.drawImage(picture, -sprite.width / 2, -sprite.height / 2, sprite.width, sprite.height)
  }
  return canvas.toDataURL()
}
