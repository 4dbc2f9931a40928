/** A picture's address; on phones also one of the app's own by its number. '' is none. */
export type PictureAddress = string | number

/** Draws the picture, after a failure the one in its place or else the same once more. */
export function shownPicture(address: PictureAddress, fallback: PictureAddress, hasFailed: boolean): PictureAddress {
  if (address && !hasFailed) return address
  if (fallback) return fallback
  // The longer address passes by caches that remember the failure. A query may be signed, so it stays as it is.
  return typeof address === 'string' && address && !address.includes('?') ? `${address}?_r=1` : address
}
