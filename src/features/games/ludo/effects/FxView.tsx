import { StyleSheet, Text, View } from 'react-native'
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { fonts } from '@/ui/theme'
import { IMG_FILL } from '../ludoAssets'
import { type Fx, type FxLayer, fxFrames } from './fx'

type Place = {
  /** In points, from the top left of what lies around it. */
  at: { x: number; y: number }
  /** Points for each length of the shows. */
  unit: number
}

/** Plays shows once, from the moment it is there. It ends with its place on the page. */
export const FxView = ({ shows, at, unit }: Place & { shows: readonly Fx[] }) =>
  shows.flatMap((fx, i) =>
    fx.layers.map((layer, k) => <Layer key={`${i} ${k}`} fx={fx} layer={layer} at={at} unit={unit} />),
  )

function Layer({ fx, layer, at, unit }: Place & { fx: Fx; layer: FxLayer }) {
  const { largest, frames } = fxFrames(fx, layer)
  const size = unit * largest
  const [width, height] = [layer.width * size, (layer.height ?? layer.width) * size]
  const box = { left: at.x - width / 2, top: at.y - height / 2, width, height }
  return (
    <Animated.View style={[styles.layer, 'text' in layer && styles.words, box, playing(fx, frames)]}>
      <Look layer={layer} width={width} size={size} line={largest * Math.max(3, lineOf(layer) * unit)} />
    </Animated.View>
  )
}

const lineOf = (layer: FxLayer) => ('ring' in layer ? layer.line : 0)

function Look({ layer, width, size, line }: { layer: FxLayer; width: number; size: number; line: number }) {
  if ('picture' in layer) return <FrescoImage source={layer.picture} resizeMode="contain" style={IMG_FILL} />
  if ('disc' in layer) return <View style={[circle(width), { backgroundColor: layer.disc }]} />
  if ('ring' in layer) return <View style={[circle(width), { borderWidth: line, borderColor: layer.ring }]} />
  const letters = {
    fontSize: layer.fontSize * size,
    lineHeight: (layer.height ?? layer.width) * size,
    color: layer.color,
    // Browsers take a shadow only whole.
    textShadowColor: layer.shadow,
    textShadowRadius: 3,
    textShadowOffset: { width: 0, height: 2 },
  }
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, layer.isSlanted && styles.slanted, letters]}>
      {layer.text}
    </Text>
  )
}

const playing = ({ from = 0, ms, stays }: Fx, frames: CSSAnimationKeyframes) =>
  ({
    animationName: sharedKeyframes(frames),
    animationDuration: ms,
    animationDelay: from,
    animationFillMode: stays ? 'forwards' : 'none',
    animationTimingFunction: 'linear',
  }) as const

const styles = StyleSheet.create({
  // Unseen but for the time of its show.
  layer: { position: 'absolute', opacity: 0 },
  // Whatever comes later mustn't cover them.
  words: { zIndex: 1 },
  text: { fontFamily: fonts.sans, fontWeight: '900', textAlign: 'center' },
  slanted: { fontStyle: 'italic' },
})
