import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { bundledAssetUri } from './bundledAssetUri'
import { FrescoImage } from './pictures/FrescoImage'

/** The bars fill this much of their picture's height. */
const SHARE = 14 / 24

/**
 * Bars that dance as if to somebody's voice. A moving picture: with an animation for each bar, every beginning and end
 * of a word would cost slow phones a frame.
 */
export function SoundBars({ height, style }: { height: number; style?: StyleProp<ViewStyle> }) {
  const side = height / SHARE
  return (
    <View style={[styles.bars, style]}>
      <FrescoImage source={bundledAssetUri('assets/images/sound-bars.webp')} style={{ width: side, height: side }} />
    </View>
  )
}

const styles = StyleSheet.create({ bars: { pointerEvents: 'none' } })
