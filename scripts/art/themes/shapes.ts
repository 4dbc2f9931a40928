/*
 * Turns places, sizes and seeds into SVG text for glows, stars, firs and ridges. Nothing is drawn
 * to pixels here and no state is kept, so a scene can join the pieces in the order in which they
 * should cover each other.
 */
import { between, chance } from '../motion'
import { polygon } from '../style'
import { HEIGHT, WIDTH } from './paint'

const short = (n: number) => Math.round(n * 100) / 100

/** Light that fades evenly around a place. */
export const shine = (x: number, y: number, radius: number, colour: string, strength = 1) => {
  // Glows of one colour and strength share an id, whatever their place or radius: '#ffb04a' at 0.8
  // gives sffb04a80. The colour has to start with a #.
  const id = `s${colour.slice(1)}${Math.round(strength * 100)}`
  return `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/>
    <stop offset="0.25" stop-color="${colour}" stop-opacity="${strength * 0.45}"/><stop offset="0.6" stop-color="${colour}" stop-opacity="${strength * 0.1}"/>
    <stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
    <circle cx="${short(x)}" cy="${short(y)}" r="${radius}" fill="url(#${id})"/>`
}

/** Few bright ones, many faint ones, fewer towards `floor`. */
export const stars = (count: number, floor: number, seed = 1, colours = ['#ffffff', '#cfe4ff', '#ffe9cf']) =>
  Array.from({ length: count }, (_, i) => {
    // The power draws stars upwards: a chance of 0.5 with a floor of 80 lands near 32, not 40.
    const [x, y] = [between(0, WIDTH, seed + i * 3.1), floor * chance(seed * 7 + i * 1.7) ** 1.3]
    // The high power leaves most stars near 0.14; a chance of 0.5 adds only 0.005.
    const size = 0.14 + 0.62 * chance(seed * 3 + i * 2.3) ** 7
    const alpha = short(between(0.35, 1, seed + i * 5.9) * (1 - y / floor) ** 0.5)
    return `<circle cx="${short(x)}" cy="${short(y)}" r="${short(size)}" fill="${colours[i % colours.length]}" opacity="${alpha}"/>`
  }).join('')

/** A fir: a trunk with drooping boughs, none like the other. */
export function fir(x: number, ground: number, height: number, seed: number): string {
  const tiers = Math.round(10 + height / 9)
  const side = (sign: number) =>
    Array.from({ length: tiers }, (_, i) => {
      // Runs from 1 / tiers to 1, so the top itself is left to the outline below. Each tier gives
      // the tip of a bough and then a higher notch nearer the trunk.
      const share = (i + 1) / tiers
      const reach = height * 0.21 * share ** 0.85 * between(0.72, 1.12, seed + i * 2.7 + sign)
      const y = ground - height * (1 - share)
      return [
        [short(x + sign * reach), short(y + height * 0.012)],
        [short(x + sign * reach * 0.42), short(y - height * 0.018)],
      ] as [number, number][]
    }).flat()
  // Down the right side and back up the left. Without the reversal the outline would cross itself.
  return polygon([[short(x), short(ground - height)], ...side(1), ...side(-1).reverse()])
}

/** A ridge that goes on below the picture. */
export const hill = (heightAt: (x: number) => number, step = 1.5): string => {
  // The extra point closes the right edge: steps of 1.5 give 181 points, the last at 270.
  const points = Array.from({ length: Math.ceil(WIDTH / step) + 1 }, (_, i): [number, number] => [
    short(i * step),
    short(heightAt(i * step)),
  ])
  return polygon([[0, HEIGHT], ...points, [WIDTH, HEIGHT]])
}
