import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { sayNotSent } from './tellNotSent'

const MAX_SIDE = 1600
/** Of the photo as it is drawn anew. */
const MAX_BYTES = 5 * 1024 * 1024

/** A photo for support; undefined when they changed their mind, or it can't be sent and they have been told. */
export async function pickSupportPhoto(tell: (code: string) => unknown = sayNotSent): Promise<PickedFile | undefined> {
  try {
    const [photo] = await pickMedia({ kinds: ['image'], max: 1, quality: 0.8, maxSide: MAX_SIDE })
    if (!photo || photo.size <= MAX_BYTES) return photo
    ownFiles.release(photo.uri)
  } catch {
    // It is no picture that this phone can read.
  }
  tell('BAD_IMAGE')
}
