export type Size = { width: number; height: number }
export type Point = { x: number; y: number }
/** Where the bubble was dropped: at which side, and how far from the top. */
export type BubbleRest = { side: 'left' | 'right'; y: number }

/** How large something is that can be dragged to the sides, and where it may rest. */
export type BubbleRules = {
  size: number
  /** Kept free above and below. */
  top: number
  bottom: number
  /** From the left edge to where it rests there, and from its rest at the right to the right edge. */
  left: number
  right: number
  /** A touch that moves no farther than this is a tap. */
  tapPx: number
}

/** Of the minimised room: header and tabs stay free. */
export const roomBubble: BubbleRules = { size: 64, top: 60, bottom: 144, left: 16, right: 99, tapPx: 5 }

export const firstRest = ({ height }: Size): BubbleRest => ({ side: 'right', y: 0.6 * height })

// Stands first: what runs on the thread of the drag takes along what is defined by then.
function heldY(y: number, { height }: Size, { top, bottom }: BubbleRules): number {
  'worklet'
  // In an area lower than that, the header counts: below it the bubble can be seen.
  return Math.max(Math.min(y, height - bottom), top)
}

/** Dropped anywhere, also beyond the edge, the bubble goes to the nearer side. */
export function restAfterDrop({ x, y }: Point, area: Size, rules: BubbleRules): BubbleRest {
  'worklet'
  const held = Math.min(Math.max(x, 0), area.width - rules.size)
  return { side: held < area.width / 2 ? 'left' : 'right', y: heldY(y, area, rules) }
}

/** Within reach, whatever has become of the area since the bubble was dropped. */
export function bubblePlace({ side, y }: BubbleRest, area: Size, rules: BubbleRules): Point {
  'worklet'
  return { x: side === 'left' ? rules.left : area.width - rules.right, y: heldY(y, area, rules) }
}
