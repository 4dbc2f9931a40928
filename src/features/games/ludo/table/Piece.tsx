import { type LudoColor, progressOf } from '@protocol/rules/ludoBoard'
import { STEP_MS } from '@protocol/rules/ludoTimes'
import { Pressable, StyleSheet } from 'react-native'
import Animated, { css, cubicBezier } from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useLoop } from '@/ui/useLoop'
import { IMG, PIECE } from '../ludoAssets'
import type { Ludo106Piece } from '../ludoState'
import { LARGEST_PIECE, type PiecePlace } from './piecePlace'

type PieceProps = {
  piece: Ludo106Piece
  place: PiecePlace
  cell: number
  /** It may move: it shines, and a tap chooses it. */
  onPress?: () => void
}

/** A piece on its way. The script thread only says where to. */
export function Piece({ piece: { color, id, pos, ms, moving, hidden }, place, cell, onPress }: PieceProps) {
  const t = useText('screens')
  // Drawn as large as it gets, and made smaller from there: the other way round it would blur.
  const box = LARGEST_PIECE * cell
  const { x, y, size, depth } = place
  const isStep = ms === STEP_MS
  return (
    <Animated.View
      // As a style of an animated view "box-none" would get lost in a browser.
      pointerEvents="box-none"
      style={[
        styles.box,
        isStep ? styles.steps : styles.glides,
        {
          width: box,
          height: box,
          transitionDuration: ms,
          transform: [{ translateX: x - box / 2 }, { translateY: y - box / 2 }],
          zIndex: depth + (onPress ? 500 : moving ? 400 : 0),
        },
      ]}
    >
      {onPress && <Glow size={size} />}
      {/* Else it would take the taps that only just miss a piece that may move, here or beside it. */}
      <Animated.View pointerEvents="none" style={isStep && hops[progressOf(color, pos) % 2]}>
        <Figure color={color} size={box} scale={size / box} isHidden={hidden} />
      </Animated.View>
      {onPress && (
        <>
          <Pressable
            role="button"
            aria-label={t('ludo106.piece', { n: id + 1 })}
            onPress={onPress}
            style={[styles.target, { width: size, height: size }]}
          />
          <Arrow size={size} />
        </>
      )}
    </Animated.View>
  )
}

type FigureProps = { color: LudoColor; size: number; scale: number; isHidden: boolean }

const Figure = ({ color, size, scale, isHidden }: FigureProps) => (
  <Animated.View style={[styles.figure, { opacity: isHidden ? 0 : 1, transform: [{ scale }] }]}>
    <FrescoImage source={PIECE[color]} resizeMode="contain" style={{ width: size, height: size }} />
  </Animated.View>
)

function Glow({ size }: { size: number }) {
  const loop = useLoop()
  const side = 1.4 * size
  return (
    <Animated.View style={[styles.middle, loop(shining, PULSE_MS)]}>
      <FrescoImage source={IMG.glow} style={{ width: side, height: side }} />
    </Animated.View>
  )
}

function Arrow({ size }: { size: number }) {
  const loop = useLoop()
  const side = 0.7 * size
  return (
    <Animated.View style={[styles.arrow, { bottom: '50%', marginBottom: 0.6 * size }, loop(nodding, PULSE_MS)]}>
      <FrescoImage source={IMG.arrow} style={{ width: side, height: side }} />
    </Animated.View>
  )
}

const PULSE_MS = 1040
const shining = {
  from: { opacity: 0.55, transform: [{ scale: 1.05 }] },
  '50%': { opacity: 1, transform: [{ scale: 1.25 }] },
  to: { opacity: 0.55, transform: [{ scale: 1.05 }] },
}
const nodding = {
  from: { transform: [{ translateY: 0 }] },
  '50%': { transform: [{ translateY: -6 }] },
  to: { transform: [{ translateY: 0 }] },
}

const hop = (scale: number) => ({
  animationName: {
    from: { transform: [{ scale: 1 }] },
    '45%': { transform: [{ scale }] },
    to: { transform: [{ scale: 1 }] },
  },
  animationDuration: STEP_MS,
})

/** Taken in turns: an animation begins again only when it changes, and equal ones count as the same. */
const hops = Object.values(css.create({ even: hop(1.18), odd: hop(1.1801) }))

const styles = {
  ...StyleSheet.create({
    box: {
      position: 'absolute',
      top: 0,
      left: 0,
      alignItems: 'center',
      justifyContent: 'center',
    },
    middle: { position: 'absolute', pointerEvents: 'none' },
    target: { position: 'absolute' },
    arrow: { position: 'absolute', pointerEvents: 'none' },
  }),
  ...css.create({
    steps: { transitionProperty: 'transform', transitionTimingFunction: cubicBezier(1 / 3, 2 / 3, 2 / 3, 1) },
    glides: { transitionProperty: 'transform', transitionTimingFunction: cubicBezier(0.65, 0, 0.35, 1) },
    figure: { pointerEvents: 'none', transitionProperty: ['transform', 'opacity'], transitionDuration: [160, 180] },
  }),
}
