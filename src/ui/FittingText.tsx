import { Text } from 'react-native'
import type { FittingTextProps } from './FittingText.types'

/** One line that shrinks until it fits its box. */
export const FittingText = ({ minScale, style, children }: FittingTextProps) => (
  <Text
    numberOfLines={1}
    adjustsFontSizeToFit
    minimumFontScale={minScale}
    // Its box wouldn't grow with it.
    allowFontScaling={false}
    style={style}
  >
    {children}
  </Text>
)
