import type { CropRect } from '@protocol/rooms'
import { cutPicture } from '@/platform/pictures/cutPicture'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { askOnSheet } from '../sheets/askOnSheet'

/** `width` and `height`: what stills are cut to. */
export type CropOptions = { aspect: number; round?: boolean; width?: number; height?: number; title?: string }

/** GIFs and videos bring the part to show. */
export type CroppedFile = { file: PickedFile; crop?: CropRect }

/**
 * Lets somebody choose what shows. Stills come back cut; GIFs and videos keep their file and bring the part
 * to show, which the server cuts. Null when it was closed. Fails when a still can't be read.
 */
export async function cropMedia(
  file: PickedFile,
  { width = 1024, height, ...frame }: CropOptions,
): Promise<CroppedFile | null> {
  const crop = await askOnSheet(async () => (await import('./CropSheet')).CropSheet, { file, ...frame })
  if (!crop) return null
  if (/^video\/|gif$/.test(file.type)) return { file, crop }
  return { file: await cutPicture(file.uri, crop, { width, height: height ?? Math.round(width / frame.aspect) }) }
}
