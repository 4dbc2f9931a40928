import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type { CutPicture } from './cutPicture.types'

export const cutPicture: CutPicture = async (
  uri,
  { x, y, w, h },
  size,
  { type, quality } = { type: 'image/jpeg', quality: 0.9 },
) => {
  const reading = ImageManipulator.manipulate(uri)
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
  for (const used of [reading, whole, cutting, picture]) used.release()
  const { width, height } = size
  return { uri: saved.uri, name: 'picture.jpg', type, size: new File(saved.uri).size, width, height }
}
