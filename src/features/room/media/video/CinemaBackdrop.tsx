import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { GradientBox } from '@/ui/GradientBox'
import { isCinema } from './cinema'

const velvet = ['#2a0712', '#170611', '#0a0409', '#050307'] as const
const velvetStops = [0, 0.4, 0.75, 1] as const
const glow = ['transparent', 'rgba(0,220,255,0.20)', 'rgba(255,90,170,0.12)', 'transparent'] as const
// Evenly after a soft beginning: a hard edge would cross the whole room.
const glowStops = [0, 0.15, 0.5, 1] as const
const light = ['rgba(138,26,68,0)', '#8a1a44'] as const
const valance = ['#8a1a44', '#5c1230', '#2a0712'] as const
const shade = ['rgba(0,0,0,0.5)', 'transparent'] as const

const FOLDS = 14
/** The cloth bulges towards the room between two creases. */
const cloth = Array.from({ length: FOLDS + 1 }, (_, i) =>
  i % 2 === 1 ? 'rgba(255,255,255,0.05)' : 'rgba(0,0,0,0.3)',
) as [string, string]
const across = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } }

/** The curtain of a cinema, in place of the room's own background. */
export function CinemaBackdrop() {
  const isOn = useRoom(isCinema)
  const { width } = useWindowDimensions()
  if (!isOn) return null
  const side = -0.15 * width
  return (
    <GradientBox colors={velvet} locations={velvetStops} style={styles.fill}>
      {Array.from({ length: FOLDS - 1 }, (_, i) => (
        <View
          key={i}
          style={[styles.fold, i % 2 === 0 ? styles.light : styles.shadow, { left: ((i + 1) * width) / FOLDS }]}
        />
      ))}
      <GradientBox colors={glow} locations={glowStops} style={[styles.glow, { left: side, right: side }]} />
      <GradientBox colors={light} style={styles.lit} />
      <GradientBox colors={valance} style={styles.valance} />
      <GradientBox colors={shade} style={styles.shade} />
      <GradientBox colors={cloth} {...across} style={styles.cloth} />
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  fold: { position: 'absolute', top: 0, bottom: 0, width: 2 },
  light: { backgroundColor: 'rgba(255,255,255,0.03)' },
  shadow: { backgroundColor: 'rgba(0,0,0,0.22)' },
  glow: { position: 'absolute', top: '30%', height: 260, opacity: 0.9 },
  lit: { position: 'absolute', top: 0, left: 0, right: 0, height: 54 },
  valance: { position: 'absolute', top: 54, left: 0, right: 0, height: 40 },
  shade: { position: 'absolute', top: 94, left: 0, right: 0, height: 28 },
  cloth: { position: 'absolute', inset: 0 },
})
