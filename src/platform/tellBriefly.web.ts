import type { TellBriefly } from './tellBriefly.types'

/** Browsers tell such things themselves. */
export const tellBriefly: TellBriefly = () => {}
