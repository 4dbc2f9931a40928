/** A line moves this far to the right. */
const LARGEST = 90
/** From here on, letting go answers it. */
export const TRIGGER = 64

/** Where a line lies after the finger has gone this far, and whether it has just become ready to be answered. */
export function swipeTo(travel: number, before: number): { offset: number; isReadyNow: boolean } {
  'worklet'
  const offset = Math.min(LARGEST, Math.max(0, travel))
  return { offset, isReadyNow: offset >= TRIGGER && before < TRIGGER }
}
