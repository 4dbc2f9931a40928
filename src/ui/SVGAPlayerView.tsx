import type { StyleProp, ViewStyle } from 'react-native'

export type SVGAPlayerViewProps = {
  source: string
  /** 0: for ever. */
  loops?: number
  style?: StyleProp<ViewStyle>
  onDurationLoaded?: (event: { nativeEvent: { duration: number } }) => void
  onAnimationEnd?: () => void
}

/** Plays an SVGA animation. A file that can't be read draws nothing and raises neither event. */
export function SVGAPlayerView(_props: SVGAPlayerViewProps) {
  return null
}
