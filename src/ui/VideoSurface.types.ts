import type { StyleProp, ViewStyle } from 'react-native'

export type VideoSurfaceProps = {
  uri: string
  fit: 'cover' | 'contain'
  play: boolean
  muted: boolean
  loop: boolean
  controls: boolean
  style?: StyleProp<ViewStyle>
  onFirstFrame?: () => void
  onDuration?: (ms: number) => void
  onError?: () => void
}
