import { Text, type TextStyle, View } from 'react-native'
import { edge, gold, letters } from './giftCountLook'

/** How many gifts a copy stands for. One text in place of a phone's six: dozens of them appear at once. */
export function GiftCountLabel({ text }: { text: string }) {
  return (
    <View style={letters.line}>
      <Text style={[letters.text, filled]}>{text}</Text>
    </View>
  )
}

const filled = {
  color: 'transparent',
  backgroundImage: `linear-gradient(${gold.join()})`,
  backgroundClip: 'text',
  WebkitTextStroke: `${edge.width}px ${edge.color}`,
} as TextStyle
