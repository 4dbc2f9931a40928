import MaskedView from '@react-native-masked-view/masked-view'
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'
import { across } from '../theme'
import { useSeen } from '../useSeen'
import { FittingText } from './FittingText'
import { type GradientTextProps, slide } from './GradientText.types'

/** Text filled with a gradient from left to right. */
export function GradientText({ colors, sliding = false, style, numberOfLines, minScale, children }: GradientTextProps) {
  const { box, text } = separate(StyleSheet.flatten(style))
  const letters = minScale ? (
    <FittingText minScale={minScale} lines={numberOfLines} style={text}>
      {children}
    </FittingText>
  ) : (
    <Text numberOfLines={numberOfLines} style={text}>
      {children}
    </Text>
  )
  return (
    <MaskedView accessible accessibilityRole="text" accessibilityLabel={children} style={box} maskElement={letters}>
      {/* The mask takes no room. These letters, which nobody sees, take it. */}
      <View style={styles.unseen}>{letters}</View>
      {sliding ? (
        <SlidingColors colors={colors} />
      ) : (
        <LinearGradient colors={colors} {...across} style={StyleSheet.absoluteFill} />
      )}
    </MaskedView>
  )
}

function SlidingColors({ colors }: Pick<GradientTextProps, 'colors'>) {
  const isSeen = useSeen()
  return (
    <Animated.View style={[styles.strip, sliding, { animationPlayState: isSeen ? 'running' : 'paused' }]}>
      <LinearGradient
        colors={[...Array.from({ length: rounds }, () => colors).flat(), colors[0]] as [string, string]}
        {...across}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  )
}

/** What places the text among its neighbours belongs to the masked view, what shapes letters to both texts in it. */
function separate(style: TextStyle = {}): { box: ViewStyle; text: TextStyle } {
  const isOfText = ([key]: [string, unknown]) => /^(color|font|text|letter|line|writing|includeFont)/.test(key)
  const entries = Object.entries(style)
  return {
    box: Object.fromEntries(entries.filter((entry) => !isOfText(entry))),
    // The mask lets through as much as the letters are opaque.
    text: { ...Object.fromEntries(entries.filter(isOfText)), color: 'black' },
  }
}

/** Wide enough for a name across a whole page. */
const rounds = 6
const sliding = {
  animationName: { from: { transform: [{ translateX: 0 }] }, to: { transform: [{ translateX: -slide.width }] } },
  animationDuration: slide.ms,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  strip: { position: 'absolute', top: 0, bottom: 0, left: 0, width: rounds * slide.width },
})
