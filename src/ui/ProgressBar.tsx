import { StyleSheet, View } from 'react-native'
import { colors, palette, radius } from './theme'

type ProgressBarProps = {
  /** How much of the way is done, from 0 to 1. */
  share: number
  /** What gets on, for screen readers. */
  name: string
  color?: string
}

/** A thin line that fills. */
export function ProgressBar({ share, name, color = colors.primary }: ProgressBarProps) {
  const percent = Math.round(100 * share)
  return (
    <View
      accessible
      role="progressbar"
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.track}
    >
      <View style={[styles.filled, { width: `${percent}%`, backgroundColor: color }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height: 6, overflow: 'hidden', borderRadius: radius.pill, backgroundColor: palette.glass.edge },
  filled: { height: '100%', borderRadius: radius.pill },
})
