/*
 * Renders sculpted hearts in several looks and arranges them into chat icons, lockets, small signs
 * and a broken heart. drawHeart() is the one source of hearts here; the other functions place its
 * picture in a collage or wrap its SVG with a rim or a crack. Two imports are called heart: the
 * sculptor keeps the name, and the flat shape is known as gem.
 */
import { collage, type Thing } from '../collage'
import { heart as gem, stone } from '../gems'
import { glow, star } from '../glow'
import { lamp } from '../plaque'
import { relief } from '../relief'
import { type HeartLook, heart, SILVER } from '../sculpt/heart'
import { GOLD } from '../sculpt/regalia'
import { sculpture } from '../sculpt/sculpt'
import { around, type Drawing, type Material, type Picture, svg } from '../style'

const ruby = { colour: [0.62, 0.01, 0.06], glow: [0.9, 0.06, 0.12], hasFire: true } as const

/** The closer two people are, the richer their heart: each has all that the one before has. */
const looks = {
  glass: { colour: [0.04, 0.09, 0.15], glow: [0.55, 0.82, 1], isClear: true },
  rose: { colour: [1, 0.26, 0.52], glow: [1, 0.42, 0.68] },
  ruby,
  winged: { ...ruby, wings: SILVER },
  crowned: { ...ruby, wings: GOLD, hasCrown: true },
  faded: { colour: [0.5, 0.2, 0.38], glow: [0.56, 0.36, 0.6] },
} satisfies Record<string, HeartLook>

type HeartName = keyof typeof looks

/**
 * Holds promises, not finished pictures, so a second request that comes while the first is still
 * being sculpted shares its work.
 */
const drawn = new Map<string, Promise<Picture>>()

/**
 * Returns the same promise for the same name and width. The entry is set before anything is
 * awaited, so no other request can slip in between.
 */
export function drawHeart(name: HeartName, width: number): Promise<Picture> {
  const look: HeartLook = looks[name]
  // Name and width are enough as a key, because everything else in the view follows from them.
  // Should the view ever take another argument, it belongs in here.
  const key = `${name} ${width}`
  // Wings need more room: the view takes in 3.6 instead of 2.5, so the heart itself comes out
  // smaller in a picture of the same width.
  const view = { turn: 0, tilt: 6, across: look.wings ? 3.6 : 2.5, width, height: width }
  const picture = drawn.get(key) ?? sculpture(heart(look), view)
  drawn.set(key, picture)
  return picture
}

/**
 * heartPicture() uses name and lights; inLocket() uses name, setting and gem, and leaves the
 * lights aside.
 */
type Level = { name: HeartName; lights: Thing[]; setting: Material; gem: Material }

/** From level 1. */
export const levels: Level[] = [
  {
    name: 'glass',
    lights: [
      ['light', 120, 104, 106],
      ['star', 84, 104, 106],
    ],
    setting: 'silver',
    gem: 'cyan',
  },
  { name: 'rose', lights: [['star', 40, 152, 44]], setting: 'silver', gem: 'magenta' },
  { name: 'ruby', lights: [['star', 44, 152, 44]], setting: 'gold', gem: 'ruby' },
  { name: 'winged', lights: [['star', 40, 38, 44]], setting: 'gold', gem: 'cyan' },
  {
    name: 'crowned',
    lights: [
      ['star', 40, 38, 48],
      ['star', 30, 166, 70],
    ],
    setting: 'gold',
    gem: 'magenta',
  },
]

/**
 * The keys are the names that lights refer to. Both pictures are handed over even where a level
 * uses only the star.
 */
const sparks = { light: glow('#9fdcff', 0.8, '#5fb8ff', 90), star: star('#ffffff', 90) }

/** On 200 × 200 units. */
const heartPicture = (path: string, { name, lights }: Level, pixels: number): Drawing =>
  collage({
    path,
    width: 200,
    pixels,
    things: [['heart', 200, 100, 100], ...lights],
    pictures: async () => ({ heart: await drawHeart(name, pixels), ...sparks }),
  })

/** A locket: the heart in a ring of metal with four stones. */
export async function locket(metal: Material, gem: Material, width: number): Promise<Picture> {
  // A band from radius 81 to 96. The arcs end 0.1 beside their start, because an arc back to the
  // very same point would vanish.
  const hoop = '<path fill-rule="evenodd" d="M100 4A96 96 0 1 1 99.900 4ZM100 19A81 81 0 1 0 100.100 19Z"/>'
  // The metal is worked out at twice the width of the picture. The stones sit at radius 88, about
  // the middle of the band, and are turned by 45 degrees onto the diagonals.
  return {
    width,
    svg: svg(
      200,
      `<circle cx="100" cy="100" r="90" fill="#1c0620"/>${lamp('within', 100, 108, 86, '#c2186f', 0.75)}
      ${await relief(200, width * 2, hoop, { material: metal, bevel: 7.5, cut: 'cushion' })}
      ${around(4, 100, 100, stone(gem, 100, 12, 11, 2), 45)}`,
    ),
  }
}

/**
 * The index counts from 0, the file name from 1. Levels 4 and 5 have wings and so a wider view; at
 * 186 instead of 138 their hearts look about as large as the others (186 / 3.6 = 52 against 138 /
 * 2.5 = 55), and the wings reach over the ring. Only the first level gets a star, in the middle of
 * its glass.
 */
const inLocket = ({ name, setting, gem }: Level, i: number): Drawing =>
  collage({
    path: `assets/images/cp/icon_friendly_point_level_${i + 1}.webp`,
    width: 200,
    pixels: 108,
    things: [
      ['locket', 200, 100, 100],
      ['heart', i > 2 ? 186 : 138, 100, i > 2 ? 96 : 103],
      ...(i ? [] : [['star', 70, 102, 106] satisfies Thing]),
    ],
    pictures: async () => ({
      locket: await locket(setting, gem, 108),
      heart: await drawHeart(name, 108),
      ...sparks,
    }),
  })

/** Keeps a heart clear of the faces behind it. */
const rimmed = (picture: Picture, colour = '#fff0d2'): Picture => ({
  ...picture,
  svg: svg(
    200,
    `<filter id="rim" x="-20%" y="-20%" width="140%" height="140%">
      <feGaussianBlur in="SourceAlpha" stdDeviation="4"/><feComponentTransfer result="wide"><feFuncA type="linear" slope="16" intercept="-0.8"/></feComponentTransfer>
      <feFlood flood-color="${colour}"/><feComposite in2="wide" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge>
    </filter><g filter="url(#rim)"><g transform="translate(22 22) scale(0.78)">${picture.svg}</g></g>`,
  ),
})

/** From the notch to the point. */
const crack = '100 0 100 46 86 70 112 92 90 116 110 142 100 164 100 200'

/** One half of a heart, with the dark of its broken edge. */
const half = (picture: Picture, side: 0 | 200): Picture => ({
  ...picture,
  svg: svg(
    200,
    `<clipPath id="half"><polygon points="${side} 0 ${crack} ${side} 200"/></clipPath>
    <clipPath id="within" transform="translate(100 100) scale(1.780 1.900)">${gem.shape}</clipPath>
    <g clip-path="url(#half)">${picture.svg}<g clip-path="url(#within)" fill="none" stroke-linejoin="round"><polyline points="${crack}" stroke="#2a1438" stroke-width="9"/><polyline points="${crack}" stroke="#e9d6f5" stroke-width="2.500"/></g></g>`,
  ),
})

const pale = '#dfe5f0'

/**
 * Offered to every broken heart, but seen only where things names it.
 */
const tear: Picture = {
  width: 40,
  svg: svg(
    100,
    `<path d="M50 6C60 32 80 48 80 68A30 28 0 0 1 20 68C20 48 40 32 50 6Z" fill="url(#cyan)"/><ellipse cx="39" cy="68" rx="7" ry="11" fill="#fff" opacity="0.9"/>`,
  ),
}

/** A heart that has come apart. */
export const broken = (path: string, name: HeartName, pixels: number, things: Thing[] = []): Drawing =>
  collage({
    path,
    width: 200,
    pixels,
    things: [['left', 208, 85, 92, { turn: -9 }], ['right', 208, 115, 92, { turn: 9 }], ...things],
    // One heart is drawn and cut twice along the same crack: side 0 keeps what is left of it, 200
    // what is right. The cut also halves the lines along the crack, so 4.5 of the dark 9 stays on
    // each half. rimmed() comes last, so that the rim follows the broken edge too.
    pictures: async () => {
      const heart = await drawHeart(name, pixels)
      return { left: rimmed(half(heart, 0), pale), right: rimmed(half(heart, 200), pale), tear }
    },
  })

const folder = 'assets/images/cp'
/**
 * find() may come back empty as far as the types know, so the large picture is left out if no
 * level has this name.
 */
const winged = levels.find(({ name }) => name === 'winged')

/**
 * The order of levels gives the numbers in the file names, so a level put in between would rename
 * all that follow.
 */
export const drawings: Drawing[] = [
  ...levels.map((level, i) => heartPicture(`${folder}/ic_chat_heart_lv${i + 1}_60.webp`, level, 180)),
  ...levels.map(inLocket),
  ...(winged ? [heartPicture(`${folder}/ic_heart_150_lv4.webp`, winged, 450)] : []),
  ...['ic_heart_18', 'ic_intimacy_heart_12', 'ic_intimacy_16'].map((name) =>
    collage({
      path: `${folder}/${name}.webp`,
      width: 60,
      things: [['heart', 60, 30, 30]],
      // All three ask for the same name and width, so the heart is sculpted once.
      pictures: async () => ({ heart: await drawHeart('rose', 60) }),
    }),
  ),
  collage({
    path: `${folder}/ic_intimacy_heart_30.webp`,
    width: 200,
    pixels: 96,
    things: [['heart', 200, 100, 100]],
    // rimmed() shrinks the heart to 0.78 and moves it by 22, which leaves 22 units free on each
    // side for the rim. The rim is a blurred shadow made hard: an alpha of 0.05 becomes 0, and
    // from 0.1125 on it is full.
    pictures: async () => ({ heart: rimmed(await drawHeart('rose', 96)) }),
  }),
  // On the upper edge of a banner, so it needs light of its own.
  collage({
    path: `${folder}/ic_intimacy_top_heart.webp`,
    width: 200,
    pixels: 162,
    things: [
      ['shine', 200, 100, 104],
      ['heart', 196, 100, 98],
      ['star', 46, 136, 74],
    ],
    pictures: async () => ({
      shine: glow('#ffb0d0', 0.9, '#ff4f8f', 162),
      heart: rimmed(await drawHeart('ruby', 162), '#ffe2b0'),
      star: sparks.star,
    }),
  }),
  collage({
    path: `${folder}/demo/rank_empty_90.webp`,
    width: 200,
    pixels: 270,
    things: [
      ['shine', 200, 100, 110],
      ['heart', 178, 100, 102],
      ['star', 40, 46, 54],
      ['star', 28, 160, 44],
      ['star', 22, 166, 140],
    ],
    pictures: async () => ({
      shine: glow('#a8d8ff', 0.5, '#ff8ad0', 270),
      heart: await drawHeart('glass', 270),
      star: sparks.star,
    }),
  }),
  collage({
    path: `${folder}/ic_cp_heart.webp`,
    width: 200,
    pixels: 132,
    things: [
      ['heart', 200, 100, 100],
      ['star', 44, 146, 56],
    ],
    pictures: async () => ({ heart: rimmed(await drawHeart('ruby', 132)), ...sparks }),
  }),
  broken(`${folder}/ic_dialog_broken_heart.webp`, 'faded', 160, [['tear', 36, 101, 180]]),
]
