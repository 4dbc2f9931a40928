import { useState } from 'react'
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'
import { useLoop } from './useLoop'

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
          style={[styles.strip, { gap }, loop(round(way, startDelayMs / ms), ms), styles.steady]}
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
function round(way: number, rest: number) {
  const start = { transform: [{ translateX: 0 }] }
  return { from: start, [`${rest * 100}%`]: start, to: { transform: [{ translateX: -way }] } }
}

const styles = StyleSheet.create({
  box: { flexGrow: 0, pointerEvents: 'none' },
  strip: { flexDirection: 'row' },
  steady: { animationTimingFunction: 'linear' } as ViewStyle,
})
