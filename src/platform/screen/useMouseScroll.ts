import type { UseMouseScroll } from './useMouseScroll.types'

/** Fingers need no help. */
export const useMouseScroll: UseMouseScroll = () => {}
