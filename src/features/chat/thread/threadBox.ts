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

/** In a busy room there would be no end to it, as on phones. */
const PAUSE_MS = 5000
const MOST_LINES = 3

/** Gets each new line as it appears. Of many, screen readers read a few, and pass over the others. */
export function hushFloods(): (line: HTMLElement | null) => void {
  let heard: readonly number[] = []
  return (line) => {
    if (!line || line.ariaLive === 'off') return
    const now = Date.now()
    heard = heard.filter((time) => now - time < PAUSE_MS)
    if (heard.length < MOST_LINES) heard = [...heard, now]
    else line.ariaLive = 'off'
  }
}
