import { StyleSheet } from 'react-native'
import { CpSlotImage } from '@/features/relations/CpSlotImage'
import { GradientBox } from '@/ui/GradientBox'
import { palette } from '@/ui/theme'

/** Rosy, with lights above that move. They appear as soon as the server has art for them. */
export const CoupleSky = () => (
  <GradientBox colors={dusk} style={styles.page}>
    <CpSlotImage slot="intimacy_mid_light" resizeMode="cover" style={StyleSheet.absoluteFill} />
    <CpSlotImage slot="board_top_light" resizeMode="cover" style={styles.top} />
  </GradientBox>
)

const dusk = [palette.bg700, palette.magenta.deep] as const

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  // As high as the light reaches: cut off, it would end in an edge.
  top: { position: 'absolute', top: 0, left: 0, right: 0, aspectRatio: 360 / 372 },
})
