/*
 * Draws three rings and a picture in the middle of the upper half of the page, all moved by
 * looping keyframes. The rings share one animation and differ in colour and delay, so they follow
 * one another outwards.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { palette } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

const WAVE_MS = 4000
/**
 * Each ring starts 1300 ms after the one before: at 0, 1300 and 2600. The first begins again at
 * 4000, which keeps the gaps nearly even. Another number of rings needs another delay.
 */
const waves = [palette.cyan.base, palette.magenta.base, palette.cyan.base]

/** Waves of sound that run outwards from a beating heart. */
export function PulseRings() {
  const loop = useLoop()
  const { width, height } = useWindowDimensions()
  // As large as each becomes: browsers would blur a small one that grows.
  const widest = circle(1.5 * Math.max(width, height))
  return (
    <View style={styles.area}>
      {waves.map((borderColor, i) => (
        <Animated.View
          key={i}
          style={[
            styles.ring,
            widest,
            { borderColor, borderWidth: widest.width / 35 },
            loop(spread, WAVE_MS, i * 1300),
            slowing,
          ]}
        />
      ))}
      <Animated.View style={[styles.core, loop(beat, 2400)]}>
        <FrescoImage
          source={bundledAssetUri('assets/images/rankings/heartbeat.webp')}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </View>
  )
}

/**
 * Stands after the loop in the list of styles, so its easing wins over one set there.
 */
const slowing = { animationTimingFunction: 'ease-out' } as const
/**
 * Both the still style of a ring and its first keyframe, so a ring that waits for its delay does
 * not jump when it starts. In a window of 400 by 800, `circle` gets 1200, and this scale makes
 * 26.4 of it.
 */
const small = { opacity: 0.9, transform: [{ scale: 0.022 }] }
const spread = { from: small, to: { opacity: 0, transform: [{ scale: 1 }] } }
const rest = { opacity: 0.35, transform: [{ scale: 0.85 }] }
const beat = { from: rest, '50%': { opacity: 0.6, transform: [{ scale: 1.25 }] }, to: rest }

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: '50%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', ...small },
  core: { width: 240, height: 240, ...rest },
})
