/*
 * Shows the time left in a turn as a pie that is covered clockwise from the top. The clock is read
 * once, when the pie mounts, and from then on two CSS animations run without any further state. A
 * change of `deadline` or `totalMs` changes the key, which mounts a new pie and so reads the clock
 * again. Each half of the disc is a clipping window with a dark half disc turning behind it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSAnimationKeyframes, css } from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { colors } from '@/ui/theme'

type TimerPieProps = { size: number; deadline: number; totalMs: number }

/** A disc that darkens clockwise until the time of a turn is over. */
export const TimerPie = (props: TimerPieProps) => <Pie key={`${props.deadline} ${props.totalMs}`} {...props} />

function Pie({ size, deadline, totalMs }: TimerPieProps) {
  // A deadline that has passed counts as 0, which shows the disc fully dark from the start.
  const [leftMs] = useState(() => Math.max(0, deadline - Date.now()))
  // At least 1, so the duration is never zero, and at least `leftMs`, so the delay below is never
  // positive. With 15000 in all and 6000 left the delay is -9000, and the animation begins 60% in.
  const animationDuration = Math.max(1, totalMs, leftMs)
  // Drawn in the middle of a turn, it starts in the middle.
  const running = { animationDuration, animationDelay: leftMs - animationDuration }
  const half = { width: size / 2, height: size }
  // Both halves overlap, or light would fall through between them.
  const rest = { width: size / 2 + 1, height: size }
  // The opacity belongs to the whole shade, composed offscreen first. Otherwise the strip where
  // the halves overlap would look darker than the rest.
  return (
    <View style={[styles.pie, circle(size)]}>
      <View needsOffscreenAlphaCompositing style={[styles.shade, circle(size)]}>
        <View style={[styles.half, half, { left: size / 2 }]}>
          <Animated.View style={[styles.turning, circle(size), { left: -size / 2 }, styles.first, running]}>
            <View style={[styles.dark, half, { left: size / 2 }]} />
          </Animated.View>
        </View>
        <View style={[styles.half, rest]}>
          <Animated.View style={[styles.turning, circle(size), styles.second, running]}>
            <View style={[styles.dark, rest]} />
          </Animated.View>
        </View>
      </View>
    </View>
  )
}

const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] })
/**
 * Filling both ways keeps the disc dark after the end.
 */
const sweep = (animationName: CSSAnimationKeyframes) =>
  ({ animationName, animationTimingFunction: 'linear', animationFillMode: 'both' }) as const

/**
 * `first` turns into the right window during the first half of the time, `second` into the left
 * one during the rest. Until 50% `second` stays invisible, because its extra point of width would
 * show as a thin line at the middle.
 */
const styles = {
  ...StyleSheet.create({
    pie: { position: 'absolute', overflow: 'hidden', backgroundColor: 'rgba(60,230,90,0.42)' },
    shade: { opacity: 0.5 },
    half: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
    turning: { position: 'absolute', top: 0, left: 0 },
    dark: { position: 'absolute', top: 0, left: 0, backgroundColor: colors.black },
  }),
  ...css.create({
    first: sweep({ from: turned(-180), '50%': turned(0), to: turned(0) }),
    second: sweep({
      from: { ...turned(-180), opacity: 0 },
      '49.9%': { ...turned(-180), opacity: 0 },
      '50%': { ...turned(-180), opacity: 1 },
      to: { ...turned(0), opacity: 1 },
    }),
  }),
}
