import { StyleSheet, View } from 'react-native'
import { colors, palette, radius, spacing } from '../theme'

/** "Step 2 of 3": one piece per step, filled up to the present one. */
export function StepBar({ step: [current, count] }: { step: readonly [number, number] }) {
  return (
    <View role="progressbar" aria-valuemin={0} aria-valuenow={current} aria-valuemax={count} style={styles.bar}>
      {Array.from({ length: count }, (_, i) => (
        <View key={i} style={[styles.piece, i < current && styles.done]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: spacing.s6, paddingHorizontal: spacing.lg, paddingBottom: spacing.md },
  piece: { flex: 1, height: 4, borderRadius: radius.full, backgroundColor: palette.glass.base },
  done: { backgroundColor: colors.primary },
})
