/*
 * Draws the two legend badges from one layout of wings, crown, stone and sparkles; only the gem
 * and the material of the feathers differ.
 */
import { crown, diamond, type Gem, heart } from './gems'
import { wings } from './ornaments'
import { type Drawing, type Material, sparkle, svg } from './style'

/** All colours of the highest levels in one stone. */
const rainbow = `
  <defs><linearGradient id="rainbow" gradientUnits="userSpaceOnUse" x1="-44" y1="-34" x2="36" y2="40">
    <stop offset="0" stop-color="#ff006e"/><stop offset="0.26" stop-color="#ff7a1f"/><stop offset="0.46" stop-color="#ffc800"/>
    <stop offset="0.68" stop-color="#00d9c8"/><stop offset="0.84" stop-color="#2f7bff"/><stop offset="1" stop-color="#a52dff"/>
  </linearGradient></defs>`

/**
 * The gradient is measured in the gem's own units around (0, 0), so it moves and shrinks with the
 * stone. `gem.light` stays outside the filled group, or it could inherit the rainbow.
 */
const legend = (gem: Gem, feathers: Material) =>
  svg(
    96,
    wings(feathers, 48, 64, 14, 46, 5) +
      crown('gold', 48, 30, 36, 5) +
      `<g transform="translate(48 59) scale(0.72)">${rainbow}<g fill="url(#rainbow)">${gem.shape}</g>${gem.light}</g>` +
      sparkle(74, 34, 15) +
      sparkle(20, 86, 10),
  )

export const drawings: Drawing[] = [
  { path: 'assets/images/badges/wealth_legend.webp', width: 96, svg: legend(diamond, 'gold') },
  { path: 'assets/images/badges/charm_legend.webp', width: 96, svg: legend(heart, 'silver') },
]
