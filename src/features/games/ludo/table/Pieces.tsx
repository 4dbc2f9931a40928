import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import type { Ludo106Piece } from '../ludoState'
import { Piece } from './Piece'
import { drawnPieces } from './piecePlace'
import { usePiecePlace } from './usePiecePlace'

type PiecesProps = {
  controller: Ludo106Controller
  cell: number
  selectable: Pick<ReadonlySet<string>, 'has'>
  onPress: (piece: Ludo106Piece) => void
}

/** How far around a piece a finger may land. On small boards that mustn't reach the middle of the next square. */
const slopFor = (cell: number) => Math.min(8, 0.4 * cell)

export function Pieces({ controller, cell, selectable, onPress }: PiecesProps) {
  // A text stays the same while nobody comes or goes, a list wouldn't.
  const drawn = useLudo(controller, (state) => JSON.stringify(drawnPieces(state).map(({ key }) => key)))
  const keys: string[] = JSON.parse(drawn)
  const press = (key: string) => (selectable.has(key) ? onPress : undefined)
  return (
    <View style={styles.layer}>
      {/* Below all pieces: next to another one that may move, a tap is for the piece it hits. */}
      {keys.map((key) => selectable.has(key) && <Around key={key} {...{ controller, cell, onPress }} pieceKey={key} />)}
      {keys.map((key) => (
        <BoardPiece key={key} {...{ controller, cell }} pieceKey={key} onPress={press(key)} />
      ))}
    </View>
  )
}

type OnePieceProps = Pick<PiecesProps, 'controller' | 'cell'> & { pieceKey: string; onPress?: PiecesProps['onPress'] }

/** Memoized, since the compiler keeps lists only whole. */
const BoardPiece = memo(function BoardPiece({ controller, cell, pieceKey, onPress }: OnePieceProps) {
  const shown = usePiecePlace(controller, pieceKey, cell)
  return shown && <Piece {...shown} cell={cell} onPress={onPress && (() => onPress(shown.piece))} />
})

function Around({ controller, cell, pieceKey, onPress }: OnePieceProps) {
  const shown = usePiecePlace(controller, pieceKey, cell)
  if (!shown) return null
  const { x, y, size } = shown.place
  const side = size + 2 * slopFor(cell)
  return (
    <Pressable
      aria-hidden
      focusable={false}
      onPress={() => onPress?.(shown.piece)}
      style={{ position: 'absolute', left: x - side / 2, top: y - side / 2, width: side, height: side }}
    />
  )
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } })
