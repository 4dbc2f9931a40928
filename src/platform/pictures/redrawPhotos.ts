import { ownFiles } from '../storage/ownFiles'
import { cutPicture } from './cutPicture'
import { pickFailure } from './pickFailure'
import type { PickedFile, PickOptions } from './pickMedia.types'

const whole = { x: 0, y: 0, w: 1, h: 1 }

type Form = Pick<PickedFile, 'name' | 'type' | 'width' | 'height'>

/** Phones go on calling a file "HEIC" that they have turned into a JPEG. */
export const nameFor = (type: string, name: string): string =>
  type === 'image/jpeg' ? name.replace(/\.(?!jpe?g$)\w+$/i, '.jpg') : name

/** What a photo becomes when it is drawn anew. Undefined for what may move, and would stand still afterwards. */
export function redrawnForm({ name, type, width, height }: Form, maxSide: number): Form | undefined {
  if (/^video|gif|webp/.test(type)) return undefined
  const share = Math.min(1, maxSide / Math.max(width, height))
  const size = { width: Math.max(1, Math.round(width * share)), height: Math.max(1, Math.round(height * share)) }
  const newType = type === 'image/png' ? type : 'image/jpeg'
  return { name: nameFor(newType, name), type: newType, ...size }
}

/**
 * Draws photos anew where `maxSide` asks for it. What the camera noted in them, such as the place, stays behind.
 * One after the other: a cheap phone has no room for several whole ones.
 */
export async function redrawPhotos(photos: PickedFile[], { maxSide, quality }: PickOptions): Promise<PickedFile[]> {
  if (!maxSide) return photos
  const redrawn: PickedFile[] = []
  try {
    for (const photo of photos) redrawn.push(await redraw(photo, redrawnForm(photo, maxSide), quality))
    return redrawn
  } catch (error) {
    // One that can't be read keeps all others back.
    for (const { uri } of [...photos, ...redrawn]) ownFiles.release(uri)
    throw error
  }
}

async function redraw(photo: PickedFile, form: Form | undefined, quality = 1): Promise<PickedFile> {
  if (!form) return photo
  const drawn = await cutPicture(photo.uri, whole, form, { type: form.type, quality }).catch(() => {
    throw pickFailure('UNREADABLE')
  })
  ownFiles.release(photo.uri)
  return { ...drawn, ...form }
}
