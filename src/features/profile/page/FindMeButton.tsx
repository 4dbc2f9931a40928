import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** Leads into the room somebody sits in. */
export function FindMeButton({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  const t = useText('screens')
  const label = t(busy ? 'userProfile.finding' : 'userProfile.findMe')
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || busy) && styles.faint]}
    >
      {!busy && <FindMeBars />}
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  )
}

/** Bars that dance as if to a voice, each in its own time. */
function FindMeBars() {
  const loop = useLoop()
  return (
    <View style={styles.bars}>
      {dances.map(({ ms, frames }) => (
        <Animated.View key={ms} style={[styles.bar, loop(frames, ms)]} />
      ))}
    </View>
  )
}

const dances = [0, 140, 70].map((waitMs) => {
  const ms = waitMs + 1140
  const at = (afterMs: number) => `${(((waitMs + afterMs) / ms) * 100).toFixed(2)}%` as const
  const frames = {
    from: bar(0.3),
    ...(waitMs > 0 && { [at(0)]: bar(0.3) }),
    [at(340)]: bar(1),
    [at(600)]: bar(0.15),
    [at(900)]: bar(0.75),
    to: bar(0.3),
  }
  return { ms, frames }
})

/** The lower, the fainter. */
function bar(height: number) {
  return { transform: [{ scaleY: height }], opacity: 0.45 + ((height - 0.15) / 0.85) * 0.55 }
}

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', gap: 3 },
  bar: { width: 3, height: 14, borderRadius: 2, backgroundColor: colors.white },
  button: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: palette.glass.edge,
    backgroundColor: colors.accentDim,
    ...shadows.md,
  },
  faint: { opacity: 0.7 },
  label: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text },
})
