import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { useAction } from '../useAction'

export type Photos = readonly PickedFile[]

export type PhotoPicking = {
  files: Photos
  max: number
  /** Gets the step from one list to the next, as `setState` does: photos take their time. */
  onChange: (change: (files: Photos) => Photos) => void
  /** They take a moment to be ready. What is sent meanwhile would leave without them. */
  onPicking: (isPicking: boolean) => void
  /** Says why none could be had, by the `code` of `pickMedia`. */
  failed: (error: unknown) => unknown
}

/** Drawn anew, photos are lighter, and no longer tell where they were taken. */
const form = { kinds: ['image'], quality: 0.8, maxSide: 2048 } as const

/** Adds photos to a list: for buttons beside its `PhotoPicks`. */
export const useAddPhotos = ({ files, max, onChange, onPicking, failed }: PhotoPicking) =>
  useAction({
    send() {
      onPicking(true)
      return pickMedia({ ...form, max: max - files.length, tellsTooMany: true }).finally(() => onPicking(false))
    },
    done: (picked) => onChange((now) => [...now, ...picked].slice(0, max)),
    failed,
  })
