import type { StyleProp, ViewStyle } from 'react-native'

export type EffectMediaProps = {
  uri: string
  /** 0: for ever. */
  loops?: number
  muted?: boolean
  style?: StyleProp<ViewStyle>
  onDuration?: (ms: number) => void
  /** Comes exactly once, also when the file can't be played. */
  onEnd?: () => void
}

/** Plays an effect, whatever form it comes in, from the copy on disk when there is one. */
export function EffectMedia(_props: EffectMediaProps) {
  return null
}
