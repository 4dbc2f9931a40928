import type { DropHeldPress } from './dropHeldPress.types'

/** Here a press ends with what it began on. */
export const dropHeldPress: DropHeldPress = () => {}
