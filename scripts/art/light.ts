import { at, polygon } from './style'

const channels = (colour: string) => [1, 3, 5].map((i) => Number.parseInt(colour.slice(i, i + 2), 16))

/** The colour at `share` (0 to 1) of a row that ends where it began. */
function between(colours: string[], share: number): string {
  const place = (((share % 1) + 1) % 1) * colours.length
  const from = channels(colours[Math.floor(place)] ?? '#ffffff')
  const to = channels(colours[Math.ceil(place) % colours.length] ?? '#ffffff')
  return `rgb(${from.map((n, i) => Math.round(n + ((to[i] ?? n) - n) * (place % 1)))})`
}

const arc = (radius: number, from: number, to: number) =>
  `M${at(100, 100, radius, from)}A${radius} ${radius} 0 0 1 ${at(100, 100, radius, to)}`

/** A ring around (100, 100) whose colours go round with it, which no gradient of SVG can do. */
export function ring(radius: number, width: number, colours: string[], turn = 0): string {
  const steps = 90
  const step = 360 / steps
  const parts = Array.from(
    { length: steps },
    (_, i) => `<path d="${arc(radius, i * step, (i + 1.3) * step)}" stroke="${between(colours, i / steps + turn)}"/>`,
  )
  return `<g fill="none" stroke-width="${width}">${parts.join('')}</g>`
}

/** A bright head with a tail of `length` degrees behind it, running clockwise around (100, 100). */
export function comet(radius: number, turn: number, length: number, width: number, colour: string): string {
  const side = (sign: number) =>
    Array.from({ length: 25 }, (_, i) => at(100, 100, radius + (sign * width * i) / 50, turn - length * (1 - i / 24)))
  const [[x1, y1], [x2, y2]] = [at(100, 100, radius, turn - length), at(100, 100, radius, turn)]
  const id = `tail${colour.slice(1)}`
  return `
    <defs><linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">
      <stop offset="0" stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}"/>
    </linearGradient></defs>
    ${polygon([...side(1), ...side(-1).reverse()], `fill="url(#${id})"`)}
    <circle cx="${x2}" cy="${y2}" r="${width * 0.75}" fill="#fff"/>`
}

/** Neon: the same shape once more, blurred, beneath itself. */
export const glowing = (shape: string, blur = 4, strength = 1) => `
  <defs><filter id="glow${blur}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${blur}"/></filter></defs>
  <g filter="url(#glow${blur})" opacity="${strength}">${shape}</g>${shape}`

/** Keeps the middle free for the picture that is framed. */
export const outside = (radius: number, shape: string) => `
  <mask id="hole"><rect width="200" height="200" fill="#fff"/><circle cx="100" cy="100" r="${radius}"/></mask>
  <g mask="url(#hole)">${shape}</g>`

/** Up and down once while `share` goes from 0 to 1. */
export const wave = (share: number) => Math.sin(share * 2 * Math.PI)
