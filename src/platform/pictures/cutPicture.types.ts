import type { CropRect } from '@protocol/rooms'
import type { PickedFile } from './pickMedia.types'

type Size = { width: number; height: number }
type Form = { type: string; quality: number }

/** Draws a part of a picture, as it is seen after the photo's own rotation, in this size: a JPEG, or a PNG. */
export type CutPicture = (uri: string, part: CropRect, size: Size, form?: Form) => Promise<PickedFile>
