import { redrawPicture } from './browserPictures'
import type { CutPicture } from './cutPicture.types'

export const cutPicture: CutPicture = async (uri, part, size, form = { type: 'image/jpeg', quality: 0.9 }) => ({
  ...(await redrawPicture(uri, part, size, form)),
  name: 'picture.jpg',
  type: form.type,
})
