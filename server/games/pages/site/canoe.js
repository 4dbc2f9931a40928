/*
 * Draws a canoe on a canvas, layer upon layer: wake, hull, paddle and face. `drawCanoe` moves,
 * scales and tilts the canvas first, so the other functions draw around the canoe's own middle
 * with the bow towards negative y. Nothing is remembered between frames; the movement comes from
 * `strokeMs` alone.
 */
import { pictureOf } from './pictureOf.js'

// One canoe from above, with whoever sits in it.

const SCALE = 1.25
const STROKE_MS = 320
const HULL = new Path2D('M0 -44 C11 -28 14 -10 14 2 C14 18 9 32 0 42 C-9 32 -14 18 -14 2 C-14 -10 -11 -28 0 -44Z')
const INSIDE = new Path2D('M0 -31 C7 -20 9 -8 9 2 C9 15 6 24 0 31 C-6 24 -9 15 -9 2 C-9 -8 -7 -20 0 -31Z')

/**
 * An angle of 7 is more than a full turn (about 6.28), so the circle closes. Its path stays
 * current afterwards, and `drawFace` clips by it.
 */
function disc(pen, x, y, radius, colour) {
  pen.beginPath()
  pen.arc(x, y, radius, 0, 7)
  pen.fillStyle = colour
  pen.fill()
}

function drawWake(pen) {
  pen.strokeStyle = '#ffffff66'
  pen.lineWidth = 2
  for (const wing of [-1, 1]) {
    pen.beginPath()
    pen.moveTo(wing * 5, 30)
    pen.quadraticCurveTo(wing * 10, 60, wing * 19, 96)
    pen.stroke()
  }
}

function drawHull(pen, colour) {
  pen.fillStyle = '#00000038'
  pen.beginPath()
  pen.ellipse(4, 5, 14, 42, 0, 0, 7)
  pen.fill()
  pen.fillStyle = colour
  pen.fill(HULL)
  const shine = pen.createLinearGradient(-14, 0, 14, 0)
  shine.addColorStop(0, '#fff')
  shine.addColorStop(0.25, colour)
  shine.addColorStop(1, '#0008')
  // The shine lies over the colour at less than half strength. Alpha must go back to 1, or the
  // inside and all later layers would be pale too.
  pen.globalAlpha = 0.45
  pen.fillStyle = shine
  pen.fill(HULL)
  pen.globalAlpha = 1
  pen.fillStyle = '#5a3416'
  pen.fill(INSIDE)
  pen.fillStyle = '#e7b871'
  for (const seat of [-17, 15]) pen.fillRect(-8, seat, 16, 4)
}

/** From far in front to behind the seat. `part`: how much of the stroke is done. */
function drawPaddle(pen, side, part) {
  const reach = side === 'left' ? -1 : 1
  pen.save()
  pen.translate(0, -4)
  // For the right side the angle runs from about 1.19 to 2.45 radians as `part` goes from 0 to 1;
  // the left is its mirror image.
  pen.rotate(reach * (0.25 + Math.PI / 2 + 0.7 * (1.8 * part - 0.9)))
  pen.fillStyle = '#f7d9a4'
  pen.fillRect(-1.7, -36, 3.4, 46)
  pen.fillStyle = '#fff'
  pen.beginPath()
  pen.ellipse(0, -38, 5, 10, 0, 0, 7)
  pen.fill()
  pen.restore()
}

function drawFace(pen, { avatar, name, colour, isMe }) {
  disc(pen, 0, -2, 14, isMe ? '#ffe27a' : '#fff')
  disc(pen, 0, -2, 12, colour)
  const face = avatar && pictureOf(avatar)
  if (face) {
    // Cuts the picture to the disc of radius 12 just drawn. The clip lasts until `drawCanoe`
    // restores the canvas, so the face has to come last.
    pen.clip()
    pen.drawImage(face, -12, -14, 24, 24)
    return
  }
  pen.fillStyle = '#fff'
  pen.font = '700 13px Inter, system-ui, sans-serif'
  pen.textAlign = 'center'
  // Spreading splits by code points, so an emoji at the start of a name isn't cut in half.
  pen.fillText([...name][0] ?? '', 0, 3)
}

/** It leans with each stroke. */
export function drawCanoe(pen, { x, y, strokeMs, ...canoe }) {
  // Stops at 1, so the paddle rests behind the seat until the next stroke. After 160 ms it is 0.5,
  // where the sine below is greatest and the canoe leans its full 0.09 radians; at both ends it
  // lies straight.
  const part = Math.min(1, strokeMs / STROKE_MS)
  pen.save()
  pen.translate(x, y)
  pen.scale(SCALE, SCALE)
  pen.rotate((canoe.side === 'left' ? 1 : -1) * 0.09 * Math.sin(Math.PI * part))
  drawWake(pen)
  drawHull(pen, canoe.colour)
  drawPaddle(pen, canoe.side, part)
  drawFace(pen, canoe)
  pen.restore()
}
