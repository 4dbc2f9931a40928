import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { clock } from '@/core/times'
import { useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { recordedSeconds } from './voiceRecorder'

const glow = {
  from: { backgroundColor: colors.error },
  '50%': { backgroundColor: '#ff0000' },
  to: { backgroundColor: colors.error },
}

type Props = { onCancel: () => void; onStop: () => void }

/** In place of the composer while somebody speaks. */
export function RecordingBar({ onCancel, onStop }: Props) {
  const t = useText('components')
  const common = useText('common')
  const loop = useLoop()
  const seconds = useStoreValue(recordedSeconds)
  const isTooShort = seconds < 1
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.dot, loop(glow, 2000)]} />
      <Text numberOfLines={1} style={styles.text}>
        {t('chatDetail.recording')}
      </Text>
      <Text role="timer" style={styles.time}>
        {clock(seconds, 'm:ss')}
      </Text>
      <Pressable
        role="button"
        aria-label={common('buttons.cancel')}
        onPress={onCancel}
        style={({ pressed }) => [styles.button, pressed && styles.dimmed]}
      >
        <Icon name="close" size={24} color={colors.error} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={t('chatDetail.stopRecording')}
        disabled={isTooShort}
        onPress={onStop}
        style={({ pressed }) => [styles.button, styles.stop, (pressed || isTooShort) && styles.dimmed]}
      >
        <Icon name="stop" size={20} color={colors.white} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  // As high as the composer, so that the messages stay where they are.
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
  text: { ...typography.body, flexShrink: 1, color: colors.textSecondary },
  time: { ...typography.body, flex: 1, color: colors.text, fontVariant: ['tabular-nums'] },
  button: { width: 40, height: 38, alignItems: 'center', justifyContent: 'center' },
  stop: { width: 38, borderRadius: 19, backgroundColor: colors.error },
  dimmed: { opacity: 0.5 },
})
