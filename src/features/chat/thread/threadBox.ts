import type { View } from 'react-native'

/** A box that counts from its lower end: upwards it goes below 0. */
export const elementOf = (box: View | null) => box as unknown as HTMLElement | null

export type Ends = { toEnd: number; toOldest: number }

export function endsOf({ scrollTop, scrollHeight, clientHeight }: HTMLElement): Ends {
  return { toEnd: -scrollTop, toOldest: scrollHeight - clientHeight + scrollTop }
}

export function scrollToEnd(element: HTMLElement | null): void {
  // Not "scrollTo", which React Native puts its own in place of.
  if (element && element.scrollTop !== 0) element.scroll({ top: 0, behavior: 'smooth' })
}

/** A finger that moves this far up or down moves the list. */
const DRAG_PX = 10

/** Tells once for each finger that drags the box. */
export function watchDrags(element: HTMLElement, onDrag: () => void): () => void {
  const off = new AbortController()
  const quietly = { signal: off.signal, passive: true }
  let from: Touch | undefined
  const begin = ({ touches }: TouchEvent) => {
    from = touches[0]
  }
  const move = ({ touches: [touch] }: TouchEvent) => {
    if (!from || !touch || Math.abs(touch.clientY - from.clientY) < DRAG_PX) return
    from = undefined
    onDrag()
  }
  element.addEventListener('touchstart', begin, quietly)
  element.addEventListener('touchmove', move, quietly)
  return () => off.abort()
}
