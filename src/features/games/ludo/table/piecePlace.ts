import { clusterOffset, piecePoint } from '@protocol/rules/ludoBoard'
import type { Ludo106Piece, Ludo106State } from '../ludoState'

type Table = Pick<Ludo106State, 'players' | 'pieces'>

/** In points of the playing square. */
export type PiecePlace = { x: number; y: number; size: number; depth: number }

/** Sizes in cells. */
const sizes = { base: 1.2, moving: 1.1, alone: 0.98, shared: 0.74 }
export const LARGEST_PIECE = sizes.base

/** Who has surrendered takes their pieces along. */
export function drawnPieces({ players, pieces }: Table): Ludo106Piece[] {
  const gone = new Set(players.filter(({ status }) => status === 'surrendered').map(({ uid }) => uid))
  return pieces.filter(({ uid }) => !gone.has(uid))
}

/** Keys of all that rest on a piece's square, in their order. In bases and on the way nobody shares. */
export function squareMates(table: Table, key: string): string[] {
  const rests = drawnPieces(table).filter(({ pos, moving }) => pos !== 0 && !moving)
  const pos = rests.find((piece) => piece.key === key)?.pos
  return rests.filter((piece) => piece.pos === pos).map((piece) => piece.key)
}

/** `index` of `count` on its square. */
export function placeOf(piece: Ludo106Piece, index: number, count: number, rot: number, cell: number): PiecePlace {
  const { color, id, pos } = piece
  const point = piecePoint(color, id, pos, rot)
  const aside = clusterOffset(index, count)
  const y = (point.y + aside.y) * cell
  return { x: (point.x + aside.x) * cell, y, size: sizeOf(piece, count) * cell, depth: Math.round(y / cell) + 1 }
}

function sizeOf({ pos, moving }: Ludo106Piece, count: number): number {
  if (moving) return sizes.moving
  if (pos === 0) return sizes.base
  return count > 1 ? sizes.shared : sizes.alone
}
