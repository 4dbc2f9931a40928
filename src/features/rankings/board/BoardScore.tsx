import type { BoardCategory } from '@protocol/rankings'
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { Icon } from '@/ui/Icon'
import { spacing, typography } from '@/ui/theme'
import { categories } from './boards'

/** What somebody is ranked by. */
export function BoardScore({ category, value }: { category: BoardCategory; value: number }) {
  const { color, icon } = categories[category]
  return (
    <View style={styles.score}>
      <Icon name={icon} size={14} color={color} />
      <Text numberOfLines={1} style={[styles.value, { color }]}>
        {short(value, 'ranking')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  score: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  value: { ...typography.md, fontWeight: typography.weight.bold },
})
