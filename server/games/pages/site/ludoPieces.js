/*
 * Keeps the pieces of a board game as buttons in one layer, together with the props and short
 * bursts, placed in squares of the board. createPieces empties that layer, lays the props down
 * first and the pieces after them, and returns the handles that work on one shared list. A move
 * writes the piece's pos and then places all of them anew, since it can change who shares a
 * square, both where the piece left and where it arrives.
 */
import { element, emoji } from './host.js'
import { picture, putAt } from './ludoGround.js'

// Pieces and what happens to them, in a layer over the board.

const layer = document.getElementById('pieces')
const SIZE = 15
const figures = { 1: 'green', 2: 'yellow', 3: 'blue', 4: 'red' }
const signs = { bomb: '1f4a5', missile: '1f680', door: '1f300', dice: '1f3b2', ice: '2744' }
const apart = [
  [0, 0],
  [-0.24, 0],
  [0.24, 0],
  [0, -0.26],
]

/** Something that shows for a moment, such as a bomb. */
export function burst(point, sign) {
  const node = element('div', { className: 'burst' })
  // Takes a name from signs or a picture code itself: bomb and 1f4a5 give the same picture.
  node.append(element('img', { src: emoji(signs[sign] ?? sign), alt: '' }))
  // The end of the style's animation is what removes the node, so a burst without one would stay.
  node.onanimationend = () => node.remove()
  putAt(node, point)
  layer.append(node)
}

export function createPieces({ squares, yards }, players, props) {
  layer.replaceChildren()
  for (const { pos, type } of props ?? []) {
    const name = type === 'ice' ? 'frozen' : type
    const node = element('img', { src: picture(`ludo_game_prop_${name}.webp`), alt: '' })
    putAt(node, squares[pos])
    layer.append(node)
  }
  const pieces = players.flatMap(({ uid, color, pieces: own = [] }) =>
    own.map(({ id, pos }) => {
      // Born locked: a piece can be tapped only after the page has offered it.
      const node = element('button', { type: 'button', className: 'piece', disabled: true, ariaLabel: `${id + 1}` })
      node.append(element('img', { src: picture(`ic_ludo_chess_${figures[color]}.png`), alt: '' }))
      layer.append(node)
      return { uid, color, id, pos, node }
    }),
  )
  // At 0 a piece is in its yard, where its id picks a place of its own.
  const pointOf = ({ color, id, pos }) => (pos === 0 ? yards[color][id] : squares[pos])

  /** Those who share a square stand beside each other. */
  function place() {
    for (const piece of pieces) {
      // Pieces at 0 are left out, as that number stands for different yard places and not for one
      // shared square.
      const there = pieces.filter((other) => piece.pos > 0 && other.pos === piece.pos)
      // Of two on a square the first stays in the middle and the second moves 0.24 to the left.
      // With a fifth the offsets begin again.
      const [dx, dy] = there.length > 1 ? (apart[there.indexOf(piece) % apart.length] ?? [0, 0]) : [0, 0]
      const { x, y } = pointOf(piece)
      putAt(piece.node, { x: x + dx, y: y + dy })
      // Pieces further down the board cover those behind them.
      piece.node.style.zIndex = Math.round(y)
    }
  }
  place()
  return {
    find: (uid, id) => pieces.find((piece) => piece.uid === uid && piece.id === id),
    pointOf,
    move(piece, pos) {
      piece.pos = pos
      place()
    },
    rest() {
      for (const { node } of pieces) {
        node.disabled = true
        node.classList.remove('ready')
        node.onclick = null
      }
      layer.querySelector('.choice')?.remove()
    },
    choice(piece, dice) {
      const box = element('div', { className: 'choice' })
      box.append(...dice)
      layer.querySelector('.choice')?.remove()
      const { x, y } = pointOf(piece)
      // Kept within 2 and 13 across, so that it doesn't hang over the side. It opens above the
      // piece, from y 10 to 8, but below it near the upper edge, from y 1 to 3.
      putAt(box, { x: Math.min(Math.max(x, 2), SIZE - 2), y: y < 3 ? y + 2 : y - 2 })
      layer.append(box)
    },
  }
}
