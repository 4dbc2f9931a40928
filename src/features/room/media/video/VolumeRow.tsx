import { StyleSheet, Text, View } from 'react-native'
import { usePreference } from '@/core/preferences'
import { useText } from '@/i18n/useText'
import { SlideBar } from '@/ui/forms/SlideBar'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { videoVolume } from './videoVolume'

/** How loud the video is on this device alone. */
export function VolumeRow() {
  const t = useText('liveRoom')
  const [volume, setVolume] = usePreference(videoVolume)
  const isMuted = volume <= 0
  const slide = (value: number) => setVolume(Math.round(value))
  return (
    <View style={styles.row}>
      <IconButton
        isPlain
        icon={isMuted ? 'volume-mute' : 'volume-high'}
        label={isMuted ? t('video.unmute') : t('video.mute')}
        onPress={() => setVolume(isMuted ? 100 : 0)}
      />
      <View style={styles.bar}>
        <SlideBar
          name={t('music.volume')}
          color={palette.magenta.base}
          value={volume}
          max={100}
          everyMs={50}
          onSlide={slide}
          onDone={slide}
        />
      </View>
      <Text allowFontScaling={false} style={styles.value}>
        {Math.round(volume)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    marginHorizontal: spacing.sm,
    paddingRight: spacing.md,
    borderRadius: 20,
    backgroundColor: palette.overlay.strong,
  },
  bar: { flex: 1 },
  value: { ...typography.sm, minWidth: 24, textAlign: 'right', fontVariant: ['tabular-nums'], color: colors.white },
})
