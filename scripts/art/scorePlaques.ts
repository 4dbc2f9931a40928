import { stone } from './gems'
import { wings } from './ornaments'
import { gleam, type Plaque, plaque, spread } from './plaque'
import { type Drawing, type Material, svg } from './style'

/**
 * Under the points of a seat, on 123 × 44⅓ units, by their level. The digits stand high, from 21 to 102 and around 15:
 * there all is dark. What hangs below lies beside the picture of whoever sits there.
 */
const [width, height] = [123, 133 / 3]
const middle = width / 2

type Tier = Omit<Plaque, 'box'> & {
  /** Sizes of the wings at both ends and below, and of the stone. Rich ones are lined with another metal. */
  aside?: number
  below?: number
  lining?: Material
  gem: number
  hasSideGems?: boolean
}

const tiers: Tier[] = [
  { metal: 'bronze', light: 'bronze', velvet: '#5a2810', wealth: 0.15, gem: 5.5 },
  { metal: 'silver', light: 'silver', velvet: '#33465f', wealth: 0.4, below: 24, gem: 6 },
  { metal: 'gold', light: 'gold', velvet: '#7a3a06', halo: '#ff9a2f', wealth: 0.6, aside: 21, below: 32, gem: 6.5 },
  { metal: 'gold', light: 'emerald', velvet: '#065a3e', wealth: 0.75, aside: 25, below: 38, lining: 'gold', gem: 7 },
  {
    metal: 'gold',
    light: 'violet',
    velvet: '#3a1590',
    wealth: 0.85,
    aside: 28,
    below: 44,
    lining: 'silver',
    gem: 7.5,
    hasSideGems: true,
  },
  {
    metal: 'gold',
    light: 'ruby',
    velvet: '#8a0a1c',
    halo: '#ff4a3a',
    wealth: 1,
    aside: 33,
    below: 52,
    lining: 'gold',
    gem: 8.5,
    hasSideGems: true,
  },
]

/** Spread from both ends, the larger the lower: they must not touch the upper edge. */
function sideWings(material: Material, size: number, y: number): string {
  const scale = size / 80
  const shape = wings(material, 0, 0, 35 / scale, 80, Math.round(size / 5))
  return `<g transform="translate(${middle} ${y}) scale(${scale} ${scale * 0.74})">${shape}</g>`
}

function drawTier({ aside = 0, below = 0, lining, gem, hasSideGems, ...look }: Tier): string {
  const low = 17 + aside / 4
  const foot = 26 + below / 8
  return [
    aside && sideWings(look.light, aside, low),
    aside && lining && sideWings(lining, aside * 0.7, low),
    below && spread(look.light, middle, foot, below, Math.round(below / 7), 0.6),
    below && lining && spread(lining, middle, foot - 1, below * 0.73, Math.round(below / 8), 0.6),
    plaque({ ...look, box: [19, 4.5, 85, 20.5], isSolid: true }),
    hasSideGems && [-17, 17].map((x) => stone('cyan', middle + x, 28, gem * 0.6, 1)).join(''),
    stone(look.light, middle, 23 + gem, gem, 1.2),
    look.wealth === 1 && gleam(24, 8, 11) + gleam(100, 24, 9),
  ]
    .filter(Boolean)
    .join('')
}

export const drawings: Drawing[] = tiers.map((tier, i) => ({
  path: `assets/images/scoreboard/bg_live_scoreboard_lv${i + 1}.webp`,
  width: 369,
  height: 133,
  photo: true,
  svg: svg(width, drawTier(tier), height),
}))
