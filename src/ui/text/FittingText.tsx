import { Text } from 'react-native'
import { type FittingTextProps, linesFor } from './FittingText.types'

/** Text that shrinks until it fits its box, in one line unless it may take more. */
export const FittingText = ({ minScale, lines = 1, style, children }: FittingTextProps) => (
  <Text
    numberOfLines={linesFor(children, lines)}
    // Without it Android ignores soft hyphens.
    android_hyphenationFrequency={lines > 1 ? 'normal' : 'none'}
    adjustsFontSizeToFit
    minimumFontScale={minScale}
    // Its box wouldn't grow with it.
    allowFontScaling={false}
    style={style}
  >
    {children}
  </Text>
)
