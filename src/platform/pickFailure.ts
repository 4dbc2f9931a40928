import type { PickedFile, PickOptions } from './pickMedia.types'

export const pickFailure = (code: 'NO_ACCESS' | 'TOO_LARGE' | 'UNREADABLE') =>
  Object.assign(new Error(`Nothing picked: ${code}`), { code })

export function refuseLarge(files: PickedFile[], { maxBytes = Number.POSITIVE_INFINITY }: PickOptions): PickedFile[] {
  if (files.some(({ size }) => size > maxBytes)) throw pickFailure('TOO_LARGE')
  return files
}

/** Size of a picture that is too long for `maxSide`; undefined when it fits. Those that may move can't be redrawn. */
export function smallerSize(
  { type, width, height }: Pick<PickedFile, 'type' | 'width' | 'height'>,
  maxSide = Number.POSITIVE_INFINITY,
): { width: number; height: number } | undefined {
  const share = maxSide / Math.max(width, height)
  if (share >= 1 || !/jpeg|png|heic/.test(type)) return undefined
  return { width: Math.round(width * share), height: Math.round(height * share) }
}
