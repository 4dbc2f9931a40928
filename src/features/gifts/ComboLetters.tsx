import { StyleSheet, Text, View } from 'react-native'
import { fonts } from '@/ui/theme'
import type { ComboLettersProps } from './ComboLetters.types'

/** Slanted letters with an outline and a glow. Phones draw no outlines: here copies stick out behind them. */
export function ComboLetters({ text, size, fill, stroke }: ComboLettersProps) {
  const letters = [styles.letters, { fontSize: size, lineHeight: size * 1.3 }]
  return (
    <View>
      {edges.map(([left, top], i) => (
        <Text
          key={i}
          aria-hidden
          allowFontScaling={false}
          style={[letters, styles.edge, { left, top, color: stroke, textShadowColor: i ? stroke : fill }]}
        >
          {text}
        </Text>
      ))}
      <Text allowFontScaling={false} style={[letters, { color: fill }]}>
        {text}
      </Text>
    </View>
  )
}

const edges: [number, number][] = [
  [-1.5, -1],
  [1.5, -1],
  [-1.5, 1.5],
  [1.5, 1.5],
]

const styles = StyleSheet.create({
  // They lean out of their line, and would be cut there.
  letters: {
    fontFamily: fonts.sans,
    fontStyle: 'italic',
    fontWeight: '800',
    paddingHorizontal: 8,
    includeFontPadding: false,
  },
  edge: { position: 'absolute', textShadowRadius: 10, textShadowOffset: { width: 0, height: 0 } },
})
