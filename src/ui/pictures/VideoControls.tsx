import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { clock } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

const HIDE_AFTER_MS = 3000

/** There from the start, and after each tap on the picture for a moment. */
export function useControls() {
  const [{ areShown, taps }, set] = useState({ areShown: true, taps: 0 })
  useEffect(() => {
    if (taps === 0) return
    const timer = setTimeout(() => set({ areShown: false, taps }), HIDE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [taps])
  return { areShown, show: () => set({ areShown: true, taps: taps + 1 }) }
}

type Props = {
  /** Milliseconds. */
  position: number
  length: number
  isPlaying: boolean
  onToggle: () => void
  /** To a share of the whole. */
  onSeek: (share: number) => void
  onClose: () => void
}

export function VideoControls({ position, length, isPlaying, onToggle, onSeek, onClose }: Props) {
  const t = useText('components')
  const { top, right, bottom, left } = useSafeAreaInsets()
  return (
    <View style={[styles.controls, { top, right, bottom, left }]}>
      <Pressable role="button" aria-label={t('common:buttons.close')} onPress={onClose} style={styles.close}>
        <Icon name="close" size={28} color={colors.white} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={isPlaying ? t('chatDetail.pauseVideo') : t('chatDetail.playVideo')}
        onPress={onToggle}
        style={styles.toggle}
      >
        <Icon name={isPlaying ? 'pause-circle' : 'play-circle'} size={72} color={colors.white} />
      </Pressable>
      <View style={styles.bar}>
        <Text style={styles.time}>{clock(position / 1000, 'm:ss')}</Text>
        <SeekTrack share={length > 0 ? Math.min(1, position / length) : 0} onSeek={onSeek} />
        <Text style={styles.time}>{clock(length / 1000, 'm:ss')}</Text>
      </View>
    </View>
  )
}

function SeekTrack({ share, onSeek }: { share: number; onSeek: (share: number) => void }) {
  const t = useText('components')
  const [width, setWidth] = useState(1)
  const place = `${100 * share}%` as const
  return (
    <View
      accessible
      role="slider"
      aria-label={t('chatDetail.videoPosition')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(100 * share)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderRelease={({ nativeEvent }) => onSeek(Math.min(1, Math.max(0, nativeEvent.locationX / width)))}
      style={styles.track}
    >
      <View style={styles.line}>
        <View style={[styles.fill, { width: place }]} />
      </View>
      <View style={[styles.thumb, { left: place }]} />
    </View>
  )
}

const THUMB = 14

const styles = StyleSheet.create({
  // What lies between the buttons is the picture's.
  controls: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  close: {
    position: 'absolute',
    top: spacing.sm,
    right: spacing.sm,
    padding: spacing.sm,
    borderRadius: radius.full,
    backgroundColor: colors.overlayMedium,
  },
  toggle: { opacity: 0.9 },
  bar: {
    position: 'absolute',
    left: spacing.lg,
    right: spacing.lg,
    bottom: spacing.lg,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    backgroundColor: colors.overlayMedium,
  },
  time: { ...typography.sm, minWidth: 32, color: colors.white, textAlign: 'center', fontVariant: ['tabular-nums'] },
  track: { flex: 1, height: 40, justifyContent: 'center', cursor: 'pointer' },
  line: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: palette.glass.edge, pointerEvents: 'none' },
  fill: { height: 4, backgroundColor: colors.primary },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
})
