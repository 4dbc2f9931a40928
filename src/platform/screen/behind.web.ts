import { useLayoutEffect, useState } from 'react'
import type { View } from 'react-native'
import type { UseBehind } from './behind.types'
import { isTyping } from './isTyping'
import { takeFocus } from './takeFocus'

export const useBehind: UseBehind = (isBehind) => {
  // The view may appear later than what covers it.
  const [view, setView] = useState<View | null>(null)
  useLayoutEffect(() => (isBehind && view ? putBehind(view as unknown as HTMLElement) : undefined), [isBehind, view])
  return { ref: setView }
}

/** How many things lie in front of an element. They may go in any order. */
const inFront = new WeakMap<HTMLElement, number>()

function count(element: HTMLElement, change: number): void {
  const left = (inFront.get(element) ?? 0) + change
  inFront.set(element, left)
  element.inert = left > 0
}

/** Where the focus belongs once a notice has gone that came as its sheet closed. */
let left: HTMLElement | null = null

/** Until the answer is called. The focus then comes back to where it was, and nothing scrolls. */
export function putBehind(element: HTMLElement): () => void {
  const focused = element.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null
  let isBehind = false
  const lock = () => {
    isBehind = true
    count(element, 1)
  }
  const isBusy = focused !== null && isTyping()
  if (isBusy) focused.addEventListener('blur', lock, { once: true })
  else lock()

  return () => {
    focused?.removeEventListener('blur', lock)
    if (!isBehind) return
    count(element, -1)
    giveBack(focused)
    // A page may still be hidden, and a room that is left still have the focus: that changes with this, but after it.
    if (document.activeElement !== focused) queueMicrotask(() => giveBack(focused))
  }
}

function giveBack(focused: HTMLElement | null): void {
  const place = focused?.isConnected ? focused : left
  left = place?.closest('[inert]') ? place : null
  if (!left) takeFocus(place as unknown as View | null)
}
