import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { usePresence } from '@/ui/usePresence'

const HOLD_MS = 2000

/** A short notice above every page, for phones whose system has none. `onEnd`: its time is over; '' hides it. */
export function NetworkNotice({ text, onEnd }: { text: string; onEnd: () => void }) {
  const { mounted, progress } = usePresence(text !== '', { inMs: 180, outMs: 220 })
  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }))
  // Still to be read while the notice fades out.
  const [shown, setShown] = useState(text)
  if (text && text !== shown) setShown(text)

  useAfter(Boolean(text) && HOLD_MS, onEnd, text)

  if (!mounted) return null
  return (
    <View style={styles.place}>
      <Animated.View role="status" style={[styles.pill, fade]}>
        <Text style={styles.text}>{shown}</Text>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 110,
    alignItems: 'center',
    pointerEvents: 'none',
    // Above the sheets, too.
    zIndex: 100001,
  },
  pill: {
    maxWidth: '80%',
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.dimmer,
  },
  text: { ...typography.body, color: colors.white, textAlign: 'center' },
})
