import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { clock } from '@/core/times'
import { useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { SlideBar } from '@/ui/forms/SlideBar'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { roomVideo } from './roomVideo'
import { videoPlayback, videoPosition } from './videoPlayer'

export const SEEK_HEIGHT = 40

type SeekBarProps = { disabled: boolean; onHold: () => void; onKeep: () => void }

/** Where the video is. The only part of the room that redraws while it plays. */
export function SeekBar({ disabled, onHold, onKeep }: SeekBarProps) {
  const t = useText('liveRoom')
  const position = useStoreValue(videoPosition)
  const { duration } = useStoreValue(videoPlayback)
  const [held, setHeld] = useState<number | null>(null)
  const slide = (second: number) => {
    setHeld(second)
    onHold()
  }
  const seek = (second: number) => {
    setHeld(null)
    roomVideo.emitSeek(second)
    onKeep()
  }
  return (
    <View style={styles.row}>
      <Time seconds={held ?? position} />
      <View style={styles.bar}>
        <SlideBar
          name={t('video.position')}
          color={palette.magenta.base}
          value={position}
          max={duration}
          // Nobody knows yet where a place on the bar leads.
          disabled={disabled || duration === 0}
          onSlide={slide}
          onDone={seek}
        />
      </View>
      <Time seconds={duration} />
    </View>
  )
}

const Time = ({ seconds }: { seconds: number }) => (
  <Text allowFontScaling={false} style={styles.time}>
    {clock(seconds, '[h:]m:ss')}
  </Text>
)

const styles = StyleSheet.create({
  row: {
    height: SEEK_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
  },
  bar: { flex: 1 },
  time: { ...typography.sm, fontVariant: ['tabular-nums'], color: colors.white },
})
