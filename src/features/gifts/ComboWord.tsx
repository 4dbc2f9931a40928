import Animated, { css } from 'react-native-reanimated'
import { ComboLetters } from './ComboLetters'
import type { ComboLettersProps } from './ComboLetters.types'

/** A word that pops up and is gone after a moment. Drawn afresh, it pops again. */
export const ComboWord = (letters: ComboLettersProps) => (
  <Animated.View style={styles.pop}>
    <ComboLetters {...letters} />
  </Animated.View>
)

const styles = css.create({
  pop: {
    animationName: {
      '0%': { opacity: 1, transform: [{ scale: 2.5 }] },
      '20%': { transform: [{ scale: 0.55 }] },
      '30%': { transform: [{ scale: 1 }] },
      '90%': { opacity: 1 },
      '100%': { opacity: 0, transform: [{ scale: 1 }] },
    },
    animationDuration: 800,
    animationTimingFunction: 'ease-in-out',
    animationFillMode: 'both',
  },
})
