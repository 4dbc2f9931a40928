import { at, type Material, materials, polygon, solid, sparkle } from './style'

/** A stone in a box of 100 × 100 around (0, 0): its bare shape, and the light on it for any colour below. */
export type Gem = { shape: string; light: string }

const ink = 'fill="none" stroke="#0a0612" stroke-opacity="0.75" stroke-width="5" stroke-linejoin="round"'

const cut = '<path d="M-25-38H25L48-10 0 45-48-10Z"'

/** Each one's colour, its strength and its corners. */
const facets: [string, number, string][] = [
  ['#fff', 0.5, 'M-25-38L-19-10H-48Z'],
  ['#fff', 0.85, 'M-25-38H0L-19-10Z'],
  ['#fff', 0.3, 'M0-38L19-10H-19Z'],
  ['#fff', 0.6, 'M0-38H25L19-10Z'],
  ['#000', 0.12, 'M25-38L48-10H19Z'],
  ['#fff', 0.12, 'M-48-10H-19L0 45Z'],
  ['#000', 0.16, 'M-19-10H19L0 45Z'],
  ['#000', 0.42, 'M19-10H48L0 45Z'],
]

/** A brilliant, seen from the side. */
export const diamond: Gem = {
  shape: `${cut}/>`,
  light: `${facets.map(([colour, opacity, d]) => `<path d="${d}" fill="${colour}" fill-opacity="${opacity}"/>`).join('')}${cut} ${ink}/>`,
}

const outline =
  'M0 44C-10 33-48 12-48-14C-48-31-36-42-23-42C-13-42-4-36 0-27C4-36 13-42 23-42C36-42 48-31 48-14C48 12 10 33 0 44Z'

/** Polished, not cut: it must never be taken for the diamond. */
export const heart: Gem = {
  shape: `<path d="${outline}"/>`,
  light: `
    <defs>
      <linearGradient id="polish" x1="0.1" y1="0" x2="0.8" y2="1">
        <stop offset="0" stop-color="#fff" stop-opacity="0.55"/><stop offset="0.4" stop-color="#fff" stop-opacity="0"/>
        <stop offset="0.55" stop-color="#000" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity="0.5"/>
      </linearGradient>
    </defs>
    <path d="${outline}" fill="url(#polish)"/>
    <ellipse cx="-24" cy="-20" rx="14" ry="8.5" transform="rotate(-38 -24 -20)" fill="#fff" fill-opacity="0.9"/>
    <circle cx="-35" cy="-2" r="3.5" fill="#fff" fill-opacity="0.7"/>
    <path d="${outline}" ${ink}/>`,
}

/** A heart in a golden setting, which keeps it clear of whatever lies behind. */
export const jewel = (material: Material, x: number, y: number, size: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})">
    <g fill="url(#gold)" stroke="${materials.gold[3]}" stroke-width="4">${heart.shape}</g>
    <g transform="translate(0 -1) scale(0.78)"><g fill="url(#${material})">${heart.shape}</g>${heart.light}</g></g>`

/** Three or five points with pearls, standing on (x, y). */
export function crown(
  material: Material,
  x: number,
  y: number,
  width: number,
  points = 3,
  { height = width * 0.62, stroke = 2.5 } = {},
): string {
  const half = width / 2
  const tips = Array.from({ length: points }, (_, i): [number, number] => {
    const side = (i / (points - 1)) * 2 - 1
    return [x + side * half * 1.12, y - height * (1 - Math.abs(side) * 0.22)]
  })
  const zigzag = tips.flatMap((tip, i): [number, number][] => {
    const next = tips[i + 1]
    return next ? [tip, [(tip[0] + next[0]) / 2, y - height * 0.38]] : [tip]
  })
  const pearl = width * (points > 3 ? 0.065 : 0.085)
  return solid(
    material,
    polygon([[x - half, y], ...zigzag, [x + half, y]]) +
      tips.map(([cx, cy]) => `<circle cx="${cx}" cy="${cy}" r="${pearl}"/>`).join(''),
    stroke,
  )
}

/** A small cut stone in its setting. */
export const stone = (material: Material, x: number, y: number, radius: number, stroke = 2) => {
  const [light] = materials[material]
  const points = [0, 60, 120, 180, 240, 300].map((turn) => at(x, y, radius, turn))
  const [top, right, , , , left] = points
  return (
    solid(material, polygon(points), stroke) +
    (top && right && left ? polygon([top, [x, y], left], `fill="${light}" fill-opacity="0.75"`) : '') +
    sparkle(x - radius * 0.3, y - radius * 0.4, radius * 0.7)
  )
}
