import { element } from './host.js'

// The board under the pieces. Its pictures are those of the app's own table.

const SIZE = 15

export const picture = (name) => `/games/pictures/${name}`

export function putAt(node, { x, y }) {
  node.style.left = `${(100 * x) / SIZE}%`
  node.style.top = `${(100 * y) / SIZE}%`
}

/** `board`: where everything lies for whoever looks, and by how many quarters it is turned for them. */
export function layGround(layer, { squares, marks, quarters }) {
  const ground = element('img', { src: picture('ic_ludo_chessboard.webp'), alt: '', className: 'board' })
  ground.style.rotate = `${180 + 90 * quarters}deg`
  const signs = marks.map(({ pos, sign }) => {
    const node = element('img', { src: picture(`${sign}.webp`), alt: '', className: 'sign' })
    putAt(node, squares[pos])
    return node
  })
  layer.replaceChildren(ground, ...signs)
}
