/*
 * Takes a picture from a form, cuts out the wanted part, scales it and stores it as WebP.
 * `receivePicture` goes through the cheap checks first (length, type, right to move, crop) and
 * only then lets `cut` decode the content. What `cut` gives back goes to `saveFile`, so the file
 * as it was sent is not kept.
 */
import type { CropRect } from '@protocol/rooms'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import sharp from 'sharp'
import { SentFile, textsIn } from '../core/forms'
import { refuse } from '../core/refuse'
import { saveFile } from './saveFile'

type Wanted = {
  /** Names in refusals what it is for. */
  use: string
  mayMove: boolean
  maxMb?: number
  size?: [width: number, height: number]
}

/** The part to show, as the form names it. */
function cropIn({ cropX, cropY, cropW, cropH }: ReturnType<typeof textsIn>): CropRect | undefined {
  if (cropX === undefined) return undefined
  // A field that is missing beside `cropX` becomes NaN, not 0. Comparisons with NaN are false, so
  // `fits` turns it down.
  const [x = 0, y = 0, w = 0, h = 0] = [cropX, cropY, cropW, cropH].map(Number)
  // Crops are fractions of the picture. The bit above 1 forgives rounding: 0.3334 + 0.6667 =
  // 1.0001 still fits.
  const fits = (from: number, length: number) => from >= 0 && length > 0 && from + length < 1.001
  return fits(x, w) && fits(y, h) ? { x, y, w, h } : refuse('VALIDATION_ERROR', 'The crop lies outside the picture.')
}

/** Cuts a part out of a picture or GIF, usually a square, and gives its address. */
export async function receivePicture(
  { content }: SentFile,
  form: object | undefined,
  { use, mayMove, maxMb = 10, size = [512, 512] }: Wanted,
): Promise<string> {
  if (content.length > maxMb * 1024 * 1024) {
    refuse('FILE_TOO_LARGE', `Pictures have at most ${maxMb} MB as ${use}.`, 413)
  }
  const type = mediaTypeOf(content)
  // Nothing here could cut one, or turn it into a picture that moves.
  if (type?.startsWith('video/')) refuse('WRONG_FILE_TYPE', `This server takes no videos as ${use}.`)
  if (!type) refuse('WRONG_FILE_TYPE', 'Files of this type are not accepted.')
  const isMoving = type === 'image/gif'
  if (isMoving && !mayMove) refuse('VIP_REQUIRED', `GIFs are only available for VIP 5 members as ${use}.`, 403)
  const crop = cropIn(textsIn(form))
  const picture = await cut(content, isMoving, size, crop).catch(() =>
    refuse('WRONG_FILE_TYPE', 'This picture cannot be read.'),
  )
  return saveFile(new SentFile(picture, 'picture.webp'), ['image'])
}

async function cut(
  content: Buffer,
  isMoving: boolean,
  size: [width: number, height: number],
  crop: CropRect = { x: 0, y: 0, w: 1, h: 1 },
): Promise<Buffer> {
  // Sides after turning, because `extract` below cuts from the turned picture.
  const { autoOrient } = await sharp(content).metadata()
  const { width, height } = autoOrient
  // Rounding can land on the far edge: 0.999 of 100 pixels gives 100, so 99 is taken and one
  // column is left to cut.
  const left = Math.min(Math.round(crop.x * width), width - 1)
  const top = Math.min(Math.round(crop.y * height), height - 1)
  return sharp(content, { animated: isMoving })
    .autoOrient()
    .extract({
      left,
      top,
      width: Math.max(1, Math.min(Math.round(crop.w * width), width - left)),
      height: Math.max(1, Math.min(Math.round(crop.h * height), height - top)),
    })
    .resize(...size)
    .webp({ quality: 82, effort: 2 })
    .toBuffer()
}
