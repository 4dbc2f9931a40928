import type { VideoEligibility } from '@protocol/feed'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

const MEGABYTE = 1024 * 1024
/** Cameras end a little late. */
const GRACE_MS = 500

export const longestOf = ({ maxSeconds }: VideoEligibility): number => maxSeconds || 20

/** What is wrong with a video, and the limit in seconds or megabytes. What the gallery doesn't tell is right. */
export function excessOf(
  { duration = 0, size }: Pick<PickedFile, 'duration' | 'size'>,
  limits: VideoEligibility,
): { seconds: number } | { megabytes: number } | null {
  const seconds = longestOf(limits)
  if (duration > 1000 * seconds + GRACE_MS) return { seconds }
  const { maxBytes = 0 } = limits
  return maxBytes > 0 && size > maxBytes ? { megabytes: Math.round(maxBytes / MEGABYTE) } : null
}
