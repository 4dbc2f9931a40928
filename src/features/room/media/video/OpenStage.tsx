import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { pressBehind } from '@/platform/screen/pressBehind'
import { Icon } from '@/ui/Icon'
import type { useControls } from '@/ui/pictures/useControls'
import { colors, palette } from '@/ui/theme'
import { PlayerControls } from './PlayerControls'
import { onPlayerStateChange } from './roomVideo'
import { VideoErrorNote } from './VideoErrorNote'
import { onPlayerError, videoError } from './videoErrors'
import { onPlayerDuration, onPlayerSeconds, setVideoPlayer } from './videoPlayer'
import { videoVolume } from './videoVolume'
import { type VideoPlayer, YoutubePlayerView } from './YoutubePlayerView'

type OpenStageProps = {
  isController: boolean
  controls: ReturnType<typeof useControls>
  isMini: boolean
  onMini: (isMini: boolean) => void
  onClose: () => void
}

/** The player, and what lies over it. */
export function OpenStage({ isController, controls, isMini, onMini, onClose }: OpenStageProps) {
  const t = useText('liveRoom')
  const error = useStoreValue(videoError)
  return (
    <>
      <RoomPlayer />
      <Pressable
        role="button"
        aria-label={isMini ? t('video.enlarge') : t('video.controls')}
        aria-expanded={isMini ? undefined : controls.isShown}
        {...pressBehind(() => (isMini ? onMini(false) : controls.toggle()))}
        style={StyleSheet.absoluteFill}
      />
      {isMini ? (
        <View style={styles.badge}>
          <Icon name="expand" size={14} color={colors.white} />
        </View>
      ) : (
        <>
          {error !== null && <VideoErrorNote code={error} />}
          <PlayerControls
            visible={controls.isShown}
            isController={isController}
            hasFailed={error !== null}
            onKeep={controls.keep}
            onHold={controls.hold}
            onMinimize={() => onMini(true)}
            onClose={onClose}
          />
        </>
      )}
    </>
  )
}

/** The page inside is slow to come: it stays while one video follows another. */
function RoomPlayer() {
  const player = useRef<VideoPlayer>(null)
  const [page, setPage] = useState(0)
  useEffect(() => {
    const stop = videoVolume.subscribe(() => player.current?.setVolume(videoVolume.now()))
    return () => {
      stop()
      setVideoPlayer(null)
    }
  }, [])
  const onReady = () => {
    player.current?.setVolume(videoVolume.now())
    setVideoPlayer(player.current)
  }
  // Phones that lack memory end the pages of apps in the pocket.
  const renew = () => {
    setVideoPlayer(null)
    setPage(page + 1)
  }
  return (
    <YoutubePlayerView
      key={page}
      ref={player}
      onReady={onReady}
      onStateChange={onPlayerStateChange}
      onSeconds={onPlayerSeconds}
      onDuration={onPlayerDuration}
      onError={onPlayerError}
      onGone={renew}
    />
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.base,
    pointerEvents: 'none',
  },
})
