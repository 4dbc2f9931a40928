import { LinearGradient } from 'expo-linear-gradient'
import { processColor } from 'react-native'
import type { GradientProps } from './Gradient.types'

export const Gradient = (props: GradientProps) => <LinearGradient {...props} colors={fading(props.colors)} />

/** To phones 'transparent' is a clear black, and anything that fades to it turns grey on the way. */
function fading<Colors extends GradientProps['colors']>(colors: Colors): Colors {
  const clear = (color = 'transparent') =>
    `#${(Number(processColor(color)) & 0xffffff).toString(16).padStart(6, '0')}00`
  const all = colors.map((color, i) => (color === 'transparent' ? clear(colors[i + 1] ?? colors[i - 1]) : color))
  return all as unknown as Colors
}
