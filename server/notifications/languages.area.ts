import type { Area } from '../core/service'

/** In which language people read: for texts that apps have no words for. */
export const area: Area = ({ seed }) => seed('languages', () => new Map())
