import { type StyleProp, Text, type TextStyle } from 'react-native'

export type ColoredUsernameProps = {
  username?: string
  vipLevel?: number
  nickEffect?: string | null
  style?: StyleProp<TextStyle>
  numberOfLines?: number
  /** Whether a moving name effect moves. */
  animated?: boolean
}

/** A user's name in the colours they have earned or bought. */
export function ColoredUsername({ username, style, numberOfLines }: ColoredUsernameProps) {
  return (
    <Text style={style} numberOfLines={numberOfLines}>
      {username}
    </Text>
  )
}
