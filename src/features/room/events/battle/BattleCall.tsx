/*
 * Shows the host a button that starts the battle and everybody else a line saying that it is being
 * prepared. A tap calls `startBattle`, whose result decides whether the button rests. While it
 * rests, it is dimmed, stands still and can't be pressed; after `REST_MS` it is ready again.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { across, colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { startBattle } from './battleActions'

/** Below the seats while a battle is prepared: its host starts it, the others wait. */
export function BattleCall() {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  return (
    <View style={styles.place}>
      {isHost ? (
        <StartButton />
      ) : (
        <View style={styles.pill}>
          <MaterialIcon name="sword-cross" size={16} color={colors.gold} />
          <Text style={styles.waiting}>{t('teamBattle.battlePreparing')}</Text>
        </View>
      )}
    </View>
  )
}

/** So long the server has to start the battle before it can be asked again. */
const REST_MS = 5000

/**
 * Apart from `BattleCall`, so that the timer and the animations exist only for the host.
 */
function StartButton() {
  const t = useText('liveRoom')
  const loop = useLoop()
  const [isResting, setResting] = useState(false)
  // There is a delay only while the button rests; otherwise `false` is passed in its place.
  useAfter(isResting && REST_MS, () => setResting(false))

  // `startBattle` returns whether to rest: on false the button stays ready and can be pressed
  // again at once. The glow lies behind the gradient because it is drawn first, and both swell
  // together inside the same view.
  return (
    // What swells can't be hit well: the button itself stands still.
    <Pressable role="button" disabled={isResting} onPress={() => setResting(startBattle())}>
      <Animated.View style={isResting ? styles.resting : loop(swell, 1400)}>
        <Animated.View style={[StyleSheet.absoluteFill, styles.glow, !isResting && loop(glow, 1400)]} />
        <GradientBox colors={bothTeams} {...across} style={styles.button}>
          <Text style={styles.start}>{t('teamBattle.start')}</Text>
        </GradientBox>
      </Animated.View>
    </Pressable>
  )
}

/**
 * From the red of one team to the blue of the other, left to right.
 */
const bothTeams = ['#ef4444', '#b91c1c', '#1d4ed8', '#3b82f6'] as const

/**
 * Ends at the scale it began with, so that it can repeat without a jump. `glow` does the same and
 * runs for the same 1400, which makes the button brightest when it is largest.
 */
const swell = {
  from: { transform: [{ scale: 1 }] },
  '50%': { transform: [{ scale: 1.06 }] },
  to: { transform: [{ scale: 1 }] },
}
const glow = { from: { opacity: 0.45 }, '50%': { opacity: 1 }, to: { opacity: 0.45 } }

const styles = StyleSheet.create({
  place: { alignItems: 'center', paddingBottom: spacing.s4 },
  resting: { opacity: 0.5 },
  glow: {
    opacity: 0.5,
    borderRadius: radius.full,
    boxShadow: `0 0 18px 2px ${palette.ruby.base}`,
    pointerEvents: 'none',
  },
  button: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing.xxl,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: palette.glass.edge,
  },
  start: { ...typography.lg, fontWeight: typography.weight.extrabold, color: colors.white },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s8,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: palette.glass.edge,
    backgroundColor: palette.overlay.dimmer,
    pointerEvents: 'none',
  },
  waiting: { ...typography.md, fontWeight: typography.weight.semibold, color: colors.text },
})
