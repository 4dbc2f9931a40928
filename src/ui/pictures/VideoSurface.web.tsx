import { useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VideoSurfaceProps } from './VideoSurface.types'

export function VideoSurface({ ref, uri, fit, play, muted, loop, controls, from = 0, ...rest }: VideoSurfaceProps) {
  const { style, onFirstFrame, onDuration, onTime, onEnd, onError } = rest
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => turn(video.current, play), [play])
  useEffect(() => unloadLater(video.current), [])
  useImperativeHandle(ref, () => ({ seek: (ms) => seek(video.current, ms) }), [])

  return (
    <View style={[styles.box, style]}>
      <video
        ref={video}
        src={uri}
        muted={muted}
        loop={loop}
        controls={controls}
        playsInline
        preload="metadata"
        onLoadedMetadata={({ currentTarget }) => {
          // Of a film in a format that the browser doesn't know, it may still play the sound.
          if (currentTarget.videoWidth === 0) onError?.()
          // At rest, iPhones draw no picture before they are sent somewhere.
          if (from > 0 || !play) seek(currentTarget, Math.max(from, 1))
          // What a browser has recorded tells none.
          if (Number.isFinite(currentTarget.duration)) onDuration?.(Math.round(currentTarget.duration * 1000))
        }}
        onLoadedData={onFirstFrame}
        onTimeUpdate={({ currentTarget }) => onTime?.(Math.round(currentTarget.currentTime * 1000))}
        onEnded={onEnd}
        onError={onError}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  )
}

function turn(video: HTMLVideoElement | null, isOn: boolean): void {
  // Refused for videos with sound before the first click on a page: they wait on their first picture.
  if (isOn) video?.play().catch(() => {})
  else video?.pause()
}

function seek(video: HTMLVideoElement | null, ms: number): void {
  if (video) video.currentTime = ms / 1000
}

/** One that is gone from the page would keep its decoder until the browser tidies up. */
const unloadLater = (video: HTMLVideoElement | null) => () => {
  video?.removeAttribute('src')
  video?.load()
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
