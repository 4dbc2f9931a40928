/*
 * Draws two buttons, two cards and two panel ornaments for the weekly rankings, with paths,
 * proportions and positions taken from the app's own constants, so that art and layout stay in
 * step. Each drawing goes through `wrought`, which hands its `draw` callback a `metal` function.
 * The callbacks await the metal pieces and join them with plain SVG into one string, where later
 * parts cover earlier ones. The "on" versions are gold with a winged star, the "off" versions
 * violet with a single stone.
 */
import { WS_ART, WS_BTN_PLATE, WS_CARDS } from '../../src/features/rankings/weekly/starArt'
import { stone } from './gems'
import { beaten, type Metal, roundedBox, wingLayers, wrought } from './metalwork'
import { gleam, lamp } from './plaque'
import { bothSides, type Drawing, type Material, starShape } from './style'

/** Plates, cards and panels of the weekly contest: violet glass in gold, with a quiet middle for words. */

/** A star between wings, for the middle of an edge. */
async function crest(metal: Metal, x: number, y: number, size: number): Promise<string> {
  // Every measure here is a share of `size`, so the crest grows as a whole. The lamp is painted
  // first, then wings, star and gleam, so the star covers the place where the wings meet.
  const wings = wingLayers(x, y + size * 0.3, size * 0.35, size * 2.1)
  return `${lamp(`crest${x}`, x, y, size * 1.4, '#ffb52e', 0.6)}
    ${await beaten(metal, wings, { material: 'gold', bevel: size * 0.1 })}
    ${await metal(starShape(x, y, size), { material: 'gold', bevel: size * 0.5, light: 0.1 })}${gleam(x - size * 0.3, y - size * 0.45, size * 0.7)}`
}

/**
 * `cy` is the middle line and `half` the distance from it to the upper and lower edge. `left` is
 * the margin on both sides: with 9 and a width of 256 the tips lie at 9 and 247.
 */
type Plate = { isOn: boolean; cy: number; half: number; left: number; width: number }

/** Its ends run out like those of a scroll. */
const plateShape = ({ cy, half, left, width }: Plate, inset: number) => {
  // The tips move in 1.3 times as far as the long edges, because a sideways gap at a slanted edge
  // is wider than the rim measured across it. `end` ignores the inset, so inner and outer curves
  // keep the same form.
  const [x, y, right, end] = [left + inset * 1.3, half - inset, width - left - inset * 1.3, half * 0.9]
  // Runs from the left tip over the top to the right tip and back below, and closes. Two such
  // outlines in one path can therefore enclose a rim.
  return `M${x} ${cy}Q${x + end * 0.62} ${cy - y * 0.35} ${x + end * 0.8} ${cy - y}H${right - end * 0.8}Q${right - end * 0.62} ${cy - y * 0.35} ${right} ${cy}Q${right - end * 0.62} ${cy + y * 0.35} ${right - end * 0.8} ${cy + y}H${x + end * 0.8}Q${x + end * 0.62} ${cy + y * 0.35} ${x} ${cy}Z`
}

async function plate(metal: Metal, box: Plate): Promise<string> {
  const { isOn, cy, half, left, width } = box
  const [top, middle, foot] = isOn ? ['#ff6fc4', '#b01fb4', '#5a12a8'] : ['#4a2a96', '#2a1466', '#1b0b48']
  const rim = half * (isOn ? 0.17 : 0.1)
  const material = isOn ? 'gold' : 'violet'
  // With `evenodd` the inner outline cuts a hole in the outer one, so only the rim becomes metal
  // and the glass stays visible.
  const frame = `<path fill-rule="evenodd" d="${plateShape(box, 0)}${plateShape(box, rim)}"/>`
  // From bottom to top: a glow for "on" only, glass, a pale shine, the rim, and the ornament. The
  // glass is inset by half the rim, so its edge hides under the metal and leaves no gap.
  return `
    <defs><linearGradient id="glass" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${foot}"/></linearGradient>
    <filter id="soft" x="-20%" y="-60%" width="140%" height="220%"><feGaussianBlur stdDeviation="${half * 0.2}"/></filter></defs>
    ${isOn ? `<path d="${plateShape(box, 0)}" fill="#ff9a2e" opacity="0.7" filter="url(#soft)"/>` : ''}
    <path d="${plateShape(box, rim * 0.5)}" fill="url(#glass)"/>
    <path d="M${left + half * 1.1} ${cy - half * 0.76}H${width - left - half * 1.1}L${width - left - half * 1.5} ${cy - half * 0.28}H${left + half * 1.5}Z" fill="#fff" opacity="${isOn ? 0.16 : 0.06}"/>
    ${await metal(frame, { material, bevel: rim * 0.5, cut: 'cushion', light: isOn ? 0.05 : 0 })}
    ${isOn ? await crest(metal, width / 2, cy - half * 1.12, half * 0.5) : stone('violet', width / 2, cy - half, half * 0.2, 1)}`
}

const button = (isOn: boolean): Drawing => {
  const { art, ratio } = isOn ? WS_ART.btnOn : WS_ART.btnOff
  const { cy, h } = isOn ? WS_BTN_PLATE.on : WS_BTN_PLATE.off
  // Height follows from the ratio of the art, which keeps units square. `cy` and `h` are shares of
  // this height and must be multiplied by it.
  const height = 256 / ratio
  // The plate reaches 0.76 of `h` to each side of its middle line, so it is 1.52 times `h` tall in
  // all.
  const box = { isOn, cy: cy * height, half: h * height * 0.76, left: isOn ? 9 : 7, width: 256 }
  return wrought({ path: art, width: 256, height, draw: (metal) => plate(metal, box) })
}

/** Around a gift: its hole is the app's. */
const card = (isOn: boolean): Drawing => {
  const { art, ratio, cx, cy, d } = isOn ? WS_CARDS.on : WS_CARDS.off
  const [width, height] = [200, 200 / ratio]
  return wrought({
    path: art,
    width,
    height,
    draw: async (metal) => {
      // The hole comes as shares of the card: `cx` and `d` of its width, `cy` of its height. `d`
      // is a diameter, hence the half.
      const [x, y, radius] = [cx * width, cy * height, (d * width) / 2]
      // An SVG arc that ends where it starts isn't drawn at all, so this one stops 0.01 short and
      // `Z` closes it.
      const circle = (r: number) => `M${x} ${y - r}A${r} ${r} 0 1 1 ${x - 0.01} ${y - r}Z`
      // The upper edge is measured from the hole, not from the picture. What remains above it is
      // room for the crest or stone, which stands over the edge.
      const top = y - radius - (isOn ? 26 : 22)
      // The corner radius shrinks with the inset, so that nested outlines keep an even distance in
      // the corners: 26 outside gives 20 at an inset of 6. Insets must stay below 26.
      const box = (inset: number) =>
        roundedBox(5 + inset, top + inset, width - 5 - inset, height - 4 - inset, 26 - inset)
      const material: Material = isOn ? 'gold' : 'violet'
      const rim = isOn ? 6 : 4
      const ring = isOn ? 7 : 4
      const [light, deep] = isOn ? ['#d63fc0', '#3d0f8a'] : ['#3d2188', '#1c0c4c']
      return `
        <defs><radialGradient id="velvet" cx="0.5" cy="0.2" r="0.95"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient>
        <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="3"/></filter></defs>
        ${isOn ? `<path fill-rule="evenodd" d="${box(0)}${circle(radius)}" fill="#ffb03a" opacity="0.8" filter="url(#soft)"/>` : ''}
        <path fill-rule="evenodd" d="${box(2)}${circle(radius)}" fill="url(#velvet)"/>
        ${await metal(`<path fill-rule="evenodd" d="${box(0)}${box(rim)}"/>`, { material, bevel: rim / 2, cut: 'cushion' })}
        ${await metal(`<path fill-rule="evenodd" d="${circle(radius + ring)}${circle(radius)}"/>`, { material, bevel: ring / 2, cut: 'cushion' })}
        ${[
          [22, height - 22],
          [width - 22, height - 22],
        ]
          .map(([a = 0, b = 0]) => stone(isOn ? 'magenta' : 'violet', a, b, isOn ? 7 : 5, 1))
          .join('')}
        ${isOn ? await crest(metal, width / 2, top + 1, 17) : stone('violet', width / 2, top + 2, 7, 1)}`
    },
  })
}

/**
 * Its stalk is at 0, 0 and its tip at 0, -31, so turning and scaling leave the stalk where it is
 * placed.
 */
const leaf = '<path d="M0 0C-9-8-8-22 0-31C8-22 9-8 0 0Z"/>'

/** Thin at its end, with leaves that lie along it. */
const tendril = (x: number, y: number, length: number, thick: number, leaves: number) => {
  // Leaves get smaller towards the thin end. With a thickness of 6, a length of 130 and five
  // leaves, they shrink from 0.92 to 0.52 and sit from 15.6 to 88.4 units along the stem.
  const blades = Array.from({ length: leaves }, (_, i) => {
    const size = (thick / 6.5) * (1 - (0.55 * i) / leaves)
    const place = x + length * (0.12 + (0.7 * i) / leaves)
    // A quarter turn lays the leaf along the stem, and about 38 degrees either way spreads the
    // pair above and below it.
    return [-62, 62]
      .map((turn) => `<g transform="translate(${place} ${y}) rotate(${90 + turn * 0.62}) scale(${size})">${leaf}</g>`)
      .join('')
  })
  return `<path d="M${x} ${y - thick / 2}L${x + length} ${y}L${x} ${y + thick / 2}Z"/>${blades.join('')}`
}

export const drawings: Drawing[] = [
  button(true),
  button(false),
  card(true),
  card(false),
  wrought({
    path: WS_ART.panelTop.art,
    width: 332,
    height: 332 / WS_ART.panelTop.ratio,
    draw: async (metal) => {
      // So much of it stands above the panel.
      const edge = (0.45 * 332) / WS_ART.panelTop.ratio
      // The right half runs from 196 to 326 and its mirror image from 136 to 6. The gap around 166
      // is where the crest goes.
      const lines = bothSides(tendril(196, edge, 130, 6, 5), 332)
      return `${await metal(lines, { material: 'gold', bevel: 2 })}${await crest(metal, 166, edge - 6, 27)}`
    },
  }),
  wrought({
    path: WS_ART.panelBottom.art,
    width: 340,
    height: 340 / WS_ART.panelBottom.ratio,
    draw: async (metal) => {
      // Half of the drawing's height, since that is 340 divided by the same ratio.
      const y = 170 / WS_ART.panelBottom.ratio
      // The inner ends lie at 152 and 188 after mirroring. The stones are painted later and sit
      // around them, so a change of the start needs new places for the stones.
      const lines = bothSides(tendril(188, y, 146, 5, 6), 340)
      return `${lamp('under', 170, y, 26, '#ffb52e', 0.7)}${await metal(lines, { material: 'gold', bevel: 1.8 })}
        ${stone('magenta', 170, y, 15, 1.4)}${stone('violet', 146, y, 7, 1)}${stone('violet', 194, y, 7, 1)}`
    },
  }),
]
