import { StyleSheet, Text, View } from 'react-native'
import { colors, fonts } from '@/ui/theme'

/** A number that reads on anything: an edge and a shadow lie around it. */
export function StrokeText({ text, color }: { text: string; color: string }) {
  return (
    <View>
      {edge.map((shift, i) => (
        <Text key={i} aria-hidden allowFontScaling={false} style={[styles.text, styles.edge, { transform: [shift] }]}>
          {text}
        </Text>
      ))}
      <Text allowFontScaling={false} style={[styles.text, styles.face, { color }]}>
        {text}
      </Text>
    </View>
  )
}

const edge = [{ translateX: -0.5 }, { translateX: 0.5 }, { translateY: -0.5 }, { translateY: 0.5 }]

const styles = StyleSheet.create({
  text: { fontFamily: fonts.sans, fontSize: 22, fontWeight: 'bold', fontStyle: 'italic', includeFontPadding: false },
  face: { textShadowColor: colors.overlayStrong, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 4 },
  edge: { position: 'absolute', color: '#00000033' },
})
