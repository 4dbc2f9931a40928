import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text, type TextStyle } from 'react-native'
import { type FittingTextProps, linesFor } from './FittingText.types'

/** Text that shrinks until it fits its box, in one line unless it may take more. */
export function FittingText({ minScale, lines: most = 1, style, children }: FittingTextProps) {
  const lines = linesFor(children, most)
  const text = useRef<Text>(null)
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}

  function fit() {
    const element = text.current as unknown as HTMLElement | null
    if (!element) return
    // Every change makes the browser lay out the page before it can measure the next text. Most fit as they are.
    const full = `${fontSize}px`
    if (element.style.fontSize && element.style.fontSize !== full) element.style.fontSize = full
    if (lines > 1) return shrink(element, fontSize, minScale, isTooLarge)

    const { clientWidth, scrollWidth } = element
    const isCut = scrollWidth > clientWidth
    endIn(element, isCut ? 'ellipsis' : 'clip')
    if (!isCut) return
    const scale = Math.max(minScale, (clientWidth - 1) / scrollWidth)
    element.style.fontSize = `${fontSize * scale}px`
    // Icons inside keep their size, so the words have to give more.
    shrink(element, fontSize, minScale, isTooWide, scale)
    if (!isTooWide(element)) endIn(element, 'clip')
  }

  // After each drawing: any of them may bring other words.
  useLayoutEffect(fit)

  return (
    <Text
      ref={text}
      numberOfLines={lines}
      onLayout={fit}
      style={lines > 1 ? [style, wholeWords] : [narrow, style, whole]}
    >
      {children}
    </Text>
  )
}

// Widths are rounded. Too wide by less than half a point, a text would lose its last letters to "…", or their edge.
const whole = { textOverflow: 'clip', overflow: 'visible' } as TextStyle
// What doesn't cut its text would else push its neighbours away.
const narrow: TextStyle = { minWidth: 0 }
const wholeWords = { overflowWrap: 'normal' } as TextStyle

function endIn({ style }: HTMLElement, end: 'clip' | 'ellipsis'): void {
  if (style.textOverflow === end) return
  style.textOverflow = end
  style.overflow = end === 'clip' ? 'visible' : 'hidden'
}

type Check = (element: HTMLElement) => boolean
const isTooWide: Check = ({ scrollWidth, clientWidth }) => scrollWidth > clientWidth
const isTooLarge: Check = (element) => element.scrollHeight > element.clientHeight || isTooWide(element)

/** Step by step: where lines break changes with each. */
function shrink(element: HTMLElement, fontSize: number, minScale: number, isTooLong: Check, from = 1): void {
  for (let scale = from; scale > minScale && isTooLong(element); ) {
    scale = Math.max(minScale, scale - 0.05)
    element.style.fontSize = `${fontSize * scale}px`
  }
}
