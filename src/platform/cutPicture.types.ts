import type { CropRect } from '@protocol/rooms'
import type { PickedFile } from './pickMedia.types'

/** Writes a part of a picture, as it is seen after the photo's own rotation, to a JPEG of this size. */
export type CutPicture = (uri: string, part: CropRect, size: { width: number; height: number }) => Promise<PickedFile>
