/** Whoever is this close to the newest message reads along. */
export const NEAR_END = 120
/** This close to the oldest one, more are wanted. */
export const NEAR_OLDEST = 80
/** Items that are already here are drawn this long before anybody gets to them. */
export const AHEAD = 1500
