/*
 * Scatters 34 white dots over the area around it and fades each in and out without end. Places,
 * sizes and times are drawn once and kept in state, so a redraw moves no star.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { colors } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { between, many } from './chance'

/** A sky that twinkles. */
export function Stars() {
  const loop = useLoop()
  const [stars] = useState(() =>
    many(34, () => ({
      top: `${between(0, 100)}%` as const,
      left: `${between(0, 100)}%` as const,
      size: between(1.5, 3),
      delayMs: between(0, 2500),
      ms: 2 * between(2200, 4000),
    })),
  )
  return stars.map(({ top, left, size, delayMs, ms }) => (
    <Animated.View key={top} style={[styles.star, { top, left }, circle(size), loop(twinkle, ms, delayMs)]} />
  ))
}

/**
 * Also the still style of a star, so it waits for its delay as faint as its first keyframe.
 */
const dim = { opacity: 0.12 }
const twinkle = { from: dim, '50%': { opacity: 0.9 }, to: dim }

const styles = StyleSheet.create({ star: { position: 'absolute', backgroundColor: colors.white, ...dim } })
