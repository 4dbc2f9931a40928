import { type CSSAnimationKeyframes, type CSSKeyframesRule, css } from 'react-native-reanimated'

const known = new Map<string, CSSKeyframesRule>()

/**
 * For motions that differ from piece to piece, in a limited number of ways. For each new rule a browser looks through
 * the styles of the whole page, and it keeps them for ever: equal ones are the same.
 */
export function sharedKeyframes(frames: CSSAnimationKeyframes): CSSKeyframesRule {
  const key = JSON.stringify(frames)
  const rule = known.get(key) ?? css.keyframes(frames)
  known.set(key, rule)
  return rule
}
