import { useUncovered } from '@/core/useUncovered'
import { useSurfaceVisible } from './useSurfaceVisible'

/** `wanted`, but false while another page covers the one around the caller, or the app is in the background: for endless animations. */
export const useSeen = (wanted = true): boolean => useSurfaceVisible(useUncovered() && wanted)
