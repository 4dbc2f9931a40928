/*
 * Joins a piece with the board's rotation and its order among those on the same square, and turns
 * them into a place in points.
 */
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo, usePiece } from '../controller/useLudo'
import type { Ludo106Piece } from '../ludoState'
import { type PiecePlace, placeOf, squareMates } from './piecePlace'

/** One piece and where it stands. Others that walk don't draw its reader anew. */
export function usePiecePlace(
  controller: Ludo106Controller,
  key: string,
  cell: number,
): { piece: Ludo106Piece; place: PiecePlace } | null {
  const piece = usePiece(controller, key)
  const rot = useLudo(controller, (state) => state.rot)
  // Reads a number, not the list: `squareMates` builds a new array each time, which would never
  // equal the last. A piece that moves or is in its base gives -1 here and 0 below.
  const index = useLudo(controller, (state) => squareMates(state, key).indexOf(key))
  const count = useLudo(controller, (state) => squareMates(state, key).length)
  return piece ? { piece, place: placeOf(piece, index, count, rot, cell) } : null
}
