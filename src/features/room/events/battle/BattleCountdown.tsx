import { StyleSheet, Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { clock } from '@/core/times'
import { useNow } from '@/core/useNow'
import { colors, palette, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { secondsLeftOf } from './battleFigures'
import type { ActiveBattle } from './battleState'

const LAST_SECONDS = 30

type BattleCountdownProps = {
  /** Null while one is prepared. */
  battle: Pick<ActiveBattle, 'endsAt' | 'duration'> | null
  size?: 'small' | 'large'
}

/** Counts down to the end, red and beating towards it. It ends nothing: that is for the server. */
export function BattleCountdown({ battle, size = 'small' }: BattleCountdownProps) {
  const loop = useLoop()
  const now = useNow(1000, battle !== null)
  const left = battle && secondsLeftOf(battle, now)
  const isEnding = left !== null && left > 0 && left <= LAST_SECONDS
  const { text, beat, ms } = looks[size]
  return (
    <Animated.View style={isEnding && loop(beat, ms)}>
      <Text role="timer" style={[styles.time, text, isEnding && styles.ending]}>
        {left === null ? '--:--' : clock(left, 'm:ss')}
      </Text>
    </Animated.View>
  )
}

const beatTo = (scale: number) => ({
  from: { transform: [{ scale: 1 }] },
  '50%': { transform: [{ scale }] },
  to: { transform: [{ scale: 1 }] },
})

const looks = {
  small: { text: { fontSize: 16, lineHeight: 20 }, beat: beatTo(1.18), ms: 760 },
  large: { text: { fontSize: 22, lineHeight: 26 }, beat: beatTo(1.22), ms: 800 },
}

const styles = StyleSheet.create({
  time: {
    fontFamily: typography.md.fontFamily,
    fontWeight: typography.weight.extrabold,
    fontVariant: ['tabular-nums'],
    color: colors.white,
    textAlign: 'center',
  },
  ending: {
    color: colors.error,
    textShadowColor: palette.ruby.base,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 8,
  },
})
