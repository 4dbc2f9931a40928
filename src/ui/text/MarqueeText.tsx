import { useState } from 'react'
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'
import { runsFromTheRight } from '@/i18n/isolate'
import { useLoop } from '../useLoop'

export type MarqueeTextProps = {
  text: string
  style?: StyleProp<TextStyle>
  /** Points per second. */
  speed?: number
  /** Between the end of the text and its beginning. */
  gap?: number
  /** Rest before each round. */
  startDelayMs?: number
}

/** One line. A text wider than its box runs through it, again and again. */
export function MarqueeText({ text, style, speed = 40, gap = 44, startDelayMs = 5000 }: MarqueeTextProps) {
  const loop = useLoop()
  const [boxWidth, setBoxWidth] = useState(0)
  const [textWidth, setTextWidth] = useState(0)
  const isRunning = boxWidth > 0 && textWidth > boxWidth + 1
  const way = Math.ceil(textWidth) + gap
  // Read from the right, the second copy's beginning shows first, and then the first one's.
  const [start, end] = runsFromTheRight(text) ? [boxWidth - textWidth - way, boxWidth - textWidth] : [0, -way]
  const ms = startDelayMs + (way / speed) * 1000
  const line = (
    <Text numberOfLines={1} onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)} style={style}>
      {text}
    </Text>
  )

  return (
    // Only inside a scrolling view does a text take the width it needs.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}
      style={styles.box}
    >
      {isRunning ? (
        // Another text, or another width, starts over.
        <Animated.View
          key={`${text} ${way}`}
          style={[styles.strip, { gap }, loop(round(start, end, startDelayMs / ms), ms), styles.steady]}
        >
          {line}
          <Text aria-hidden numberOfLines={1} style={style}>
            {text}
          </Text>
        </Animated.View>
      ) : (
        line
      )}
    </ScrollView>
  )
}

/** One round: at rest for this share of the time, then all the way. */
function round(start: number, end: number, rest: number) {
  const at = (x: number) => ({ transform: [{ translateX: x }] })
  return { from: at(start), [`${rest * 100}%`]: at(start), to: at(end) }
}

const styles = StyleSheet.create({
  box: { flexGrow: 0, pointerEvents: 'none' },
  strip: { flexDirection: 'row' },
  steady: { animationTimingFunction: 'linear' } as ViewStyle,
})
