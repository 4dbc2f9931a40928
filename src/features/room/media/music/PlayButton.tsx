/*
 * Draws one round button that pauses or resumes the own song, with a spinner while the song is
 * being decoded. Icon, label and action all follow the same play state, so they change together.
 */
import { ActivityIndicator, Pressable } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { accent } from './musicLook'
import { roomMusic } from './roomMusic'
import { usePlayer } from './usePlayer'

/** Halts the own song and lets it go on. */
export function PlayButton({ size }: { size: number }) {
  const t = useText('liveRoom')
  const isPlaying = usePlayer((player) => player.isPlaying)
  // Decoding counts as busy only while nothing sounds. If it goes on during playback, the button
  // stays enabled and can still pause.
  const isBusy = usePlayer((player) => player.isDecoding && !player.isPlaying)
  // The slop brings small buttons to a touch size of 40: a size of 36 gets 2 on each side, while
  // 44 would give -2 and is held at 0. Pause and resume are passed as bare functions, so they must
  // work without their object as this.
  return (
    <Pressable
      role="button"
      aria-label={isPlaying ? t('music.pause') : t('video.play')}
      aria-busy={isBusy}
      disabled={isBusy}
      hitSlop={Math.max(0, (40 - size) / 2)}
      onPress={isPlaying ? roomMusic.pause : roomMusic.resume}
    >
      <GradientBox
        {...accent}
        style={{ width: size, height: size, borderRadius: size, alignItems: 'center', justifyContent: 'center' }}
      >
        {isBusy ? (
          <ActivityIndicator size="small" color={colors.white} />
        ) : (
          <Icon name={isPlaying ? 'pause' : 'play'} size={0.5 * size} color={colors.white} />
        )}
      </GradientBox>
    </Pressable>
  )
}
