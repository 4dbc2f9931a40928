import { useEffect, useState } from 'react'

/** Fewer than are always drawn below the reader's row. */
const STEP = 3
/** By then the list knows how far the browser has scrolled on. */
const STEP_MS = 80

/**
 * For browsers. They hold the row that somebody reads while others come in front of it, as long as it is drawn. A list
 * draws the rows from one number to another, so after several new ones at once that row would no longer be among them.
 */
export function useInSteps<Line extends { key: string }>(lines: readonly Line[], isOn: boolean): readonly Line[] {
  const [first, setFirst] = useState(lines[0]?.key)
  const waiting = isOn ? lines.findIndex(({ key }) => key === first) : 0
  // Nothing waits, or the row that stood first has gone.
  if (waiting <= 0 && first !== lines[0]?.key) setFirst(lines[0]?.key)

  const next = waiting > 0 ? lines[Math.max(0, waiting - STEP)]?.key : undefined
  useEffect(() => {
    if (next === undefined) return
    const timer = setTimeout(() => setFirst(next), STEP_MS)
    return () => clearTimeout(timer)
  }, [next])
  return waiting > 0 ? lines.slice(waiting) : lines
}
