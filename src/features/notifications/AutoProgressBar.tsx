/*
 * Draws a thin bar that shrinks evenly to nothing within `duration` milliseconds. It tells nobody
 * when it is through.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'

/** How much of the time is left. */
export function AutoProgressBar({ duration, color }: { duration: number; color: string }) {
  const left = useSharedValue(1)
  useEffect(() => {
    left.set(withTiming(0, { duration, easing: Easing.linear }))
  }, [duration, left])

  const shrinking = useAnimatedStyle(() => ({ transform: [{ scaleX: left.get() }] }))
  return <Animated.View style={[styles.bar, { backgroundColor: color }, shrinking]} />
}

/**
 * Scaling goes out from the centre by default. The origin keeps the left end in place.
 */
const styles = StyleSheet.create({ bar: { height: 2.5, transformOrigin: 'left' } })
