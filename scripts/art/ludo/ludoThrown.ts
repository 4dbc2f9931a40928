import { emojiShape } from '../glow'
import type { Drawing } from '../style'
import { ludoStill, rim } from './ludoStyle'

/** What players throw at each other, on a card and in the air. On 100 × 100 units. */
const things: readonly (readonly [id: string, emoji: string, lean: number])[] = [
  ['rose', '1f339', 24],
  ['egg', '1f95a', 14],
  ['tomato', '1f345', -8],
  ['slipper', '1fa74', 22],
  ['kiss', '1f48b', 0],
]

export const drawings: Drawing[] = things.map(([id, emoji, lean]) =>
  ludoStill(
    { name: `prank/prank_${id}`, pixels: 168 },
    async () =>
      `${rim(2)}<g filter="url(#rim)"><g transform="rotate(${lean} 50 50) translate(5 5) scale(0.450)">${await emojiShape(emoji)}</g></g>`,
  ),
)
