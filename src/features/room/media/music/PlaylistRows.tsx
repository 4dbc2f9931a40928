/*
 * Gives a playlist song its two kinds of row, one to play and one to tick, both laid out by
 * SongLine. The playing row compares its track with the player's current one and takes its second
 * line, record and button from that. The ticking row knows nothing of the player and shows only
 * what its parent passes in.
 */
import { Pressable, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'
import { deleteTrack } from './deleteTracks'
import { PlayButton } from './PlayButton'
import type { PlaylistTrack } from './playlist'
import { roomMusic } from './roomMusic'
import { SongLine } from './SongLine'
import { formatDuration } from './songTime'
import { usePlayer } from './usePlayer'
import { VinylThumb } from './VinylThumb'

/** A tap plays the song, also from its start once more. */
export function TrackRow({ track }: { track: PlaylistTrack }) {
  const t = useText('liveRoom')
  const isCurrent = usePlayer(({ currentTrack }) => currentTrack?.id === track.id)
  // The id is compared here too, as isPlaying alone would be true for every row while any song
  // plays.
  const isPlaying = usePlayer((player) => player.isPlaying && player.currentTrack?.id === track.id)
  // Shared by the row and its start button. On the current song the button becomes PlayButton,
  // which pauses and resumes, while a tap on the row still calls playTrack.
  const play = () => roomMusic.playTrack(track)
  // Rows other than the current one pass undefined to the record, which leaves out its animation.
  // A paused current song passes false instead, so its record halts but stays able to turn.
  return (
    <SongLine
      title={track.title}
      line={
        formatDuration(track.duration) + (isCurrent ? ` · ${t(isPlaying ? 'music.nowPlaying' : 'music.paused')}` : '')
      }
      left={<VinylThumb title={track.title} size={46} isSpinning={isCurrent ? isPlaying : undefined} />}
      right={isCurrent ? <PlayButton size={36} /> : <StartButton onPress={play} />}
      isMarked={isCurrent}
      onPress={play}
      onLongPress={() => deleteTrack(track)}
    />
  )
}

/**
 * Measures 36 like the PlayButton that replaces it, so the row does not shift when its song
 * becomes current. The slop of 2 on each side makes the touch size 40.
 */
function StartButton({ onPress }: { onPress: () => void }) {
  const t = useText('liveRoom')
  return (
    <Pressable role="button" aria-label={t('video.play')} hitSlop={2} onPress={onPress} style={styles.start}>
      <Icon name="play" size={16} color={palette.cyan.light} />
    </Pressable>
  )
}

type SelectRowProps = { track: PlaylistTrack; isSelected: boolean; onPress: () => void }

/**
 * Passing checked, even as false, is what makes SongLine a checkbox. There is no long press here,
 * so deleting one song is left to the playing row.
 */
export function SelectRow({ track, isSelected, onPress }: SelectRowProps) {
  return (
    <SongLine
      title={track.title}
      line={formatDuration(track.duration)}
      left={
        <Icon
          name={isSelected ? 'checkmark-circle' : 'ellipse-outline'}
          size={26}
          color={isSelected ? palette.cyan.light : colors.textMuted}
        />
      }
      isMarked={isSelected}
      checked={isSelected}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({
  start: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 18,
    borderColor: palette.cyan.edge,
  },
})
