import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { clock } from '@/core/times'
import { useText } from '@/i18n/useText'
import { SlideBar } from '@/ui/forms/SlideBar'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'

const SLIDE_MS = 100

type Props = {
  /** Milliseconds. */
  position: number
  length: number
  isPlaying: boolean
  onToggle: () => void
  /** Somebody moves the bar, until `onSeek`. */
  onHold: () => void
  onSeek: (ms: number) => void
  onClose: () => void
}

export function VideoControls({ position, length, isPlaying, onToggle, onHold, onSeek, onClose }: Props) {
  const t = useText('components')
  const { top, right, bottom, left } = useSafeAreaInsets()
  const [held, setHeld] = useState<number | null>(null)
  const slide = (seconds: number) => {
    setHeld(seconds)
    onHold()
  }
  const letGo = (seconds: number) => {
    setHeld(null)
    onSeek(1000 * seconds)
  }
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
        <Text style={styles.time}>{clock(held ?? position / 1000, 'm:ss')}</Text>
        <View style={styles.track}>
          <SlideBar
            name={t('chatDetail.videoPosition')}
            value={position / 1000}
            max={length / 1000}
            everyMs={SLIDE_MS}
            onSlide={slide}
            onDone={letGo}
          />
        </View>
        <Text style={styles.time}>{clock(length / 1000, 'm:ss')}</Text>
      </View>
    </View>
  )
}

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
    minHeight: 40,
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    backgroundColor: colors.overlayMedium,
  },
  time: { ...typography.sm, minWidth: 32, color: colors.white, textAlign: 'center', fontVariant: ['tabular-nums'] },
  track: { flex: 1 },
})
