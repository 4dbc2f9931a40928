import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { palette } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'

type AuroraBackgroundProps = Pick<ViewProps, 'style'> & {
  /** How bright the lights are. */
  intensity?: number
}

/** The slowly moving lights behind the sign-in pages. They cost the script thread nothing. */
export function AuroraBackground({ intensity = 1, style }: AuroraBackgroundProps) {
  const isSeen = useSeen()
  const motion = { animationPlayState: isSeen ? 'running' : 'paused' } as const

  return (
    <View style={[StyleSheet.absoluteFill, styles.sky, style]}>
      <GradientBox
        colors={[palette.bg900, palette.bg800, palette.bg700]}
        locations={[0, 0.55, 1]}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View style={[styles.light, styles.cyan, drift.cyan, motion, { opacity: 0.55 * intensity }]} />
      <Animated.View style={[styles.light, styles.magenta, drift.magenta, motion, { opacity: 0.45 * intensity }]} />
    </View>
  )
}

/** A light that fades out in its own colour, without a rim. */
function glow(color: string): ViewStyle {
  const steps = [1, 0.74, 0.42, 0.14, 0].map((alpha, i) => `${withAlpha(color, alpha)} ${25 * i}%`)
  const experimental_backgroundImage = `radial-gradient(circle closest-side, ${steps.join(', ')})`
  // Phones know it by the first name only, browsers by the second.
  return { experimental_backgroundImage, ...({ backgroundImage: experimental_backgroundImage } as object) }
}

const at = (translateX: number, translateY: number, scale: number) => ({
  transform: [{ translateX }, { translateY }, { scale }],
})

const there = {
  animationDuration: 14_000,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: cubicBezier(0.37, 0, 0.63, 1),
} as const

const drift = {
  cyan: { ...there, animationName: { from: at(-40, -30, 1), to: at(20, 10, 1.15) } },
  magenta: { ...there, animationName: { from: at(50, 40, 1.1), to: at(-20, -10, 0.98) } },
}

const styles = StyleSheet.create({
  sky: { overflow: 'hidden', backgroundColor: palette.bg900, pointerEvents: 'none' },
  light: { position: 'absolute', width: 420, height: 420 },
  cyan: { top: -120, left: -100, ...glow(palette.cyan.base) },
  magenta: { bottom: -160, right: -120, ...glow(palette.magenta.base) },
})
