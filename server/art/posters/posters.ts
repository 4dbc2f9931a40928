import { indoors } from './indoors'
import { outdoors } from './outdoors'

/** What parties announce themselves with, by name. */
export const posters = new Map(Object.entries({ ...outdoors, ...indoors }))

export const posterNames = [...posters.keys()]
export const posterUrl = (name: string): string => `/art/poster/${name}.webp`
