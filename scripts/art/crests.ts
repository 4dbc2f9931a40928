/*
 * Draws five badges from a table, each a shield with a V on it and, by rank, wings and a crown.
 * The wings go behind the shield and the crown on top.
 */
import { crown } from './gems'
import { shield, wings } from './ornaments'
import { type Drawing, type Material, solid, svg } from './style'

/** VIP 1 to 5: from a plain shield to one with everything. */
const crests: { field: Material; metal: Material; wings?: number; crown?: 3 | 5; letter?: string }[] = [
  { field: 'emerald', metal: 'silver' },
  { field: 'cyan', metal: 'silver', wings: 36 },
  { field: 'violet', metal: 'gold', crown: 3 },
  { field: 'ruby', metal: 'gold', wings: 34, crown: 3 },
  { field: 'night', metal: 'gold', wings: 40, crown: 5, letter: '#ffeeb0' },
]

export const drawings: Drawing[] = crests.map(({ field, metal, wings: span, crown: points, letter = '#fff' }, i) => {
  // A crown needs 26 units above the shield, wings alone 14. The fourth entry has both: top 26,
  // height 64, and a width of 54, since wings cap the 57.6 that the height would allow. The first
  // gets 6, 86 and 77.4.
  const top = points ? 26 : span ? 14 : 6
  const height = (span ? 90 : 92) - top
  const width = Math.min(height * 0.9, span ? 54 : 80)
  const y = top + height * 0.3
  return {
    path: `assets/images/badges/vip${i + 1}.webp`,
    width: 96,
    svg: svg(
      96,
      (span ? wings(metal, 48, y + 14, 16, span, 4) : '') +
        solid(metal, `<path d="${shield(48, top, width, height)}"/>`) +
        `<path fill="url(#${field})" d="${shield(48, top + 6, width - 11, height - 13)}"/>` +
        `<path fill="none" stroke="${letter}" stroke-width="8" stroke-linejoin="round" stroke-linecap="round" d="M${48 - width * 0.2} ${y + 2}L48 ${y + height * 0.38}L${48 + width * 0.2} ${y + 2}"/>` +
        (points ? crown(metal, 48, top + 4, 34, points) : ''),
    ),
  }
})
