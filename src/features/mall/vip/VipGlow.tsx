import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { vipLook } from './vipLook'

/** A light behind the badge in the colours of the level in view. Those of the others are there, and fade. */
export function VipGlow({ levels, shown }: { levels: readonly number[]; shown: number }) {
  return (
    <View aria-hidden style={styles.page}>
      {levels.map((level) => {
        const { deep } = vipLook(level)
        return (
          <Animated.View key={level} style={[styles.layer, fading, { opacity: level === shown ? 1 : 0 }]}>
            <GradientBox
              colors={[withAlpha(deep, 0), deep, withAlpha(deep, 0.6), withAlpha(deep, 0)]}
              locations={[0, 0.3, 0.6, 1]}
              style={StyleSheet.absoluteFill}
            />
          </Animated.View>
        )
      })}
    </View>
  )
}

const fading = { transitionProperty: 'opacity', transitionDuration: 300 } as const

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  layer: { position: 'absolute', inset: 0 },
})
