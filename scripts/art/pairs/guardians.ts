/*
 * Draws a name plaque for each of six tiers and one wide band for a pair of faces. A tier is plain
 * data: drawTier() gives its materials and wealth to plaque(), then lays the ornaments below and
 * on top over it. The ornaments are ready SVG strings, put together when the module loads. Fills
 * such as url(#cyan) go by the name of a material, so the SVG around them has to define a gradient
 * with that id.
 */
import { heart, stone } from '../gems'
import { shield, wings } from '../ornaments'
import { gleam, lamp, plaque, spread } from '../plaque'
import { emblems } from '../ranks'
import { type Drawing, type Material, solid, svg } from '../style'

/** What the relations of guardians are known by. */
const folder = 'server/art/pairs'

/** A heart that is watched over. */
const crest = (metal: Material, field: Material, size: number) =>
  `<g transform="scale(${size / 48})">${solid(metal, `<path d="${shield(0, -22, 38, 44)}"/>`, 2)}
    <path d="${shield(0, -17, 29, 34)}" fill="url(#${field})"/>
    <g transform="scale(0.2)"><g fill="#fff">${heart.shape}</g></g></g>`

/**
 * Whatever is not top, size or below is passed on to plaque() as it is, so a new field here
 * reaches plaque() too.
 */
type Tier = {
  metal: Material
  light: Material
  wealth: number
  velvet?: string
  halo?: string
  /** Around (0, 0). */
  top: string
  /** Small ones are drawn larger, and lower. */
  size?: number
  /**
   * On the 200 units of the whole picture, unlike top, and neither moved nor scaled. Empty for a
   * tier without ornaments there.
   */
  below: string
}

/**
 * crest() is drawn 48 units high at scale 1, so 30 means a scale of 0.625. The tier's size of 2
 * doubles that again, to 1.25, and the lamp grows with it.
 */
const silverCrest = lamp('shine', 0, 0, 21, '#b3c3d4', 0.5) + crest('silver', 'cyan', 30)

/** Between two seats, on 200 × 200 units. A name stands in the middle, as wide as the plaque. */
const tiers: Record<string, Tier> = {
  silver: { metal: 'silver', light: 'silver', wealth: 0.1, velvet: '#2b3a52', top: silverCrest, size: 2, below: '' },
  gold: {
    metal: 'gold',
    light: 'gold',
    wealth: 0.4,
    velvet: '#6a3206',
    halo: '#ff9a2f',
    top: lamp('shine', 0, 0, 21, '#ffc933', 0.7) + emblems.gold,
    size: 1.9,
    below: stone('gold', 100, 134, 8, 1.6),
  },
  platinum: {
    metal: 'apricot',
    light: 'apricot',
    wealth: 0.55,
    velvet: '#7a2c1c',
    halo: '#ff8a5c',
    top: lamp('shine', 0, 0, 21, '#ffa47c', 0.7) + wings('apricot', 0, 3, 7, 19, 4) + stone('cyan', 0, 1, 9, 1.2),
    below: spread('apricot', 100, 139, 40, 4, 0.5) + stone('cyan', 100, 137, 9, 1.6),
  },
  diamond: {
    metal: 'cyan',
    light: 'cyan',
    wealth: 0.75,
    velvet: '#0d1f5c',
    top: emblems.diamond,
    below:
      spread('cyan', 100, 139, 52, 5, 0.5) +
      stone('violet', 100, 137, 10, 1.6) +
      stone('cyan', 76, 136, 6, 1.2) +
      stone('cyan', 124, 136, 6, 1.2),
  },
  glory: {
    metal: 'gold',
    light: 'magenta',
    wealth: 0.9,
    top: emblems.glory,
    below:
      spread('magenta', 100, 139, 60, 6, 0.5) + spread('gold', 100, 137, 42, 5, 0.5) + stone('ruby', 100, 137, 10, 1.6),
  },
  supreme: {
    metal: 'gold',
    light: 'ruby',
    wealth: 1,
    halo: '#ff4a3a',
    top: emblems.supreme,
    below:
      spread('ruby', 100, 139, 72, 7, 0.5) +
      spread('gold', 100, 137, 54, 6, 0.5) +
      stone('ruby', 100, 137, 12, 1.6) +
      stone('cyan', 74, 136, 6.5, 1.2) +
      stone('cyan', 126, 136, 6.5, 1.2),
  },
}

/**
 * Without a size of its own a top gets 1.7 and sits at y 42. Only a larger one moves down to 48:
 * silver with 2 and gold with 1.9. The plaque's box runs from 8 to 192 and from 71 to 129, so its
 * middle is (100, 100), and the stones around y 137 hang just under its edge.
 */
const drawTier = ({ top, size = 1.7, below, ...look }: Tier) =>
  svg(
    200,
    `${plaque({ ...look, box: [8, 71, 184, 58], isSolid: true })}${below}<g transform="translate(100 ${size > 1.7 ? 48 : 42}) scale(${size})">${top}</g>`,
  )

/** On 300 × 120 units: two faces from 23 to 95, then words up to 277. */
const band = svg(
  300,
  wings('gold', 152, 56, 117, 42, 6) +
    wings('silver', 152, 58, 117, 29, 5) +
    spread('gold', 152, 38, 70, 6, 0.5) +
    spread('silver', 152, 38, 50, 6, 0.6) +
    plaque({
      box: [19, 36, 266, 48],
      metal: 'gold',
      light: 'gold',
      wealth: 1,
      velvet: '#1d2f86',
      halo: '#ff9a2f',
      isSolid: true,
    }) +
    `<g transform="translate(152 28)">${crest('gold', 'magenta', 32)}</g>` +
    stone('magenta', 152, 85, 5.5, 1.1) +
    gleam(30, 30, 18) +
    gleam(276, 90, 20),
  120,
)

/**
 * The key in tiers becomes part of the file name. The band has three pixels for each unit, 900 ×
 * 360 for 300 × 120.
 */
export const drawings: Drawing[] = [
  ...Object.entries(tiers).map(([tier, look]) => ({
    path: `${folder}/tier_plaque_${tier}.webp`,
    width: 224,
    photo: true,
    svg: drawTier(look),
  })),
  { path: `${folder}/guardian_band_gold.webp`, width: 900, height: 360, photo: true, svg: band },
]
