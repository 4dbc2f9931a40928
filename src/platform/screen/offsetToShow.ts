type Part = { top: number; height: number }
type Shown = { offset: number; height: number }

/** Between a field and the edge it would otherwise touch. */
const GAP = 12

/** How far to scroll so that a part of the content is in view. What is taller than the view shows its beginning. */
export function offsetToShow({ top, height }: Part, shown: Shown): number {
  const lowest = Math.max(0, top - GAP)
  const highest = top + height + GAP - shown.height
  return Math.min(lowest, Math.max(highest, shown.offset))
}
