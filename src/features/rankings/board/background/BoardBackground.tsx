/*
 * Picks the moving scene for a category and lays it between still layers. From back to front these
 * are a dark gradient, a glow in the colour of the category, the scene, and a shade that dims all
 * three. The couples' scene brings its own page and gradient, so it is returned alone.
 */
import type { BoardCategory } from '@protocol/rankings'
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette } from '@/ui/theme'
import { categories } from '../boards'
import { CoupleSky } from './CoupleSky'
import { PulseRings } from './PulseRings'
import { RisingGems, RisingSparks } from './Rising'
import { Spotlight } from './Spotlight'
import { Stars } from './Stars'

/** What moves behind a board. Needs its category as a key: each begins afresh. */
export function BoardBackground({ category }: { category: BoardCategory }) {
  const Show = shows[category]
  if (category === 'intimacy') return <Show />
  return (
    <View style={styles.page}>
      <GradientBox colors={night} style={StyleSheet.absoluteFill} />
      <GradientBox colors={[withAlpha(categories[category].color, 0.26), colors.transparent]} style={styles.glow} />
      <Show />
      <View style={[StyleSheet.absoluteFill, styles.shade]} />
    </View>
  )
}

const GoldenStage = () => (
  <>
    <Spotlight />
    <RisingSparks />
  </>
)

const SoundingNight = () => (
  <>
    <Stars />
    <PulseRings />
  </>
)

/**
 * As a `Record` over `BoardCategory`, this fails to compile if a category has no scene. Each entry
 * must be a component that needs no props, as `Show` gets none.
 */
const shows: Record<BoardCategory, ComponentType> = {
  coins: GoldenStage,
  diamonds: RisingGems,
  rooms: SoundingNight,
  intimacy: CoupleSky,
}

const night = [palette.bg900, palette.bg800, palette.bg800] as const

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: 300 },
  shade: { backgroundColor: palette.overlay.soft },
})
