import type { SwallowClick } from './swallowClick.types'

/** A finger that drags presses nothing. */
export const swallowClick: SwallowClick = () => {}
