import { useInFront } from '@/core/pages/useInFront'
import { useSurfaceVisible } from './useSurfaceVisible'

/**
 * `wanted`, but false while another page or a room covers the one around the caller, or the app is in the background:
 * for endless animations and read marks.
 */
export const useSeen = (wanted = true): boolean => useSurfaceVisible(useInFront() && wanted)
