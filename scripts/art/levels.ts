/*
 * Crosses two kinds of badge with six stages and makes three drawings for each pair, 36 in all: a
 * base, a white gem and its shading. Gem and shading are files of their own, placed over the base
 * by its path, and only the gem is given a tint.
 */
import { crown, diamond, type Gem, heart } from './gems'
import { at, burst, type Drawing, type Material, materials, polygon, solid, svg } from './style'

/** One for every 50 levels, each richer than the one before. `sample` is a level's colour on the sheet. */
const stages: { metal: Material; rays: number; crown?: 3 | 5; sample: string }[] = [
  { metal: 'bronze', rays: 0, sample: '#e4b382' },
  { metal: 'silver', rays: 4, sample: '#82e4dc' },
  { metal: 'gold', rays: 6, sample: '#bc7fe8' },
  { metal: 'cyan', rays: 8, sample: '#f69971' },
  { metal: 'magenta', rays: 10, crown: 3, sample: '#fbe36b' },
  { metal: 'violet', rays: 12, crown: 5, sample: '#70d5f8' },
]

/** Wealth is cut with corners, charm is round. */
const kinds: Record<string, { gem: Gem; corners: number }> = {
  wealth: { gem: diamond, corners: 8 },
  charm: { gem: heart, corners: 0 },
}

/**
 * No corners means a circle. Eight start half a step round, at 22.5 degrees, so the plate lies
 * flat on top; the factor 1.05 makes up for its sides, which come in to 0.97 of the radius.
 */
const plate = (corners: number, y: number, radius: number) =>
  corners
    ? polygon(Array.from({ length: corners }, (_, i) => at(48, y, radius * 1.05, ((i + 0.5) * 360) / corners)))
    : `<circle cx="48" cy="${y}" r="${radius}"/>`

export const drawings: Drawing[] = Object.entries(kinds).flatMap(([kind, { gem, corners }]) =>
  stages.flatMap((stage, i): Drawing[] => {
    const { metal, rays, sample } = stage
    // A crown takes the top, so the plate moves down and its rays shrink: 55 + 40 ends at 95, just
    // inside the 96 units.
    const y = stage.crown ? 55 : 48
    const tip = stage.crown ? 40 : 46.5
    const rim = rays ? tip - 10 : 44
    // Gem and shading must share this placing to coincide. A rim of 44 gives a scale of 0.770, one
    // of 30 gives 0.490.
    const placed = (content: string) =>
      `<g transform="translate(48 ${y + 1}) scale(${((rim - 5.5) / 50).toFixed(3)})">${content}</g>`
    const path = `assets/images/badges/${kind}_s${i + 1}`
    const base = `${path}.webp`
    return [
      {
        path: base,
        width: 96,
        svg: svg(
          96,
          (rays ? burst(metal, 48, y, tip, rim - 2, rays) : '') +
            solid(metal, plate(corners, y, rim), 2.5) +
            `<g fill="url(#${metal}-back)">${plate(corners, y, rim - 3)}</g>` +
            `<g fill="${materials[metal][3]}">${plate(corners, y, rim - 6)}</g>` +
            (stage.crown ? crown('gold', 48, 25, 32, stage.crown) : ''),
        ),
      },
      {
        path: `${path}_gem.webp`,
        width: 96,
        over: { path: base, tint: sample },
        svg: svg(96, placed(`<g fill="#fff">${gem.shape}</g>`)),
      },
      { path: `${path}_shade.webp`, width: 96, over: { path: base }, svg: svg(96, placed(gem.light)) },
    ]
  }),
)
