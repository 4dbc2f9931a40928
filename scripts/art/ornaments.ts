import { at, type Material, solid } from './style'

/** A wing that grows from (0, 0) to the right. */
function wing(material: Material, size: number, feathers: number): string {
  const blades = Array.from({ length: feathers }, (_, i) => {
    const share = i / (feathers - 1)
    const length = size * (1 - share * 0.5)
    const width = size * 0.2
    return `<path transform="rotate(${-62 + share * 78})" d="M0 ${width * 0.9}C${length * 0.35} ${width * 1.2} ${length * 0.8} ${width} ${length} ${-width * 0.5}C${length * 0.7} ${-width * 0.2} ${length * 0.3} ${-width * 0.9} 0 ${-width * 0.6}Z"/>`
  })
  return solid(material, blades.join(''), 2)
}

/** A pair around (x, y), with `gap` from there to each. */
export function wings(material: Material, x: number, y: number, gap: number, size: number, feathers = 4): string {
  const right = wing(material, size, feathers)
  return `<g transform="translate(${x - gap} ${y}) scale(-1 1)">${right}</g><g transform="translate(${x + gap} ${y})">${right}</g>`
}

/** Path of a shield, its upper edge in the middle at (x, y). */
export const shield = (x: number, y: number, width: number, height: number) => {
  const w = width / 2
  return `M${x} ${y}C${x + w * 0.35} ${y + height * 0.1} ${x + w * 0.7} ${y + height * 0.13} ${x + w} ${y + height * 0.12}C${x + w * 1.05} ${y + height * 0.55} ${x + w * 0.6} ${y + height * 0.83} ${x} ${y + height}C${x - w * 0.6} ${y + height * 0.83} ${x - w * 1.05} ${y + height * 0.55} ${x - w} ${y + height * 0.12}C${x - w * 0.7} ${y + height * 0.13} ${x - w * 0.35} ${y + height * 0.1} ${x} ${y}Z`
}

/** The right wing of a ring around (100, 100): feathers that grow out of it, the longest one at the top. */
export function ringWing(material: Material, radius: number, length: number, feathers = 7): string {
  const blades = Array.from({ length: feathers }, (_, i) => {
    const turn = 62 + i * 13
    const [x, y] = at(100, 100, radius, turn)
    const size = (length / 40) * (1 - i * 0.085)
    return `<path transform="translate(${x} ${y}) rotate(${turn - 34 + i * 3}) scale(${size})" d="M-7 6C-8-12-3-28 6-40C10-26 10-8 7 6Z"/>`
  })
  return solid(material, blades.reverse().join(''), 2)
}

/** The other half of a drawing on 200 × 200 units. */
export const mirrored = (shape: string) => `<g transform="matrix(-1 0 0 1 200 0)">${shape}</g>`

/** Of a golden laurel, 31 units long. It grows upwards from (0, 0). */
export const leaf =
  solid('gold', '<path d="M0 0C-9-8-8-22 0-31C8-22 9-8 0 0Z"/>', 1.8) +
  '<path d="M0-4V-25" stroke="#a85a00" stroke-width="1.5"/>'
