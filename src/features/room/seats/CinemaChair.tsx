import { StyleSheet, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'

const velvet = {
  back: ['#d8475c', '#8f1526', '#3d060e'],
  arm: ['#e0566a', '#a81c30', '#3a060e'],
  cushion: ['#f07a8a', '#b92338', '#5c0b18'],
} as const
/** Light falls on the upper edges. */
const lit = [0, 0.16, 1] as const

/** Of the seat's height. */
export const CHAIR_FOOT = 1.32

/** What people sit on while the room watches something together. Begins at the top of the seat. */
export function CinemaChair({ size }: { size: number }) {
  const arm = { top: 0.72 * size, width: 0.16 * size, height: 0.42 * size, borderRadius: 0.08 * size }
  const back = {
    ...inset(0.34 * size, 0.78 * size, 0.08 * size),
    borderTopLeftRadius: 0.34 * size,
    borderTopRightRadius: 0.34 * size,
    borderBottomLeftRadius: 0.1 * size,
    borderBottomRightRadius: 0.1 * size,
  }
  return (
    <View style={[styles.chair, { width: size, height: 1.5 * size }]}>
      <View style={[styles.part, styles.shadow, inset(1.26 * size, 0.1 * size, 0)]} />
      <GradientBox colors={velvet.back} locations={lit} style={[styles.part, back]} />
      <GradientBox colors={velvet.arm} locations={lit} style={[styles.part, arm, { left: 0 }]} />
      <GradientBox colors={velvet.arm} locations={lit} style={[styles.part, arm, { right: 0 }]} />
      <GradientBox
        colors={velvet.cushion}
        locations={lit}
        style={[styles.part, inset(1.02 * size, 0.3 * size, 0.1 * size), { borderRadius: 0.12 * size }]}
      />
    </View>
  )
}

const inset = (top: number, height: number, side: number) => ({ top, height, left: side, right: side })

const styles = StyleSheet.create({
  chair: { position: 'absolute', top: 0, pointerEvents: 'none' },
  part: { position: 'absolute' },
  shadow: { borderRadius: 100, backgroundColor: 'rgba(0,0,0,0.5)' },
})
