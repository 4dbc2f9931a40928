import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VideoSurfaceProps } from './VideoSurface.types'

export function VideoSurface({ uri, fit, play, muted, loop, controls, style, ...events }: VideoSurfaceProps) {
  const { onFirstFrame, onDuration, onError } = events
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => turn(video.current, play), [play])

  return (
    <View style={[styles.box, style]}>
      <video
        ref={video}
        src={uri}
        muted={muted}
        loop={loop}
        controls={controls}
        playsInline
        onLoadedMetadata={({ currentTarget }) => onDuration?.(Math.round(currentTarget.duration * 1000))}
        onLoadedData={onFirstFrame}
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

const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
