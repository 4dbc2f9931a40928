import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'

type Props = {
  /** The most it may take. */
  width: number
  /** It is read from the right, and so begins there. */
  isFromRight: boolean
  /** How small it may become before it moves. */
  minScale?: number
  /** Time to read its beginning, and for the way to its end. */
  waitMs?: number
  moveMs?: number
  /** One line of text. */
  children: ReactNode
}

/** A line that is too long moves once to its end, and stays there. */
export function SlidingLine({ width, isFromRight, minScale = 1, waitMs = 1300, moveMs = 2400, children }: Props) {
  const [length, setLength] = useState(0)
  const scale = length > width ? Math.max(minScale, width / length) : 1
  const way = Math.max(0, length * scale - width)
  const slide = { ...steady, animationDelay: waitMs, animationDuration: moveMs }
  const at = (x: number) => ({ transform: [{ translateX: x }, { scale }] })
  const [start, end] = isFromRight ? [-way, 0] : [0, -way]
  return (
    // Only inside a scrolling view does a text take the width it needs.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={[styles.line, { maxWidth: width }]}
    >
      <Animated.View
        onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}
        style={[styles.text, at(start), way > 0.5 && [slide, { animationName: { from: at(start), to: at(end) } }]]}
      >
        {children}
      </Animated.View>
    </ScrollView>
  )
}

const steady = { animationFillMode: 'forwards', animationTimingFunction: 'linear' } as const

const styles = StyleSheet.create({
  line: { flexGrow: 0 },
  text: { transformOrigin: 'left' },
})
