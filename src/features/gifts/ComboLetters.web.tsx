import { Text, type TextStyle } from 'react-native'
import { fonts } from '@/ui/theme'
import type { ComboLettersProps } from './ComboLetters.types'

/** Slanted letters with an outline and a glow. */
export const ComboLetters = ({ text, size, fill, stroke }: ComboLettersProps) => (
  <Text style={[letters, { fontSize: size, lineHeight: size * 1.3, color: fill, ...outline(fill, stroke) }]}>
    {text}
  </Text>
)

const letters = { fontFamily: fonts.sans, fontStyle: 'italic', fontWeight: '800', paddingHorizontal: 8 } as const

const outline = (fill: string, stroke: string) =>
  ({
    WebkitTextStroke: `4px ${stroke}`,
    // Half of the line would lie over the letters.
    paintOrder: 'stroke fill',
    textShadow: `0 0 10px ${fill}66, 0 1px 4px ${stroke}`,
  }) as TextStyle
