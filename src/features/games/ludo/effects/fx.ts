import type { ViewStyle } from 'react-native'
import type { CSSAnimationKeyframes } from 'react-native-reanimated'
import type { Ease } from './eases'

/** How something stands at one moment. `x` and `y`: how far its middle is from the show's point; `turn` in degrees. */
type FxPose = { x?: number; y?: number; turn?: number; scale?: number; opacity?: number }

type FxLook =
  | { picture: string | undefined }
  | { disc: string }
  /** An outline, never thinner than three points. */
  | { ring: string; line: number }
  | { text: string; fontSize: number; color: string; shadow: string; isSlanted?: boolean }

export type FxLayer = FxLook & {
  width: number
  height?: number
  /** From 0 to 1, as the ease has it. */
  pose: (share: number) => FxPose
}

/** A short show. Its lengths are cells of a board, or whatever else their host counts in. */
export type Fx = {
  /** Milliseconds after it was put there. Before and afterwards nothing is seen of it. */
  from?: number
  ms: number
  ease: Ease
  /** Its last moment remains. */
  stays?: boolean
  /** The hindmost first. */
  layers: readonly FxLayer[]
}

/** Close enough that nobody sees corners in a curve. */
const STEP_MS = 25

const unmoved: Required<FxPose> = { x: 0, y: 0, turn: 0, scale: 1, opacity: 1 }
const tidy = (n: number) => Math.round(n * 1000) / 1000

/**
 * An animation that needs no script while it runs. `largest`: how large the layer gets. It has to be drawn like that,
 * for what is drawn small and made larger blurs. Ways are shares of that size, so that all boards share them.
 */
export function fxFrames({ ms, ease }: Fx, layer: FxLayer): { largest: number; frames: CSSAnimationKeyframes } {
  const steps = Math.ceil(ms / STEP_MS)
  const poses = Array.from({ length: steps + 1 }, (_, i) => ({ ...unmoved, ...layer.pose(ease(i / steps)) }))
  const largest = Math.max(...poses.map(({ scale }) => scale))
  const { width, height = width } = layer
  const styles = poses.map(
    ({ x, y, turn, scale, opacity }): ViewStyle => ({
      opacity: tidy(Math.min(1, opacity)),
      transform: [
        { translateX: `${tidy((100 * x) / (width * largest))}%` },
        { translateY: `${tidy((100 * y) / (height * largest))}%` },
        { rotate: `${tidy(turn)}deg` },
        { scale: tidy(scale / largest) },
      ],
    }),
  )
  const frames = styles.map((style, i) => [`${tidy((100 * i) / steps)}%`, style] as const)
  return { largest, frames: Object.fromEntries(frames) }
}
