import type { StyleProp, ViewStyle } from 'react-native'

export type MediaProps = {
  uri: string
  /** Content type; without it the address's ending decides. */
  type?: string
  fit?: 'cover' | 'contain'
  play?: boolean
  muted?: boolean
  loop?: boolean
  controls?: boolean
  style?: StyleProp<ViewStyle>
  onFirstFrame?: () => void
  onDuration?: (ms: number) => void
  onError?: () => void
}

/** A picture or an ordinary video. A muted one leaves the sound of a room alone. */
export function Media(_props: MediaProps) {
  return null
}
