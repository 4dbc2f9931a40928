import type { AlbumPhoto } from '@protocol/album'

export type Slide = { id: string; uri: string }

/** The profile picture, then the photos. */
export const slidesOf = (cover: string | null | undefined, album: readonly AlbumPhoto[]): Slide[] => [
  ...(cover ? [{ id: 'cover', uri: cover }] : []),
  ...album.map(({ _id, url }) => ({ id: _id, uri: url })),
]

/** The slide on each page. A copy of the last one stands before the first, and the reverse: so the row has no end. */
export function pagesOf(count: number): number[] {
  const slides = Array.from({ length: count }, (_, slide) => slide)
  return count > 1 ? [count - 1, ...slides, 0] : slides
}

/** Where the row may stay: from a copy it goes on to the slide itself. */
export const restingPage = (page: number, count: number): number => (count > 1 ? ((page - 1 + count) % count) + 1 : 0)

/** In view, or in view after the next turn to either side. */
export function isNear(slide: number, shown: number, count: number): boolean {
  const distance = Math.abs(slide - shown)
  return Math.min(distance, count - distance) <= 1
}
