import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useLoop } from '@/ui/useLoop'

/** Wanders over the top of the page, from side to side. */
export function Spotlight() {
  const loop = useLoop()
  return (
    <Animated.View style={[styles.box, loop(sway, 18_000)]}>
      <FrescoImage source={bundledAssetUri('assets/images/rankings/spotlight.webp')} style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

/** In widths of the box, which has nine tenths of the page. */
const at = (share: number) => ({ transform: [{ translateX: `${(100 * share) / 0.9}%` as const }] })
const sway = { from: at(-0.28), '50%': at(0.28), to: at(-0.28) }

const styles = StyleSheet.create({
  box: { position: 'absolute', top: '-18%', left: '5%', width: '90%', aspectRatio: 1 },
})
