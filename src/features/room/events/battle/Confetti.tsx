import { StyleSheet } from 'react-native'
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated'
import { useLoop } from '@/ui/useLoop'

const FALL_MS = 2200

/** Slips of paper that fall over a card, 240 points wide. */
export function Confetti() {
  const loop = useLoop()
  return pieces.map(({ left, color, frames, ms }) => (
    <Animated.View
      key={color}
      style={[styles.piece, { left, backgroundColor: color }, loop(frames, ms), { animationTimingFunction: 'linear' }]}
    />
  ))
}

/** Waits unseen, then falls. */
function fallAfter(delayMs: number): CSSAnimationKeyframes {
  const place = (share: number) => `${(100 * (delayMs + share * FALL_MS)) / (delayMs + FALL_MS)}%`
  const at = (share: number, opacity: number) => ({
    opacity,
    transform: [{ translateY: -20 + 250 * share }, { rotate: `${360 * share}deg` }],
  })
  return {
    from: at(0, 0),
    [place(0.001)]: at(0, 0),
    [place(0.1)]: at(0.1, 1),
    [place(0.85)]: at(0.85, 1),
    to: at(1, 0),
  }
}

const pieces = [
  { offset: -50, color: '#ffd56a', delayMs: 0 },
  { offset: -10, color: '#ef4444', delayMs: 350 },
  { offset: 30, color: '#3b82f6', delayMs: 700 },
  { offset: 70, color: '#22c55e', delayMs: 200 },
  { offset: 100, color: '#db2777', delayMs: 900 },
].map(({ offset, color, delayMs }) => ({
  color,
  left: 120 + offset,
  frames: fallAfter(delayMs),
  ms: delayMs + FALL_MS,
}))

const styles = StyleSheet.create({
  piece: { position: 'absolute', top: 30, width: 8, height: 8, borderRadius: 2 },
})
