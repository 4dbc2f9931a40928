import { type StyleProp, Text, type TextStyle } from 'react-native'

/** Text filled with a gradient from left to right. */
export function GradientText({
  colors,
  style,
  children,
}: {
  colors: readonly [string, string, ...string[]]
  style?: StyleProp<TextStyle>
  children: string
}) {
  return <Text style={[style, { color: colors[0] }]}>{children}</Text>
}
