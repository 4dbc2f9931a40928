/*
 * Builds twelve square pictures: each of three signs in each of four metals. A sign is a function
 * of its material, and `drawings` crosses `signs` with `stages`, laying the night, a ring of beads
 * and the sign on top of one another in that order. The keys of both tables go into the file
 * names, so renaming a key moves its pictures.
 */
import { at, burst, type Drawing, type Material, solid, sparkle, svg } from './style'

/** The first picture of an agency, on 120 × 120 units: its sign in the light of a stage. */

const star = (material: Material) => burst(material, 60, 62, 41, 18, 5) + sparkle(88, 30, 11)

/**
 * The outer arc, radius 35, takes the long way round to the left; the inner one, radius 29, leads
 * back between the same two points. What remains is a crescent open to the right, where the
 * sparkles sit.
 */
const moon = (material: Material) =>
  solid(material, '<path d="M70 27A35 35 0 1 0 94 77A29 29 0 0 1 70 27Z"/>') +
  '<path d="M49 34A30 30 0 0 0 35 70" fill="none" stroke="#fff" stroke-width="3.500" stroke-linecap="round" opacity="0.75"/>' +
  sparkle(83, 45, 17) +
  sparkle(94, 60, 8)

/** It breaks to the right, over two more that follow. */
const wave = (material: Material) =>
  solid(
    material,
    '<path d="M23 86C27 46 47 29 68 31C84 33 94 44 93 57C87 49 77 47 71 52C63 59 69 74 97 86Z"/><path d="M22 80Q32 71 42 80T62 80T82 80T98 80V90Q88 97 78 90T58 90T38 90T22 90Z"/>',
  ) +
  '<path d="M32 68C37 49 51 39 66 39" fill="none" stroke="#fff" stroke-width="3.500" stroke-linecap="round" opacity="0.75"/>' +
  sparkle(96, 36, 9)

const signs = { star, moon, wave }

/** Behind each metal the night that lets it shine. */
const stages = {
  gold: ['#7a2b8f', '#1c0a3a'],
  silver: ['#2c5fa8', '#0a1636'],
  cyan: ['#3a3fb0', '#0b0f3c'],
  violet: ['#b02e78', '#2a0a30'],
} as const satisfies Partial<Record<Material, unknown>>

/**
 * One bead every 10 degrees, 36 in all. The ring's radius of 53 and a bead's 1.5 leave 5.5 units
 * to the picture's edge.
 */
const beads = (material: Material) =>
  Array.from({ length: 36 }, (_, i) => at(60, 60, 53, i * 10))
    .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="1.500" fill="url(#${material})"/>`)
    .join('')

export const drawings: Drawing[] = Object.entries(signs).flatMap(([sign, draw]) =>
  (Object.keys(stages) as (keyof typeof stages)[]).map((material) => {
    const [light, dark] = stages[material]
    return {
      path: `server/art/agencies/${sign}-${material}.webp`,
      width: 192,
      photo: true,
      svg: svg(
        120,
        `<radialGradient id="stage" cx="0.5" cy="0.4" r="0.7"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
        <rect width="120" height="120" fill="url(#stage)"/>${beads(material)}${draw(material)}`,
      ),
    }
  }),
)
