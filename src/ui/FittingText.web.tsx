import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'
import type { FittingTextProps } from './FittingText.types'

/** Text that shrinks until it fits its box, in one line unless it may take more. */
export function FittingText({ minScale, lines = 1, style, children }: FittingTextProps) {
  const text = useRef<Text>(null)
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}

  function fit() {
    const element = text.current as unknown as HTMLElement | null
    if (!element) return
    element.style.fontSize = `${fontSize}px`
    element.style.textOverflow = ''
    if (lines > 1) return shrink(element, fontSize, minScale)
    const { clientWidth, scrollWidth } = element
    // Both are rounded. Too wide by less than half a point, it would lose its last letters to "…".
    if (scrollWidth <= clientWidth) {
      element.style.textOverflow = 'clip'
      return
    }
    element.style.fontSize = `${fontSize * Math.max(minScale, (clientWidth - 1) / scrollWidth)}px`
  }

  // After each drawing: any of them may bring other words.
  useLayoutEffect(fit)

  return (
    <Text ref={text} numberOfLines={lines} onLayout={fit} style={style}>
      {children}
    </Text>
  )
}

/** Where its lines break changes with every step. */
function shrink(element: HTMLElement, fontSize: number, minScale: number): void {
  for (let scale = 1; scale > minScale && element.scrollHeight > element.clientHeight; ) {
    scale = Math.max(minScale, scale - 0.05)
    element.style.fontSize = `${fontSize * scale}px`
  }
}
