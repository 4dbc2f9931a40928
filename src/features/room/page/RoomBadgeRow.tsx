import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useRoomBadges } from '@/features/visit/roomBadges'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomPill } from '@/features/visit/roomPill'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { voiceLine } from '@/features/visit/voice/voiceState'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { colors, spacing } from '@/ui/theme'
import { RoomMusicBadge } from '../media/music/RoomMusicBadge'
import { NetSignalBadge } from './NetSignalBadge'
import { useNetMode } from './useNetMode'

/** How well one is connected, what the room has earned, and what goes on in it: one line, whatever comes and goes. */
export function RoomBadgeRow() {
  const t = useText('liveRoom')
  const isRecording = useRoom(({ settings }) => settings?.recordingEnabled === true)
  const scroller = useRef<ScrollView>(null)
  useMouseScroll(scroller)
  const badges = useRoomBadges()
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.row}
    >
      <NetSignalBadge mode={useNetMode()} />
      <Diamonds />
      <VoiceLine />
      {isRecording && <State color={colors.error} text={t('room.recording')} />}
      <RoomMusicBadge />
      {badges.map(({ id, Component }) => (
        <LineBoundary key={id}>
          <Component />
        </LineBoundary>
      ))}
    </ScrollView>
  )
}

/** A tap on a line that was given up tries again. */
function VoiceLine() {
  const t = useText('liveRoom')
  const line = useRoom(({ voice }) => voiceLine(voice))
  if (line === 'off') return null
  if (line === 'connected') return <State color={colors.success} text={t('room.audioOn')} />
  if (line === 'reconnecting') return <State color={colors.warning} text={t('room.reconnecting')} />
  return (
    <Pressable accessibilityRole="button" hitSlop={10} onPress={roomVoice.tryAgain}>
      <State color={colors.error} text={t('room.audioGone')} />
    </Pressable>
  )
}

function Diamonds() {
  const diamonds = useRoom(({ diamonds, room }) => diamonds ?? room?.stats?.totalDiamondsReceived ?? 0)
  return (
    <Pressable accessibilityRole="button" onPress={() => roomLayers.open('diamonds')} style={roomPill.badge}>
      <Text allowFontScaling={false} style={roomPill.text}>
        💎 {formatNumber(diamonds)}
      </Text>
    </Pressable>
  )
}

function State({ color, text }: { color: string; text: string }) {
  return (
    <View style={roomPill.badge}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text allowFontScaling={false} style={roomPill.text}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  // Fingers need more height than the badges have.
  line: { flexGrow: 0, marginVertical: -spacing.sm },
  row: { minWidth: '100%', alignItems: 'center', gap: 5, padding: spacing.sm },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
})
