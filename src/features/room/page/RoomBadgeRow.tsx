import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { roomLayers } from '../session/roomLayers'
import { useRoom } from '../session/useRoom'
import { NetSignalBadge } from './NetSignalBadge'
import { useNetMode } from './useNetMode'

/** How well one is connected, what the room has earned, and what goes on in it. */
export function RoomBadgeRow() {
  const t = useText('liveRoom')
  const isVoiceConnected = useRoom(({ voice }) => voice.state === 'connected' || voice.state === 'reconnecting')
  const isRecording = useRoom(({ settings }) => settings?.recordingEnabled === true)
  return (
    <View style={styles.row}>
      <NetSignalBadge mode={useNetMode()} />
      <Diamonds />
      {isVoiceConnected && <State color={colors.success} text={t('room.audioOn')} />}
      {isRecording && <State color={colors.error} text={t('room.recording')} />}
    </View>
  )
}

function Diamonds() {
  const diamonds = useRoom(({ diamonds, room }) => diamonds ?? room?.stats?.totalDiamondsReceived ?? 0)
  return (
    <Pressable accessibilityRole="button" onPress={() => roomLayers.open('diamonds')} style={styles.badge}>
      <Text allowFontScaling={false} style={styles.text}>
        💎 {formatNumber(diamonds)}
      </Text>
    </Pressable>
  )
}

function State({ color, text }: { color: string; text: string }) {
  return (
    <View style={styles.badge}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text allowFontScaling={false} style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 5, paddingHorizontal: spacing.sm },
  badge: {
    height: 20,
    borderRadius: 10,
    paddingHorizontal: spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    backgroundColor: palette.glass.base,
  },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
  text: { ...typography.xs, fontWeight: typography.weight.semibold, color: colors.text },
})
