/*
 * Floats a small player over the library while there is own music: record, title, progress, volume
 * and play button. The outer component only decides whether the bar exists; the inner one reads
 * the player and remembers whether the volume row is open.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { PlayButton } from './PlayButton'
import { SongProgress } from './SongProgress'
import { hasOwnMusic, usePlayer } from './usePlayer'
import { VinylThumb } from './VinylThumb'
import { VolumeBar } from './VolumeBar'

/** The own song, over the foot of the library. */
export function NowPlayingBar() {
  // The split keeps the bar's hooks and state out of the way without own music. When the music
  // ends the bar unmounts, so the volume row is closed the next time it appears.
  return usePlayer(hasOwnMusic) && <Bar />
}

function Bar() {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const [isVolumeOpen, setVolumeOpen] = useState(false)
  // Title, play state and volume are picked one by one. The running position is left out on
  // purpose of this list: SongProgress reads it alone, so the bar need not redraw as the song
  // advances.
  const title = usePlayer((player) => player.currentTrack?.title)
  const isPlaying = usePlayer((player) => player.isPlaying)
  const volume = usePlayer((player) => player.volume)
  // Exactly 0 is mute, anything below 50 is low, and 50 itself is already high: 49 gives
  // 'volume-low', 50 gives 'volume-high'.
  const volumeIcon = volume === 0 ? 'volume-mute' : volume < 50 ? 'volume-low' : 'volume-high'

  return (
    <View style={[styles.bar, { bottom: bottom + spacing.md }]}>
      {isVolumeOpen && (
        <View style={styles.row}>
          <VolumeBar icon="volume-medium" />
          <Text allowFontScaling={false} style={styles.percent}>
            {volume}%
          </Text>
        </View>
      )}
      <View style={styles.row}>
        <VinylThumb title={title} size={42} isSpinning={isPlaying} />
        <View style={styles.song}>
          <Text numberOfLines={1} style={styles.title}>
            {title || t('music.loading')}
          </Text>
          <SongProgress />
        </View>
        <IconButton isPlain icon={volumeIcon} label={t('music.volume')} onPress={() => setVolumeOpen(!isVolumeOpen)} />
        <PlayButton size={44} />
      </View>
    </View>
  )
}

/**
 * The bar is absolute and takes no space from the tabs beneath. SongList makes up for it with a
 * footer of 170 plus the bottom inset, so a taller bar needs a taller footer there. The percent
 * text has a fixed width, so it stays the same from 0% to 100%.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: spacing.md,
    right: spacing.md,
    gap: spacing.xs,
    paddingVertical: spacing.s10,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.xl,
    borderColor: palette.cyan.edge,
    backgroundColor: colors.surface,
    ...shadows.lg,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  song: { flex: 1, marginLeft: spacing.xs },
  title: { ...typography.body, alignSelf: 'flex-start', fontWeight: typography.weight.semibold, color: colors.text },
  percent: { ...typography.caption, width: 38, textAlign: 'right', color: colors.textSecondary },
})
