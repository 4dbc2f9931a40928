import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, spacing } from '@/ui/theme'

/** The family's emblem, from which a wave goes out again and again, as from a ringing phone. */
export function CallingEmblem({ uri }: { uri: string | undefined }) {
  const wave = useSharedValue(0)
  useEffect(() => {
    wave.set(withRepeat(withTiming(1, { duration: 1800, easing: Easing.out(Easing.quad) }), -1))
  }, [wave])

  const spreading = useAnimatedStyle(() => ({
    opacity: 0.6 * (1 - wave.get()),
    transform: [{ scale: 1 + 0.4 * wave.get() }],
  }))

  return (
    <View style={styles.place}>
      <Animated.View style={[styles.ring, StyleSheet.absoluteFill, spreading]} />
      <View style={[styles.ring, styles.emblem]}>
        {uri ? (
          <FrescoImage source={uri} style={styles.picture} />
        ) : (
          <Icon name="people" size={40} color={colors.success} />
        )}
      </View>
    </View>
  )
}

const SIZE = 88
const PICTURE = 74

const styles = StyleSheet.create({
  place: { width: SIZE, height: SIZE, marginTop: spacing.s12 },
  ring: { borderWidth: 3, borderColor: colors.success, borderRadius: SIZE / 2 },
  emblem: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.background },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
})
