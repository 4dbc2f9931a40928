import { useEventListener } from 'expo'
import { setVideoCacheSizeAsync, useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video'
import { useEffect, useImperativeHandle } from 'react'
import { recoverIosRoomAudioAfterInAppMedia } from '@/platform/voice/interruptions'
import type { VideoSurfaceProps } from './VideoSurface.types'

const CACHE_BYTES = 512 * 1024 * 1024
const TELL_EVERY_S = 0.25
/** Players count the last moment differently. */
const END_S = 0.1

// Refused while there is a player; the phone remembers it.
setVideoCacheSizeAsync(CACHE_BYTES).catch(() => {})

export function VideoSurface({ ref, uri, fit, play, muted, loop, controls, from = 0, ...rest }: VideoSurfaceProps) {
  const { mixes = muted, style, onFirstFrame, onDuration, onTime, onEnd, onError } = rest
  const player = useVideoPlayer({ uri, useCaching: uri.startsWith('http') }, (made) => {
    // All begin with it on. Told so once more, Android's never quite let go of it.
    keepScreenOn(made, false)
    if (from > 0) seek(made, from)
  })
  const tells = onTime !== undefined

  useEffect(() => adjust(player, { muted, loop, mixes, tells }), [player, muted, loop, mixes, tells])
  useEffect(() => turn(player, play), [player, play])
  useEffect(() => keepScreenOn(player, play && !muted), [player, play, muted])
  useEffect(() => {
    // On iPhones it takes the sound away from a room.
    if (play && !muted) return () => void recoverIosRoomAudioAfterInAppMedia()
  }, [play, muted])
  useImperativeHandle(ref, () => ({ seek: (ms) => seek(player, ms) }), [player])

  useEventListener(player, 'sourceLoad', ({ duration }) => onDuration?.(Math.round(duration * 1000)))
  useEventListener(player, 'timeUpdate', ({ currentTime }) => onTime?.(Math.round(currentTime * 1000)))
  useEventListener(player, 'playToEnd', () => onEnd?.())
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.()
  })

  return (
    <VideoView
      player={player}
      contentFit={fit}
      nativeControls={controls}
      // Android's other kind can neither be cropped nor lie in a list that is drawn upside down.
      surfaceType="textureView"
      style={style}
      onFirstFrameRender={onFirstFrame}
    />
  )
}

type Ways = Record<'muted' | 'loop' | 'mixes' | 'tells', boolean>

function adjust(player: VideoPlayer, { muted, loop, mixes, tells }: Ways): void {
  player.muted = muted
  player.loop = loop
  player.audioMixingMode = mixes ? 'mixWithOthers' : 'auto'
  player.timeUpdateEventInterval = tells ? TELL_EVERY_S : 0
}

function turn(player: VideoPlayer, isOn: boolean): void {
  if (!isOn) player.pause()
  else if (player.duration > 0 && player.currentTime > player.duration - END_S) player.replay()
  else player.play()
}

/** Left to itself, any player does: a loop without sound, and on Android one at rest. */
function keepScreenOn(player: VideoPlayer, isOn: boolean): void {
  player.keepScreenOnWhilePlaying = isOn
}

function seek(player: VideoPlayer, ms: number): void {
  player.currentTime = ms / 1000
}
