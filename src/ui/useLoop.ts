import { type CSSAnimationKeyframes, type CSSKeyframesRule, css } from 'react-native-reanimated'
import { useSeen } from './useSeen'

/**
 * Endless motion for `Animated.View`s: `style={loop(frames, ms)}`, with frames `from`, "50%" and `to`.
 * It costs the script thread nothing and rests while nobody can see it. Where `isMoving` ends it halts, and goes on
 * from there. A steady motion takes "linear".
 */
export function useLoop(isMoving = true) {
  const animationPlayState = useSeen(isMoving) ? 'running' : 'paused'
  return (frames: CSSAnimationKeyframes, ms: number, delayMs = 0, timing: 'ease-in-out' | 'linear' = 'ease-in-out') =>
    ({
      animationName: manyRounds(frames),
      animationDuration: ms * ROUNDS,
      animationDelay: delayMs,
      animationIterationCount: 'infinite',
      animationTimingFunction: timing,
      animationPlayState,
    }) as const
}

/**
 * Browsers wake the whole page whenever an animation starts over. With some dozen of them that is every frame,
 * so one animation holds many rounds.
 */
const ROUNDS = 30
const known = new WeakMap<CSSAnimationKeyframes, CSSKeyframesRule>()

function manyRounds(frames: CSSAnimationKeyframes): CSSKeyframesRule {
  const rounds = known.get(frames) ?? css.keyframes(repeated(frames))
  known.set(frames, rounds)
  return rounds
}

const percentOf = (place: string) => (place === 'from' ? 0 : place === 'to' ? 100 : Number.parseFloat(place))

function repeated(frames: CSSAnimationKeyframes): CSSAnimationKeyframes {
  const rounds = Array.from({ length: ROUNDS }, (_, round) =>
    Object.entries(frames).map(([place, style]) => {
      const percent = (round * 100 + percentOf(place)) / ROUNDS
      // Where one round ends and the next begins, each needs a place of its own.
      return [`${(place === 'from' ? percent + 0.001 * Math.sign(round) : percent).toFixed(3)}%`, style]
    }),
  )
  return Object.fromEntries(rounds.flat())
}
