/*
 * Paints the river on a canvas: two lines across the water, the canoes, the splashes and a planted
 * bank on either side. The caller runs draw for every frame with the camera in strokes, and
 * heights on the canvas are worked out from there around the middle of the stage. touch paints
 * nothing itself; it adds rings and drops to two lists, which draw ages by the time passed and
 * empties. The banks come last, so they cover what reaches under them, and a canoe's place is left
 * in its spot for the caller.
 */
import { drawCanoe } from './canoe.js'
import { emoji } from './host.js'
import { pictureOf } from './pictureOf.js'

// What lies on the water, seen from above. The canoes go up.

/** Of one stroke, in points. */
export const STROKE = 19
const BANK = 30

export const hulls = ['#ff5a5f', '#ffb400', '#3ddc84', '#3fa7ff', '#b86bff', '#ff8ad1']
const day = {
  grass: '#4fae57',
  sand: '#f2dca0',
  plants: ['1f334', '1f333', '1f33f', '1faa8', '1f33a'],
}
const night = {
  grass: '#1f5b50',
  sand: '#7f86a8',
  plants: ['1f332', '1f333', '1f344', '1faa8', '1f332'],
}

/** The same ones at the same place, between 0 and 1. */
const chance = (seed) => Math.abs(Math.sin(seed * 127.1) * 43758.5) % 1

export function createRiver(canvas, isNight) {
  const pen = canvas.getContext('2d')
  const look = isNight ? night : day
  const rings = []
  const drops = []
  let [width, height] = [0, 0]

  function resize() {
    // More than two pixels per point are not drawn, which limits the work on dense screens.
    const scale = Math.min(devicePixelRatio || 1, 2)
    // Setting a canvas size wipes the canvas and its transform, so it is done only on a change and
    // the scale is set again after it.
    if (canvas.clientWidth === width && canvas.clientHeight === height) return
    ;[width, height] = [canvas.clientWidth, canvas.clientHeight]
    Object.assign(canvas, { width: width * scale, height: height * scale })
    pen.setTransform(scale, 0, 0, scale, 0, 0)
  }

  // Swings between 19 and 41 points. It takes a place on the river, not on the screen, so the
  // shore travels with the water.
  const edgeAt = (y) => BANK + 7 * Math.sin(y / 61) + 4 * Math.sin(y / 23)

  /** `top`: how far up the river the upper edge of the picture is. */
  function drawBank(top, isRight) {
    // Lets the same code draw both banks, by mirroring x for the right one.
    const put = (x) => (isRight ? width - x : x)
    // From the widest to the narrowest: each later shape covers the one before and leaves a strip
    // of it showing.
    for (const [more, colour] of [
      [9, isNight ? '#ffffff22' : '#ffffff88'],
      [5, look.sand],
      [0, look.grass],
    ]) {
      pen.beginPath()
      pen.moveTo(put(-5), -10)
      // The shift of 400 gives the right bank other waves than the left, so that they aren't
      // mirror images.
      for (let y = -10; y <= height + 10; y += 8) pen.lineTo(put(edgeAt(top - y + (isRight ? 400 : 0)) + more), y)
      pen.lineTo(put(-5), height + 10)
      pen.fillStyle = colour
      pen.fill()
    }
    const step = 58
    // Counts places along the river, so a plant keeps its number, and with it its look, while the
    // camera moves. One place more at either end lets plants slide in instead of popping up.
    for (let place = Math.floor((top - height) / step) - 1; place <= top / step + 1; place++) {
      const seed = place + (isRight ? 0.5 : 0)
      const plant = pictureOf(emoji(look.plants[Math.floor(chance(seed) * look.plants.length)]))
      const size = 34 + 26 * chance(seed + 0.2)
      const y = top - place * step
      pen.fillStyle = '#0003'
      pen.beginPath()
      // An end angle of 7 is more than a full turn of about 6.28, so the ellipse closes.
      pen.ellipse(put(8) + 5, y + size * 0.42, size * 0.42, size * 0.16, 0, 0, 7)
      pen.fill()
      // The picture is null until it has loaded; until then only the shadow is there.
      if (plant) pen.drawImage(plant, put(8 + 8 * chance(seed + 0.7)) - size / 2, y - size / 2, size, size)
    }
  }

  /** A line of black and white squares across the water. */
  function drawLine(y) {
    if (y < -20 || y > height + 20) return
    const square = 12
    for (let row = 0; row < 2; row++) {
      for (let x = 0; x < width / square; x++) {
        // Adding the row shifts the second row by one square, which makes the chequered pattern.
        pen.fillStyle = (x + row) % 2 ? '#fff' : '#16202b'
        pen.fillRect(x * square, y + row * square - square, square, square)
      }
    }
  }

  const fade = (list, ms, life, draw) => {
    // Goes through a copy, because removing from the list itself would make the loop skip the next
    // one.
    for (const each of [...list]) {
      // Age runs from 0 to 1, whatever the lifetime in milliseconds.
      each.age += ms / life
      if (each.age >= 1) list.splice(list.indexOf(each), 1)
      else draw(each)
    }
  }

  function drawSplashes(ms) {
    pen.lineWidth = 2
    fade(rings, ms, 900, ({ x, y, age }) => {
      pen.strokeStyle = `rgb(255 255 255 / ${0.7 * (1 - age)})`
      // A second ring follows the first after a quarter of the lifetime.
      for (const delay of [0, 0.25]) {
        if (age < delay) continue
        pen.beginPath()
        pen.arc(x, y, 4 + 34 * (age - delay), 0, 7)
        pen.stroke()
      }
    })
    fade(drops, ms, 520, ({ x, y, dx, dy, age }) => {
      pen.fillStyle = `rgb(255 255 255 / ${0.95 - age})`
      pen.beginPath()
      // The squared part grows slowly at first, so drops that start upwards bend over and fall.
      pen.arc(x + dx * age, y + dy * age + 26 * age * age, 2.6 * (1 - age * 0.5), 0, 7)
      pen.fill()
    })
  }

  return {
    touch(x, y, count = 7) {
      rings.push({ x, y, age: 0 })
      for (let i = 0; i < count; i++) {
        const angle = Math.random() * 2 * Math.PI
        const speed = 14 + 26 * Math.random()
        drops.push({ x, y, dx: Math.cos(angle) * speed, dy: Math.sin(angle) * speed - 18, age: 0 })
      }
    },
    /** `camera`: the strokes that lie in the middle of `stage`. */
    draw({ camera, stage, canoes, track, ms }) {
      resize()
      pen.clearRect(0, 0, width, height)
      const middle = stage.top + (stage.bottom - stage.top) * 0.52
      // More strokes lie higher up: with the camera at 10, a count of 12 is 38 points above the
      // middle.
      const placeOf = (strokes) => middle - (strokes - camera) * STROKE
      drawLine(placeOf(track))
      drawLine(placeOf(-1.7))
      const room = width - 2 * (BANK + 14)
      for (const canoe of canoes) {
        // Each canoe gets the middle of an equal share. On a width of 360 the room is 272, so two
        // canoes lie at 112 and 248.
        const x = BANK + 14 + (room * (canoe.lane + 0.5)) / canoes.length
        const y = placeOf(canoe.strokes)
        canoe.spot = { x, y }
        if (y > -60 && y < height + 60) drawCanoe(pen, { ...canoe, x, y, colour: hulls[canoe.lane % hulls.length] })
      }
      drawSplashes(ms)
      // At the height of the middle, top minus y is camera * STROKE again, so the banks move
      // exactly with the lines.
      const top = camera * STROKE + middle
      drawBank(top, false)
      drawBank(top, true)
    },
  }
}
