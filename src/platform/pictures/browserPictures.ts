import type { CropRect } from '@protocol/rooms'

/** Browsers only. Its measures are those after the photo's own rotation. */
export async function loadPicture(uri: string): Promise<HTMLImageElement> {
  const picture = new Image()
  picture.src = uri
  await picture.decode()
  return picture
}

/** Browsers only. Draws a part of a picture anew. */
export async function redrawPicture(
  uri: string,
  { x, y, w, h }: CropRect,
  { width, height }: { width: number; height: number },
  { type, quality }: { type: string; quality?: number },
) {
  const picture = await loadPicture(uri)
  const { naturalWidth, naturalHeight } = picture
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')
  if (context) context.imageSmoothingQuality = 'high'
  context?.drawImage(
    picture,
    x * naturalWidth,
    y * naturalHeight,
    w * naturalWidth,
    h * naturalHeight,
    ...([0, 0, width, height] as const),
  )
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!blob) throw new Error('This picture cannot be drawn.')
  return { uri: URL.createObjectURL(blob), size: blob.size, width, height }
}
