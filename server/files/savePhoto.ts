import type { MessageMedia } from '@protocol/chat'
import sharp from 'sharp'
import { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import { saveFile } from './saveFile'

/** Chats show photos as squares of this many pixels. */
const SMALL = 400

export const smallCopy = (photo: Buffer): Promise<Buffer> =>
  sharp(photo).autoOrient().resize(SMALL, SMALL).webp({ quality: 80, effort: 2 }).toBuffer()

/** Keeps a photo, and a small copy. */
export async function savePhoto(photo: SentFile): Promise<MessageMedia> {
  const compressedUrl = await saveFile(photo, ['image'])
  const small = await smallCopy(photo.content).catch(() => refuse('WRONG_FILE_TYPE', 'This picture cannot be read.'))
  return { compressedUrl, thumbnailUrl: await saveFile(new SentFile(small, 'small.webp'), ['image']) }
}
