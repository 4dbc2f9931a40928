/*
 * Turns the description of a drawing into the bytes of a file. What kind of drawing it is follows
 * from the fields it has, and the format of a movie from the end of its path. Pictures are SVG
 * that sharp turns into pixels; movies first get all their pictures, then put them together frame
 * by frame.
 */
import sharp from 'sharp'
import { drawFrame, fromBytes, type Pixels, toBytes } from './canvas'
import { canFilm, encodeFilm } from './film'
import type { Drawing, Picture } from './style'
import { encodeSvga } from './svga'

type Show = Extract<Drawing, { movie: unknown }>

/** Exact at every size: the drawing is scaled before it turns into pixels. */
const still = ({ width, height = width, svg }: Picture) =>
  sharp(Buffer.from(svg), { density: 300 }).resize(width, height)

/**
 * Draws all pictures at the same time and keeps their names, by which the movie finds them. If one
 * fails, the whole call fails.
 */
async function each<T>(pictures: Show['pictures'], draw: (picture: Picture) => Promise<T>) {
  const all = Object.entries(typeof pictures === 'function' ? await pictures() : pictures).map(
    async ([name, picture]) => [name, await draw(picture)] as const,
  )
  return new Map(await Promise.all(all))
}

const asPng = (picture: Picture) => still(picture).png({ compressionLevel: 9, palette: picture.fewColours }).toBuffer()

/**
 * The alpha channel is added where it lacks, so there are four bytes for each point.
 */
async function asPixels(picture: Picture): Promise<Pixels> {
  const { data, info } = await still(picture).ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  return fromBytes(data, info.width, info.height)
}

/**
 * Draws a frame when it is asked for, so a long film needn't lie in memory as a whole.
 */
function* framesOf({ movie, pixels }: Show, pictures: Map<string, Pixels>): Generator<Pixels> {
  for (let i = 0; i < movie.frames; i++) yield drawFrame(movie, pictures, i, pixels)
}

/** One moment of a movie, as no picture viewer shows it. */
export async function poster(show: Show, frame: number): Promise<Buffer> {
  const canvas = drawFrame(show.movie, await each(show.pictures, asPixels), frame, show.pixels)
  return sharp(toBytes(canvas), { raw: { width: canvas.width, height: canvas.height, channels: 4 } })
    .png()
    .toBuffer()
}

/** Of films. A single picture has them all. */
const OPACITIES = 9

async function moving(show: Show): Promise<Uint8Array> {
  const frames = [...framesOf(show, await each(show.pictures, asPixels))]
  const [{ width, height } = { width: 1, height: 1 }] = frames
  // sharp takes an animation as one tall picture and cuts it every pageHeight rows: 16 frames of
  // 220 × 220 are 220 × 3520.
  const raw = { width, height: height * frames.length, pageHeight: height, channels: 4 } as const
  const film = sharp(
    Buffer.concat(frames.map((frame) => toBytes(frame, frames[1] && !show.isFine ? OPACITIES : undefined))),
    { raw },
  )
  if (show.path.endsWith('.png')) return film.png({ compressionLevel: 9 }).toBuffer()
  // Whole milliseconds for each frame: 20 frames a second give 50.
  const delay = frames.map(() => Math.round(1000 / show.movie.fps))
  // For a GIF, quality is the number of colours.
  if (show.path.endsWith('.gif'))
    return film.gif({ loop: 1, delay, dither: 0, colours: show.quality ?? 128 }).toBuffer()
  // A loop of 0 means for ever, 1 means once.
  return film.webp({ quality: show.quality ?? 60, effort: 4, delay, loop: show.loops ? 0 : 1 }).toBuffer()
}

/** The finished file. Films need ffmpeg; without it there is none. */
export async function render(drawing: Drawing): Promise<Uint8Array | undefined> {
  if ('movie' in drawing) {
    const { movie, pictures, path, mask, sound, quality } = drawing
    if (path.endsWith('.svga')) return encodeSvga(movie, await each(pictures, asPng))
    if (!path.endsWith('.mp4')) return moving(drawing)
    // Asked before the pictures are drawn, so no work is wasted.
    if (!canFilm) return undefined
    const frames = framesOf(drawing, await each(pictures, asPixels))
    return encodeFilm({ frames, fps: movie.fps, side: mask, sound: sound?.(), quality })
  }
  if ('scene' in drawing) {
    const picture = await drawing.scene(drawing.width)
    const raw = { width: picture.width, height: picture.height, channels: 4 } as const
    return sharp(toBytes(picture), { raw }).removeAlpha().webp({ quality: 84, smartSubsample: true }).toBuffer()
  }
  if ('film' in drawing) {
    const { film, width, height, ms } = drawing
    const frames = await Promise.all(film.map((svg) => still({ width, height, svg }).png().toBuffer()))
    return sharp(frames, { join: { animated: true } })
      .webp({ quality: 75, alphaQuality: 50, effort: 4, delay: film.map(() => ms), loop: 0 })
      .toBuffer()
  }
  if (drawing.path.endsWith('.png')) return asPng(drawing)
  // Lossless unless marked as a photo.
  return still(drawing)
    .webp(drawing.photo ? { quality: 90, smartSubsample: true } : { lossless: true, effort: 6 })
    .toBuffer()
}
