import type { TellBriefly } from './tellBriefly.types'

/** An iPhone has no notice of its own for this. */
export const tellBriefly: TellBriefly = (text, draw) => draw(text)
