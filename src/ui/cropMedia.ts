import type { CropRect } from '@protocol/rooms'
import type { PickedFile } from '@/platform/pickMedia.types'

export type CropOptions = { aspect: number; round?: boolean; width?: number; height?: number; title?: string }

/**
 * Lets somebody choose what shows. Stills come back cut; GIFs and videos keep their file and bring the part
 * to show, which the server cuts. Null when it was closed.
 */
export async function cropMedia(
  file: PickedFile,
  _options: CropOptions,
): Promise<{ file: PickedFile; crop?: CropRect } | null> {
  return { file }
}
