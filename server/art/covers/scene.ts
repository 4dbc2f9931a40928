import type { Placed } from '../scene'

/** A tag's family of colours, from the dark of its nights to its lamps. */
export type Colours = readonly [deep: string, base: string, light: string, glow: string]

export type Scene = {
  /** The main one first. */
  emojis: readonly string[]
  colours: Colours
  /** From 0 to 1, and round again in covers that move. */
  phase: number
  /** Between 0 and 1, the same ones for the same cover. */
  random: () => number
}

export type Thing = Placed & {
  /** Throws its shadow on the wall behind it. */
  floats?: boolean
}

/** What lies behind, as the inside of a drawing, and the things in front of it. */
export type Composition = (scene: Scene) => { back: string; things: Thing[] }

export const SIDE = 512

export const light = (x: number, y: number, radius: number, strength: number): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#light)" opacity="${strength.toFixed(2)}"/>`

/** Under a thing that stands. */
export const shadow = (x: number, y: number, size: number): string =>
  `<ellipse cx="${x}" cy="${y - 3}" rx="${size * 0.5}" ry="${size * 0.08}" fill="url(#shade)"/>`

/** Goes back and forth while `phase` runs once. */
export const swing = (phase: number, delay = 0): number => Math.sin((phase + delay) * 2 * Math.PI)

/** What every composition may use. */
export const materials = ([deep, base, light, glow]: Colours): string => `<defs>
  <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
    <stop offset="0" stop-color="${deep}"/><stop offset="0.45" stop-color="${base}"/><stop offset="0.78" stop-color="${light}"/>
  </linearGradient>
  <radialGradient id="light">
    <stop offset="0" stop-color="${glow}"/><stop offset="0.35" stop-color="${glow}" stop-opacity="0.5"/>
    <stop offset="0.7" stop-color="${glow}" stop-opacity="0.12"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/>
  </radialGradient>
  <radialGradient id="shade">
    <stop offset="0" stop-color="#000" stop-opacity="0.55"/><stop offset="1" stop-color="#000" stop-opacity="0"/>
  </radialGradient>
</defs>`
