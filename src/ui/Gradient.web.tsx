import { LinearGradient } from 'expo-linear-gradient'
import { View, type ViewStyle } from 'react-native'
import type { GradientProps } from './Gradient.types'

/**
 * Straight ones are plain styles. The library measures every box and draws it twice,
 * which a page full of cards feels; only slanted ones need that.
 */
export function Gradient(props: GradientProps) {
  const { colors, start = { x: 0, y: 0 }, end = { x: 0, y: 1 }, locations, style } = props
  const [across, down] = [Math.sign(end.x - start.x), Math.sign(end.y - start.y)]
  if (across && down) return <LinearGradient {...props} />

  const angle = across ? 90 * across : 90 + 90 * down
  const stops = colors.map((color, i) => (locations ? `${color} ${100 * (locations[i] ?? 1)}%` : color))
  const backgroundImage = `linear-gradient(${angle}deg, ${stops.join(', ')})`
  return <View style={[style, { backgroundImage } as ViewStyle]} />
}
