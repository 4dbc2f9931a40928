import { StyleSheet, View } from 'react-native'
import type { Ludo106Effect } from '../ludoState'
import { boardFx } from './boardFx'
import { FxView } from './FxView'

type EffectsProps = { effects: readonly Ludo106Effect[]; cell: number; rot: number }

/** Captures, props and pieces at home have their show above the pieces. Touches go through. */
export const Effects = ({ effects, ...board }: EffectsProps) => (
  <View aria-hidden style={styles.layer}>
    {effects.map((effect) => (
      <BoardEffect key={effect.id} effect={effect} {...board} />
    ))}
  </View>
)

function BoardEffect({ effect, cell, rot }: { effect: Ludo106Effect; cell: number; rot: number }) {
  const show = boardFx(effect, rot)
  return show && <FxView shows={show.shows} at={{ x: show.at.x * cell, y: show.at.y * cell }} unit={cell} />
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
