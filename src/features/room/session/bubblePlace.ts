export type Size = { width: number; height: number }
export type Point = { x: number; y: number }
/** Where the bubble was dropped: at which side, and how far from the top. */
export type BubbleRest = { side: 'left' | 'right'; y: number }

const BUBBLE = 64
/** Kept free for the header and for the tabs. */
const TOP = 60
const BOTTOM = 144

export const firstRest = ({ height }: Size): BubbleRest => ({ side: 'right', y: 0.6 * height })

// Stands first: what runs on the thread of the drag takes along what is defined by then.
function heldY(y: number, { height }: Size): number {
  'worklet'
  // In an area lower than that, the header counts: below it the bubble can be seen.
  return Math.max(Math.min(y, height - BOTTOM), TOP)
}

/** Dropped anywhere, also beyond the edge, the bubble goes to the nearer side. */
export function restAfterDrop({ x, y }: Point, area: Size): BubbleRest {
  'worklet'
  const held = Math.min(Math.max(x, 0), area.width - BUBBLE)
  return { side: held < area.width / 2 ? 'left' : 'right', y: heldY(y, area) }
}

/** Within reach, whatever has become of the area since the bubble was dropped. */
export function bubblePlace({ side, y }: BubbleRest, area: Size): Point {
  'worklet'
  return { x: side === 'left' ? 16 : area.width - 99, y: heldY(y, area) }
}
