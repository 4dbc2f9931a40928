import { wings } from './ornaments'
import { type Material, materials, sparkle } from './style'

/** Behind words in the room: dark in the middle, so that white and yellow stay readable, and bright at its edge. */
export type Plaque = {
  box: [left: number, top: number, width: number, height: number]
  /** Its rim, and the light within. */
  metal: Material
  light: Material
  /** From 0 to 1: how much of both. */
  wealth: number
  /** What colours its ends within, where that isn't its light: gold shines more on red. */
  velvet?: string
  /** What shines around it: dim gold alone would look brown. */
  halo?: string
  /** Lets nothing show through: for what lies over other words or faces. */
  isSolid?: boolean
}

/** Flat wings that spread along an edge. */
export const spread = (material: Material, x: number, y: number, size: number, feathers: number, rise = 0.62) =>
  `<g transform="translate(${x} ${y}) scale(${size / 80} ${(size / 80) * rise})">${wings(material, 0, 0, 8, 80, feathers)}</g>`

/** A twinkle in its own light. */
export const gleam = (x: number, y: number, size: number, colour = '#ffffff') =>
  lamp(`gleam${x}${y}`, x, y, size * 0.62, colour, 0.7) + sparkle(x, y, size)

/** A circle of light around a face or a gift, with its rim. */
export const socket = (x: number, y: number, radius: number, metal: Material, rim: number) => `
  <circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${materials[metal][3]}" stroke-width="${rim + 1.4}"/>
  <circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="url(#${metal})" stroke-width="${rim}"/>
  <circle cx="${x}" cy="${y}" r="${radius - rim * 0.55}" fill="none" stroke="url(#${metal}-back)" stroke-width="${rim * 0.4}"/>`

/** A round lamp, brightest in its middle. */
export const lamp = (id: string, x: number, y: number, radius: number, colour: string, strength = 1) => `
  <radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="0.45" stop-color="${colour}" stop-opacity="${strength * 0.35}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
  <circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`

export function plaque({ box: [x, y, width, height], metal, light, wealth, velvet, halo, isSolid }: Plaque): string {
  const [pale, bright, deep] = materials[light]
  const ends = velvet ?? deep
  const half = height / 2
  const shape = (inset: number, rest: string) =>
    `<rect x="${x + inset}" y="${y + inset}" width="${width - inset * 2}" height="${height - inset * 2}" rx="${half - inset}" ${rest}/>`
  const rim = 1 + wealth * 1.6
  return `
    <defs>
      <linearGradient id="glass" x1="0" y1="0" x2="1" y2="0">
        <stop offset="0" stop-color="${ends}" stop-opacity="0.96"/><stop offset="0.3" stop-color="#0b0d20" stop-opacity="0.9"/>
        <stop offset="0.66" stop-color="#0b0d20" stop-opacity="0.86"/><stop offset="1" stop-color="${ends}" stop-opacity="0.94"/>
      </linearGradient>
      <linearGradient id="lit" x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stop-color="${bright}" stop-opacity="${0.3 + wealth * 0.35}"/><stop offset="0.32" stop-color="${bright}" stop-opacity="0.04"/>
        <stop offset="0.75" stop-color="${bright}" stop-opacity="0.03"/><stop offset="1" stop-color="${bright}" stop-opacity="${0.25 + wealth * 0.4}"/>
      </linearGradient>
      <linearGradient id="hair" x1="0" y1="0" x2="1" y2="0">
        <stop offset="0.05" stop-color="${pale}" stop-opacity="0"/><stop offset="0.4" stop-color="#fff" stop-opacity="0.95"/><stop offset="0.75" stop-color="${pale}" stop-opacity="0.1"/>
      </linearGradient>
      <filter id="halo" x="-20%" y="-80%" width="140%" height="260%"><feGaussianBlur stdDeviation="${height * 0.1}"/></filter>
    </defs>
    ${shape(-0.5, `fill="none" stroke="${halo ?? bright}" stroke-width="${height * 0.14}" opacity="${0.35 + wealth * 0.6}" filter="url(#halo)"`)}
    ${isSolid ? shape(0, 'fill="#0b0d20"') : ''}${shape(0, 'fill="url(#glass)"')}${shape(0, 'fill="url(#lit)"')}
    ${shape(0, `fill="none" stroke="${materials[metal][3]}" stroke-width="${rim + 1.2}"`)}
    ${shape(0, `fill="none" stroke="url(#${metal})" stroke-width="${rim}"`)}
    ${wealth > 0.4 ? shape(rim + 1.2, `fill="none" stroke="url(#${metal}-back)" stroke-width="0.7" opacity="0.8"`) : ''}
    <rect x="${x + half}" y="${y - 0.4}" width="${width - height}" height="0.9" fill="url(#hair)"/>`
}
