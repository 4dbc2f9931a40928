import { StyleSheet, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { colors } from '@/ui/theme'
import { accent, MUSIC_NIGHT } from './musicLook'
import { Turning } from './Turning'

/** The small cover of a song. Without `isSpinning` it never turns, and costs a long list less. */
export function VinylThumb({ size, isSpinning }: { size: number; isSpinning?: boolean }) {
  const tile = (
    <View style={[styles.tile, { width: size, height: size, borderRadius: 0.28 * size }]}>
      <View style={styles.dot} />
    </View>
  )
  return (
    <View>
      <GradientBox {...accent} style={[styles.halo, { borderRadius: 0.3 * (size + 4) }]} />
      {isSpinning === undefined ? tile : <Turning isOn={isSpinning}>{tile}</Turning>}
    </View>
  )
}

const styles = StyleSheet.create({
  halo: { position: 'absolute', inset: -2, opacity: 0.5 },
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: MUSIC_NIGHT },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.white },
})
