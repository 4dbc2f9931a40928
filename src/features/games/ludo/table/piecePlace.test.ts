/*
 * Checks which pieces count as sharing a square, and where and how large a piece is drawn. The
 * helpers build pieces and players with plain defaults, so each case names only what matters to
 * it.
 */
import { expect, test } from 'vitest'
import type { Ludo106Piece, LudoPlayer } from '../ludoState'
import { drawnPieces, placeOf, squareMates } from './piecePlace'

const piece = (uid: string, id: number, pos: number, change: Partial<Ludo106Piece> = {}): Ludo106Piece => ({
  key: `${uid}:${id}`,
  uid,
  color: 1,
  id,
  pos,
  ms: 0,
  moving: false,
  hidden: false,
  ...change,
})
const player = (uid: string, status?: string): LudoPlayer => ({ uid, seat: 0, color: 1, status, rolls: [] })

/**
 * Four pieces have position 9, but one belongs to a player who has surrendered and one is moving,
 * which leaves two.
 */
const table = {
  players: [player('ayse'), player('can', 'surrendered')],
  pieces: [
    piece('ayse', 0, 9),
    piece('can', 0, 9),
    piece('ayse', 1, 9, { moving: true }),
    piece('ayse', 2, 9),
    piece('ayse', 3, 0),
  ],
}

// Asking for a piece that moves or is in its base gives an empty list, not a list with itself.
test('only what rests on a square shares it, and who has surrendered is gone', () => {
  expect(squareMates(table, 'ayse:2')).toEqual(['ayse:0', 'ayse:2'])
  expect(squareMates(table, 'ayse:1')).toEqual([])
  expect(squareMates(table, 'ayse:3')).toEqual([])
  expect(drawnPieces(table).map(({ key }) => key)).not.toContain('can:0')
})

// With cells of 10 points, a piece alone is 9.8 wide, a shared one 7.4, a moving one 11 and one in
// its base 12. The second of two stands 2.2 points to the right.
test.each<[string, Ludo106Piece, number, number, [x: number, y: number, size: number]]>([
  ['alone', piece('a', 0, 9), 0, 1, [65, 25, 9.8]],
  ['the second of two', piece('a', 0, 9), 1, 2, [67.2, 25, 7.4]],
  ['the fifth on its square', piece('a', 0, 9), 4, 5, [65, 25, 7.4]],
  ['on its way', piece('a', 0, 9, { moving: true }), -1, 0, [65, 25, 11]],
  ['in its base', piece('a', 3, 0), -1, 0, [41, 41, 12]],
])('%s', (_name, shown, index, count, [x, y, size]) => {
  // Rounded, so that floating-point remainders don't fail the comparison.
  const place = placeOf(shown, index, count, 0, 10)
  expect([place.x, place.y, place.size].map((n) => Number(n.toFixed(2)))).toEqual([x, y, size])
})
