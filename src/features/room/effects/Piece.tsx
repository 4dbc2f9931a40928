import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { easeIn, easeOut } from './easings'
import { EXIT_MS, type PieceSpec } from './gifts/burstPlan'
import type { Point } from './gifts/giftShow'

/** Moves what it holds, a picture of `PIECE_SIDE`, as one copy of a gift. */
export function Piece({ spec, children }: { spec: PieceSpec; children: ReactNode }) {
  return (
    <Animated.View style={[styles.piece, flight(spec)]}>
      <Animated.View
        style={[{ opacity: spec.alpha }, spec.exitAt !== undefined && [styles.exit, { animationDelay: spec.exitAt }]]}
      >
        {children}
      </Animated.View>
    </Animated.View>
  )
}

/** Drawn as large as it ever gets and made smaller from there: the other way round it would blur. */
const LARGEST = 5.5
export const PIECE_SIDE = 26 * LARGEST

function flight({ delay, preMs, moveMs, ...way }: PieceSpec) {
  return {
    animationName: keyframes(way, (100 * preMs) / (preMs + moveMs)),
    animationDuration: preMs + moveMs,
    animationDelay: delay,
    animationFillMode: 'both',
    animationTimingFunction: 'linear',
  } as const
}

type Way = Pick<PieceSpec, 'from' | 'to' | 's0' | 's1' | 's2'>

const keyframes = ({ from, to, s0, s1, s2 }: Way, leavesAt: number) =>
  sharedKeyframes({
    from: { opacity: 0, transform: at(from, s0) },
    [`${leavesAt}%`]: { opacity: 1, transform: at(from, s1), animationTimingFunction: easeOut },
    to: { opacity: 1, transform: at(to, s2) },
  })

const at = ({ x, y }: Point, scale: number) => [
  { translateX: x - PIECE_SIDE / 2 },
  { translateY: y - PIECE_SIDE / 2 },
  { scale: scale / LARGEST },
]

const styles = {
  ...StyleSheet.create({
    piece: { position: 'absolute', top: 0, left: 0, width: PIECE_SIDE, height: PIECE_SIDE },
  }),
  ...css.create({
    exit: {
      animationName: { from: { transform: [{ scale: 1 }] }, to: { opacity: 0, transform: [{ scale: 0 }] } },
      animationDuration: EXIT_MS,
      animationFillMode: 'forwards',
      animationTimingFunction: easeIn,
    },
  }),
}
