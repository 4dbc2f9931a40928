/*
 * Draws a small record from plain views, coloured by the song's title, and makes it turn only
 * where a caller asks for it. Unlike a large disc with a still picture, the whole record is inside
 * the turning part.
 */
import { StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { colors } from '@/ui/theme'
import { accent, labelColors, MUSIC_NIGHT } from './musicLook'
import { Turning } from './Turning'

type VinylThumbProps = {
  title?: string
  size: number
  /** Without it the record never turns, and costs a long list less. */
  isSpinning?: boolean
}

/** A song as a small record. */
export function VinylThumb({ title = '', size, isSpinning }: VinylThumbProps) {
  const ownColors = labelColors(title)
  // The parts scale with the size, except the hole of 5: at 46 the groove measures about 34 and
  // the label about 21.
  const record = (
    <View style={[styles.record, circle(size), { borderColor: ownColors[1] }]}>
      <View style={[styles.groove, circle(0.74 * size)]} />
      <GradientBox {...accent} colors={ownColors} style={[styles.label, circle(0.46 * size)]}>
        <View style={styles.hole} />
      </GradientBox>
    </View>
  )
  // False and undefined differ: false keeps the wrapper, so a paused record holds its angle. Going
  // between undefined and a boolean changes the tree, and the record mounts anew.
  return isSpinning === undefined ? record : <Turning isOn={isSpinning}>{record}</Turning>
}

const styles = StyleSheet.create({
  record: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, backgroundColor: MUSIC_NIGHT },
  groove: { position: 'absolute', borderWidth: 1, borderColor: 'rgba(255,255,255,0.12)' },
  label: { alignItems: 'center', justifyContent: 'center' },
  hole: { ...circle(5), backgroundColor: colors.white },
})
