import MaskedView from '@react-native-masked-view/masked-view'
import { StyleSheet, Text, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { edge, gold, letters } from './giftCountLook'

/** How many gifts a copy stands for: gold letters with an outline. */
export function GiftCountLabel({ text }: { text: string }) {
  return (
    <View style={letters.line}>
      <View>
        {outline.map((shift, i) => (
          <Text key={i} style={[letters.text, styles.edge, { transform: [shift] }]}>
            {text}
          </Text>
        ))}
        <MaskedView maskElement={<Text style={letters.text}>{text}</Text>}>
          <GradientBox colors={gold}>
            {/* The mask takes no room. These letters, which nobody sees, take it. */}
            <Text style={[letters.text, styles.unseen]}>{text}</Text>
          </GradientBox>
        </MaskedView>
      </View>
    </View>
  )
}

const outline = [
  { translateX: -edge.width },
  { translateX: edge.width },
  { translateY: -edge.width },
  { translateY: edge.width },
]

const styles = StyleSheet.create({
  edge: { position: 'absolute', color: edge.color },
  unseen: { opacity: 0 },
})
