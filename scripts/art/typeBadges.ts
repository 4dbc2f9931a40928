/*
 * Draws a badge for each kind of pair: a light, two spreads of wings one over the other, an emblem
 * and two gleams. The emblems are svg strings built when the module loads, and `draw` sets them
 * into the shared frame.
 */
import { crown, jewel, stone } from './gems'
import { shield } from './ornaments'
import { gleam, lamp, spread } from './plaque'
import { around, type Drawing, type Material, materials, solid, starShape, svg } from './style'

/** What two people are to each other, between their seats, on 200 × 200 units. */
type Badge = { wings: readonly [outer: Material, inner: Material]; emblem: string }

/** Seen from above, each petal a heart that points to the middle. */
const petals = (material: Material, count: number, start: number) =>
  around(count, 100, 100, jewel(material, 100, 74, 47), start)

/**
 * The keys end up in the file names. Within an emblem, what is joined later covers what came
 * before, so stones and crowns follow the jewels they sit on.
 */
const badges: Record<string, Badge> = {
  cp: { wings: ['magenta', 'silver'], emblem: jewel('violet', 122, 96, 68, 14) + jewel('magenta', 80, 104, 78, -12) },
  love: {
    wings: ['ruby', 'gold'],
    emblem: jewel('ruby', 100, 108, 92) + crown('gold', 100, 72, 50, 5, { stroke: 2 }) + stone('cyan', 100, 64, 6, 1.2),
  },
  friend: { wings: ['emerald', 'gold'], emblem: petals('emerald', 4, 45) + stone('gold', 100, 100, 10, 1.6) },
  bro: {
    wings: ['cyan', 'silver'],
    emblem:
      solid('gold', `<path d="${shield(100, 54, 82, 96)}"/>`, 2.5) +
      `<path d="${shield(100, 63, 66, 77)}" fill="url(#cyan)"/>` +
      `<g transform="translate(0 -3)">${solid('gold', starShape(100, 100, 25, 0.46), 2)}</g>`,
  },
  sister: { wings: ['violet', 'magenta'], emblem: petals('magenta', 5, 0) + stone('gold', 100, 100, 11, 1.6) },
}

/**
 * Scaling by 1.15 and then shifting takes the middle (100, 100) to (100, 104), so the badge grows
 * around its centre line. The outer wings, 94 against 70, come first; the other way round they
 * would cover the inner ones.
 */
const draw = ({ wings: [outer, inner], emblem }: Badge) =>
  svg(
    200,
    `<g transform="translate(-15 -11) scale(1.15)">${lamp('shine', 100, 100, 78, materials[outer][1], 0.85)}` +
      spread(outer, 100, 118, 94, 7, 0.95) +
      spread(inner, 100, 118, 70, 6, 0.95) +
      emblem +
      gleam(146, 52, 28) +
      gleam(58, 138, 20) +
      '</g>',
  )

export const drawings: Drawing[] = Object.entries(badges).map(([name, badge]) => ({
  path: `assets/images/cp/cp_type_${name}.webp`,
  width: 224,
  photo: true,
  svg: draw(badge),
}))
