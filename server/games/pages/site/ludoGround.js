// The board under the pieces.

const SIZE = 15
const colours = { 1: '#2fb457', 2: '#f7b928', 3: '#2b8cf0', 4: '#e8453c' }
const START_EVERY = 13

const startOf = (color) => 1 + START_EVERY * (color - 1)

const middleOf = (slots) => ({
  x: slots.reduce((sum, { x }) => sum + x, 0) / slots.length,
  y: slots.reduce((sum, { y }) => sum + y, 0) / slots.length,
})

function star(pen, { x, y }, radius) {
  pen.beginPath()
  for (let i = 0; i < 10; i++) {
    const [reach, angle] = [i % 2 ? radius * 0.45 : radius, (i * Math.PI) / 5 - Math.PI / 2]
    pen.lineTo(x + reach * Math.cos(angle), y + reach * Math.sin(angle))
  }
  pen.fill()
}

function square(pen, { x, y }, colour) {
  pen.fillStyle = colour
  pen.fillRect(x - 0.5, y - 0.5, 1, 1)
  pen.strokeStyle = '#c9b58a'
  pen.lineWidth = 0.035
  pen.strokeRect(x - 0.5, y - 0.5, 1, 1)
}

function yard(pen, slots, colour) {
  const { x, y } = middleOf(slots)
  pen.fillStyle = colour
  pen.fillRect(x - 3, y - 3, 6, 6)
  pen.fillStyle = '#fffaf0'
  pen.beginPath()
  pen.roundRect(x - 2.25, y - 2.25, 4.5, 4.5, 0.9)
  pen.fill()
  for (const slot of slots) {
    pen.beginPath()
    pen.arc(slot.x, slot.y, 0.62, 0, 7)
    pen.fillStyle = colour
    pen.globalAlpha = 0.35
    pen.fill()
    pen.globalAlpha = 1
    pen.lineWidth = 0.07
    pen.strokeStyle = colour
    pen.stroke()
  }
}

/** `board`: where everything lies for whoever looks. */
export function drawGround(canvas, { squares, yards, safe }) {
  const side = Math.round(canvas.clientWidth * Math.min(devicePixelRatio || 1, 3))
  Object.assign(canvas, { width: side, height: side })
  const pen = canvas.getContext('2d')
  pen.scale(side / SIZE, side / SIZE)
  pen.fillStyle = '#fffaf0'
  pen.fillRect(0, 0, SIZE, SIZE)

  for (const [pos, point] of Object.entries(squares)) if (pos < 100) square(pen, point, '#fffaf0')
  for (const [color, colour] of Object.entries(colours)) {
    yard(pen, yards[color], colour)
    square(pen, squares[startOf(color)], colour)
    for (let step = 1; step <= 5; step++) square(pen, squares[color * 100 + step], colour)
    // Each colour's part of the middle points at it.
    const { x, y } = squares[color * 100 + 5]
    const [dx, dy] = [Math.sign(Math.round(x - SIZE / 2)), Math.sign(Math.round(y - SIZE / 2))]
    const [edgeX, edgeY] = [SIZE / 2 + dx * 1.5, SIZE / 2 + dy * 1.5]
    pen.beginPath()
    pen.moveTo(SIZE / 2, SIZE / 2)
    pen.lineTo(edgeX + dy * 1.5, edgeY + dx * 1.5)
    pen.lineTo(edgeX - dy * 1.5, edgeY - dx * 1.5)
    pen.fillStyle = colour
    pen.fill()
  }
  for (const pos of safe) {
    const isStart = pos % START_EVERY === 1
    pen.fillStyle = isStart ? '#ffffffd9' : '#b9a679'
    star(pen, squares[pos], 0.36)
  }
}
