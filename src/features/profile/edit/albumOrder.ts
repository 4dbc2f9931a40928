import type { AlbumPhoto } from '@protocol/album'

/** Side of a photo in the row, and what lies between two. */
export const TILE = 80
export const GAP = 8
export const PITCH = TILE + GAP

/** The place of a photo that was dragged this far to the side. Half a place to the right is enough. */
export function placeAfterDrag(from: number, dx: number, count: number): number {
  'worklet'
  return Math.min(Math.max(from + Math.round(dx / PITCH), 0), count - 1)
}

export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, place) => place !== from)
  return [...rest.slice(0, to), ...items.slice(from, from + 1), ...rest.slice(to)]
}

/** The photos as `ids` has them. Those it doesn't know come last, in their own order. */
export function inOrder(photos: readonly AlbumPhoto[], ids: readonly string[]): AlbumPhoto[] {
  const placeOf = ({ _id }: AlbumPhoto) => (ids.includes(_id) ? ids.indexOf(_id) : ids.length)
  return [...photos].sort((one, other) => placeOf(one) - placeOf(other))
}
