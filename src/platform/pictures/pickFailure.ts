import { ownFiles } from '../storage/ownFiles'
import type { PickedFile, PickOptions } from './pickMedia.types'

export type PickFailureCode =
  'NO_ACCESS' | 'BLOCKED' | 'NO_CAMERA' | 'TOO_MANY' | 'TOO_LARGE' | 'TOO_LONG' | 'UNREADABLE'

export const pickFailure = (code: PickFailureCode) => Object.assign(new Error(`Nothing picked: ${code}`), { code })

/** As many as were asked for: neither browsers nor older galleries know a limit. */
export function upToMax<Picked>(picked: readonly Picked[], { max = 1, tellsTooMany }: PickOptions): Picked[] {
  if (tellsTooMany && picked.length > max) throw pickFailure('TOO_MANY')
  return picked.slice(0, max)
}

/** Gives the files back if none of them is too large or too long. */
export function refuseExcess(
  files: PickedFile[],
  { maxBytes = Number.POSITIVE_INFINITY, maxMs = Number.POSITIVE_INFINITY }: PickOptions,
): PickedFile[] {
  const isLarge = files.some(({ size }) => size > maxBytes)
  // In whole seconds, as people read it: cameras stop a little late.
  const isLong = files.some(({ duration = 0 }) => Math.floor(duration / 1000) > maxMs / 1000)
  if (!isLarge && !isLong) return files
  for (const { uri } of files) ownFiles.release(uri)
  throw pickFailure(isLarge ? 'TOO_LARGE' : 'TOO_LONG')
}
