import { StyleSheet, View } from 'react-native'
import { colors, palette, radius } from '@/ui/theme'
import { FAMILY_GOLD } from '../familyArt'

/** A bar that is filled by `share`, from 0 to 1; green once what it measures is done. */
export function ProgressLine({ share, isDone, name }: { share: number; isDone?: boolean; name: string }) {
  const percent = Math.round(100 * share)
  return (
    <View
      role="progressbar"
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.track}
    >
      <View style={[styles.filled, { width: `${percent}%` }, isDone && styles.done]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height: 6, overflow: 'hidden', borderRadius: radius.pill, backgroundColor: palette.glass.edge },
  filled: { height: '100%', borderRadius: radius.pill, backgroundColor: FAMILY_GOLD },
  done: { backgroundColor: colors.success },
})
