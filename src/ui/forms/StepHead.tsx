import { StyleSheet, Text, View } from 'react-native'
import { colors, typography } from '../theme'

/** What a step is about. */
export const StepHead = ({ title, text }: { title: string; text?: string }) => (
  <View>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {text ? <Text style={styles.text}>{text}</Text> : null}
  </View>
)

const styles = StyleSheet.create({
  title: { ...typography.h2, color: colors.text },
  text: { ...typography.body, color: colors.textSecondary },
})
