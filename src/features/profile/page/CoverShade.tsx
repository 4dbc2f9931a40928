import { StyleSheet } from 'react-native'
import { Gradient } from '@/ui/Gradient'

/** Over the cover's pictures: white words stay readable on the brightest of them. */
export const CoverShade = () => <Gradient colors={shades} locations={stops} style={styles.shade} />

// Sets in slowly: the edge of a curtain would show.
const shades = ['rgba(2,6,10,0)', 'rgba(2,6,10,0.1)', 'rgba(2,6,10,0.5)', 'rgba(2,6,10,0.85)'] as const
const stops = [0, 0.1, 0.36, 1] as const

const styles = StyleSheet.create({
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 215, pointerEvents: 'none' },
})
