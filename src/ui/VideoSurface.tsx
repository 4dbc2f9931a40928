import { useEventListener } from 'expo'
import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video'
import { useEffect } from 'react'
import type { VideoSurfaceProps } from './VideoSurface.types'

export function VideoSurface({ uri, fit, play, muted, loop, controls, style, ...events }: VideoSurfaceProps) {
  const { onFirstFrame, onDuration, onError } = events
  const player = useVideoPlayer(uri)

  useEffect(() => adjust(player, muted, loop), [player, muted, loop])
  useEffect(() => (play ? player.play() : player.pause()), [player, play])
  useEventListener(player, 'sourceLoad', ({ duration }) => onDuration?.(Math.round(duration * 1000)))
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.()
  })

  return (
    <VideoView
      player={player}
      contentFit={fit}
      nativeControls={controls}
      style={style}
      onFirstFrameRender={onFirstFrame}
    />
  )
}

function adjust(player: VideoPlayer, muted: boolean, loop: boolean): void {
  player.muted = muted
  player.loop = loop
  // Otherwise a silent picture could stop music, or the voices of a room.
  player.audioMixingMode = muted ? 'mixWithOthers' : 'auto'
}
