import sharp from 'sharp'
import { type Drawing, type Picture, svg } from './style'
import { encodeSvga, type Movie, matrix } from './svga'

/** Exact at every size: the drawing is scaled before it turns into pixels. */
const still = ({ width, height = width, svg }: Picture) =>
  sharp(Buffer.from(svg), { density: 300 }).resize(width, height)

async function parts(pictures: Record<string, Picture>): Promise<Map<string, Buffer>> {
  const files = Object.entries(pictures).map(async ([name, picture]) => {
    const file = await still(picture).png({ compressionLevel: 9 }).toBuffer()
    return [name, file] as const
  })
  return new Map(await Promise.all(files))
}

/** One moment of a movie, as no picture viewer shows it. */
export async function poster(movie: Movie, pictures: Record<string, Picture>, frame: number): Promise<Buffer> {
  const files = await parts(pictures)
  const sprites = movie.sprites.map(({ picture, width, height, pose }) => {
    const now = pose(frame)
    const uri = `data:image/png;base64,${files.get(picture)?.toString('base64')}`
    return `<image href="${uri}" width="${width}" height="${height}" opacity="${now.alpha ?? 1}" transform="matrix(${matrix(width, height, now)})"/>`
  })
  return still({ width: movie.side, svg: svg(movie.side, sprites.join('')) })
    .png()
    .toBuffer()
}

/** The finished file. */
export async function render(drawing: Drawing): Promise<Uint8Array> {
  if ('movie' in drawing) {
    return encodeSvga(drawing.movie, await parts(drawing.pictures))
  }
  if ('film' in drawing) {
    const { film, width, ms } = drawing
    const frames = await Promise.all(film.map((svg) => still({ width, svg }).png().toBuffer()))
    return sharp(frames, { join: { animated: true } })
      .webp({ quality: 75, alphaQuality: 50, effort: 4, delay: film.map(() => ms), loop: 0 })
      .toBuffer()
  }
  if (drawing.path.endsWith('.png')) return still(drawing).png({ compressionLevel: 9 }).toBuffer()
  return still(drawing)
    .webp(drawing.photo ? { quality: 90, smartSubsample: true } : { lossless: true, effort: 6 })
    .toBuffer()
}
