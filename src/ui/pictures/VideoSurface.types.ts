import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type VideoHandle = {
  /** Goes on from there, in milliseconds. */
  seek: (ms: number) => void
}

export type VideoSurfaceProps = {
  uri: string
  fit: 'cover' | 'contain'
  /** Turned on at the end of the video, it begins anew. */
  play: boolean
  muted: boolean
  loop: boolean
  controls: boolean
  /** Its sound leaves all others alone, such as the voices of a room. */
  mixes?: boolean
  /** Where it begins, in milliseconds. */
  from?: number
  ref?: Ref<VideoHandle>
  style?: StyleProp<ViewStyle>
  onFirstFrame?: () => void
  onDuration?: (ms: number) => void
  /** The position, a few times a second while it plays. */
  onTime?: (ms: number) => void
  onEnd?: () => void
  onError?: () => void
}
