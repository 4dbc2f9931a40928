import { Pressable, StyleSheet, View } from 'react-native'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { CELLS } from './boardSizes'
import { DieFace } from './DieFace'
import { usePiecePlace } from './usePiecePlace'

export type DiceChoice = {
  /** The piece it is about. */
  key: string
  values: readonly number[]
}

type DicePickerProps = {
  controller: Ludo106Controller
  cell: number
  choice: DiceChoice
  onPick: (value: number) => void
}

/** Sizes in cells. */
const FACE = 1.5
const MARGIN = 0.3

/** Above a piece that may move with several values. Never leaves the board. */
export function DicePicker({ controller, cell, choice: { key, values }, onPick }: DicePickerProps) {
  const shown = usePiecePlace(controller, key, cell)
  if (!shown) return null
  const width = (FACE * values.length + 2 * MARGIN) * cell
  const { x, y } = shown.place
  const left = Math.max(2, Math.min(x - width / 2, CELLS * cell - width - 2))
  return (
    <View
      style={[styles.panel, { left, top: Math.max(2, y - 2.6 * cell), padding: MARGIN * cell, borderRadius: cell / 2 }]}
    >
      {values.map((value) => (
        <Pressable key={value} role="button" aria-label={String(value)} hitSlop={4} onPress={() => onPick(value)}>
          <DieFace value={value} size={FACE * cell} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    flexDirection: 'row',
    backgroundColor: 'rgba(255,255,255,0.96)',
    boxShadow: '0 4px 12px rgba(0,0,0,0.4)',
  },
})
