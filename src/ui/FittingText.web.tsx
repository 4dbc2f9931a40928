import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'
import type { FittingTextProps } from './FittingText.types'

/** One line that shrinks until it fits its box. */
export function FittingText({ minScale, style, children }: FittingTextProps) {
  const text = useRef<Text>(null)
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {}

  function fit() {
    const element = text.current as unknown as HTMLElement | null
    if (!element) return
    element.style.fontSize = `${fontSize}px`
    const { clientWidth, scrollWidth } = element
    if (scrollWidth <= clientWidth) return
    // Both are rounded: a point to spare, or the last letter is cut.
    element.style.fontSize = `${fontSize * Math.max(minScale, (clientWidth - 1) / scrollWidth)}px`
  }

  // After each drawing: any of them may bring other words.
  useLayoutEffect(fit)

  return (
    <Text ref={text} numberOfLines={1} onLayout={fit} style={style}>
      {children}
    </Text>
  )
}
