import { within } from '../view/tableGeometry'
import type { Place } from './avatarPlaces'

type Table = { anchor: Place; width: number; height: number; scale: number; hasItems: boolean }

/** Where the card lies on the table, and how large it is: beside somebody's picture, which its pointer shows. */
export function prankCardPlace({ anchor, width, height, scale, hasItems }: Table) {
  const s = within(0.8, scale, 1.15)
  const cardWidth = Math.min(width - 16, 330 * s)
  const cell = (cardWidth - 52 * s) / 5
  const cardHeight = 58 * s + (hasItems ? 2 * (cell + 20 * s) + 6 * s : 0)

  const middle = anchor.x + anchor.w / 2
  const isBelow = anchor.y + anchor.h / 2 < height / 2
  const left = within(8, middle - cardWidth / 2, width - cardWidth - 8)
  const top = isBelow ? anchor.y + anchor.h + 10 * s : anchor.y - 10 * s - cardHeight
  return {
    s,
    cell,
    isBelow,
    card: { left, top: within(4, top, height - cardHeight - 4), width: cardWidth, height: cardHeight },
    /** Of the pointer, within the card. */
    pointerLeft: within(14 * s, middle - left - 7 * s, cardWidth - 28 * s),
  }
}
