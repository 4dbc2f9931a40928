import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** The family's emblem, from which a wave goes out again and again, as from a ringing phone. */
export function CallingEmblem({ uri }: { uri: string | undefined }) {
  const loop = useLoop()
  return (
    <View style={styles.place}>
      <Animated.View style={[styles.ring, StyleSheet.absoluteFill, loop(wave, 1800, 0, 'linear')]} />
      <View style={[styles.ring, styles.emblem]}>
        <FrescoImage
          source={uri}
          instead={<Icon name="people" size={40} color={colors.success} />}
          style={styles.picture}
        />
      </View>
    </View>
  )
}

/** Fast at first, like a wave in water. */
const wave = {
  from: { opacity: 0.6, transform: [{ scale: 1 }] },
  '50%': { opacity: 0.15, transform: [{ scale: 1.3 }] },
  to: { opacity: 0, transform: [{ scale: 1.4 }] },
}

const SIZE = 88
const PICTURE = 74

const styles = StyleSheet.create({
  place: { width: SIZE, height: SIZE, marginTop: spacing.s12 },
  ring: { borderWidth: 3, borderColor: colors.success, borderRadius: SIZE / 2 },
  emblem: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.background },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
})
