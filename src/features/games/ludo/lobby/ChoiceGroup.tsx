import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'

/** Things of which one is chosen, under what they are. */
export const ChoiceGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <View role="radiogroup" aria-label={title} style={styles.group}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <View style={styles.items}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  group: { gap: spacing.s6 },
  title: { ...typography.h3, color: colors.text, textAlign: 'center' },
  items: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.s6 },
})
