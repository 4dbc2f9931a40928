import { useState } from 'react'

/** As many as fill the largest phone, and a little more. */
const NEWEST = 60
/** Few enough to be drawn between two frames. */
const MORE = 10

/**
 * Browsers draw a whole list at once, so a long one begins with its newest items. Whoever reads up gets more, and keeps
 * them while new ones come in below.
 */
export function useDrawnItems<Item>(items: readonly Item[], idOf: (item: Item) => string) {
  const [firstId, setFirstId] = useState<string>()
  const [isAll, setAll] = useState(false)
  const kept = firstId === undefined ? -1 : items.findIndex((item) => idOf(item) === firstId)
  // Whoever waits at the very top gets some of an older page at once: what lies there must not shrink before it grows.
  const first = Math.max(0, kept < 0 ? items.length - NEWEST : isAll ? kept - MORE : kept)

  const beginAt = (place: number) => {
    const item = items[Math.max(0, place)]
    if (item) setFirstId(idOf(item))
    setAll(place <= 0)
  }
  return {
    /** The place of the oldest one that is drawn. */
    first,
    keep: () => beginAt(first),
    drawMore: () => beginAt(first - MORE),
    drawNewest: () => setFirstId(undefined),
  }
}
