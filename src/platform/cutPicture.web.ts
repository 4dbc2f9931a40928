import { redrawPicture } from './browserPictures'
import type { CutPicture } from './cutPicture.types'

const jpeg = { type: 'image/jpeg', quality: 0.9 }

export const cutPicture: CutPicture = async (uri, part, size) => ({
  ...(await redrawPicture(uri, part, size, jpeg)),
  name: 'picture.jpg',
  type: jpeg.type,
})
