import type { ScoreboardState } from '@protocol/scoreboard'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { clock } from '@/core/times'
import { useAfter } from '@/core/useAfter'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { across, colors, radius, spacing, typography } from '@/ui/theme'
import { closeBoardAfterAsking, refreshBoard, restartRound } from './boardActions'
import { countedSeconds } from './boardClock'
import { COUNT_BAR, SCOREBOARD_ART } from './scoreboardLook'

type ScoreboardCountBarProps = { board: ScoreboardState; isHost: boolean }

/** Above the seats: how long the round goes on, or how long it has gone on. Between rounds its host starts anew. */
export function ScoreboardCountBar({ board, isHost }: ScoreboardCountBarProps) {
  return (
    <View style={styles.place}>
      {board.status === 'running' ? <Counting board={board} isHost={isHost} /> : <Restart isHost={isHost} />}
    </View>
  )
}

function Counting({ board, isHost }: ScoreboardCountBarProps) {
  const t = useText('liveRoom')
  const seconds = countedSeconds(board, useNow())
  // The server ends the round. Whoever has missed that asks how the board stands, once.
  useAfter(!board.isManual && seconds === 0 && GRACE_MS, refreshBoard, board.roundId)
  return (
    <Pill>
      <Text allowFontScaling={false} style={styles.label}>
        {t(board.isManual ? 'scoreboard.ongoing' : 'scoreboard.countdown')}
      </Text>
      {board.isManual || seconds > FINAL_SECONDS ? (
        <Text allowFontScaling={false} role="timer" style={styles.time}>
          {clock(seconds, '[hh:]mm:ss')}
        </Text>
      ) : (
        // Each of the last seconds jumps in anew.
        <Animated.View key={seconds} style={seconds > 0 && styles.beat}>
          <Text allowFontScaling={false} role="timer" style={[styles.time, styles.final]}>
            {seconds}
          </Text>
        </Animated.View>
      )}
      {isHost && (
        <Pressable
          role="button"
          aria-label={t('common:buttons.close')}
          onPress={closeBoardAfterAsking}
          style={({ pressed }) => [styles.close, pressed && styles.pressed]}
        >
          <FrescoImage source={SCOREBOARD_ART.close} style={styles.cross} />
        </Pressable>
      )}
    </Pill>
  )
}

const FINAL_SECONDS = 5
const GRACE_MS = 1500

function Restart({ isHost }: { isHost: boolean }) {
  const t = useText('liveRoom')
  // A double tap starts one round.
  const restart = () => {
    shieldPresses()
    restartRound()
  }
  return (
    <Pressable
      role={isHost ? 'button' : undefined}
      disabled={!isHost}
      onPress={restart}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <Pill>
        <Text allowFontScaling={false} style={styles.time}>
          {t(isHost ? 'scoreboard.restart' : 'scoreboard.nextRound')}
        </Text>
      </Pill>
    </Pressable>
  )
}

const Pill = ({ children }: { children: React.ReactNode }) => (
  <GradientBox colors={COUNT_BAR.gradient} {...across} style={styles.pill}>
    {children}
  </GradientBox>
)

const HEIGHT = 28
/** A finger's. */
const TARGET = 40

const styles = {
  ...StyleSheet.create({
    // Touches beside it reach the seats.
    place: {
      position: 'absolute',
      zIndex: 1,
      top: 0,
      left: 0,
      right: 0,
      height: TARGET,
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'box-none',
    },
    target: { height: TARGET, justifyContent: 'center' },
    pill: {
      minWidth: 150,
      height: HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: spacing.s6,
      paddingHorizontal: spacing.md,
      borderWidth: 1.5,
      borderColor: COUNT_BAR.border,
      borderRadius: radius.full,
    },
    label: { ...typography.sm, fontWeight: typography.weight.semibold, color: colors.white },
    time: {
      ...typography.md,
      fontWeight: typography.weight.bold,
      fontVariant: ['tabular-nums'],
      color: colors.white,
    },
    final: { fontSize: 20, lineHeight: 24, fontWeight: typography.weight.extrabold },
    // Larger than the pill.
    close: {
      width: TARGET,
      height: TARGET,
      marginRight: -spacing.md,
      marginLeft: -spacing.s8,
      alignItems: 'center',
      justifyContent: 'center',
    },
    cross: { width: 18, height: 18 },
    pressed: { opacity: 0.7 },
  }),
  ...css.create({
    beat: {
      animationName: { from: { transform: [{ scale: 1.35 }] }, to: { transform: [{ scale: 1 }] } },
      animationDuration: 500,
      animationTimingFunction: 'ease-out',
    },
  }),
}
