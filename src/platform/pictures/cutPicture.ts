import { File } from 'expo-file-system'
import { Image } from 'expo-image'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { Platform } from 'react-native'
import type { CutPicture } from './cutPicture.types'

export const cutPicture: CutPicture = async (
  uri,
  { x, y, w, h },
  size,
  { type, quality } = { type: 'image/jpeg', quality: 0.9 },
) => {
  const wanted = { maxWidth: Math.ceil(size.width / w), maxHeight: Math.ceil(size.height / h) }
  const photo = Platform.OS === 'android' ? await readSmall(uri, wanted) : null
  const reading = ImageManipulator.manipulate(photo ?? uri)
  // Only now is it turned the right way, with the width and height that people see.
  const whole = await reading.renderAsync()
  const originX = Math.min(Math.round(x * whole.width), whole.width - 1)
  const originY = Math.min(Math.round(y * whole.height), whole.height - 1)
  const cutting = ImageManipulator.manipulate(whole)
  // A cheap phone has no room for a large photo twice.
  if (w < 1 || h < 1) {
    cutting.crop({
      originX,
      originY,
      width: Math.max(1, Math.min(Math.round(w * whole.width), whole.width - originX)),
      height: Math.max(1, Math.min(Math.round(h * whole.height), whole.height - originY)),
    })
  }
  const picture = await cutting.resize(size).renderAsync()
  const saved = await picture.saveAsync({
    compress: quality,
    format: type === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG,
  })
  // Each holds a whole picture in memory.
  for (const used of [photo, reading, whole, cutting, picture]) used?.release()
  const { width, height } = size
  return { uri: saved.uri, name: 'picture.jpg', type, size: new File(saved.uri).size, width, height }
}

/**
 * Many Androids make photos of 50 to 200 megapixels, and have no room for one in memory. Null for what can only be read as
 * a whole, as what moves.
 */
async function readSmall(uri: string, wanted: { maxWidth: number; maxHeight: number }) {
  const photo = await Image.loadAsync(uri, wanted).catch(() => null)
  return photo?.isAnimated ? null : photo
}
