/*
 * Puts together portraits from interchangeable pieces of SVG text and lists them as drawings. The
 * pieces are drawn in the 200 × 200 units of the shared figure, and their coordinates fit its
 * head, eyes and ears, so moving those means moving the pieces too. Whatever hangs behind a head
 * is kept apart from what lies over it, because SVG paints in the order of the text. A table picks
 * the pieces and colours, and `draw` passes them through `person` and `scene`.
 */
import { headphones, type Look, person, scene } from './faces'
import type { Drawing } from './style'

/**
 * `shade` colours the ears, neck and nose. Light, tan and brown have the same values as in
 * faces.ts, but nothing links them: a change here doesn't reach the portraits there.
 */
const skins = {
  light: { skin: '#fbd5ba', shade: '#ecb292' },
  tan: { skin: '#f3c29c', shade: '#dd9f78' },
  olive: { skin: '#e0ab7d', shade: '#c58c5e' },
  brown: { skin: '#c98a5e', shade: '#a96d45' },
  dark: { skin: '#8f5a3c', shade: '#6f432b' },
}

/** How the hair lies over a head, and what of it hangs behind. */
type Hair = (colour: string, shine: string) => [behind: string, before: string]

/**
 * One path may hold several strokes, each begun with its own M, as `cloud` does for its two.
 */
const strand = (path: string, shine: string) =>
  `<path d="${path}" fill="none" stroke="${shine}" stroke-width="4" stroke-linecap="round"/>`

/**
 * `satisfies` checks every style against `Hair` and still keeps the exact keys, so a misspelt
 * style is an error where a face asks for it.
 */
const hairs = {
  quiff: (colour, shine) => [
    '',
    `<path d="M55 92c-5-30 0-50 14-58 10-16 42-20 62-10 16 8 22 32 14 68-3-14-7-22-11-28-18-6-34-18-46-16-14 2-24 18-33 44Z" fill="${colour}"/>${strand('M84 34c14-8 28-8 40 0', shine)}`,
  ],
  // The back ends at about y = 136, beside the chin and above the shoulders, which begin at 160.
  waves: (colour, shine) => [
    `<path d="M48 92c-2-44 20-66 52-66s54 22 52 66c-1 20 6 26 2 40-14 6-94 6-108 0-4-14 3-20 2-40Z" fill="${colour}"/>`,
    `<path d="M53 96c-6-44 14-72 47-72s53 28 47 72c-4-18-16-36-44-44-12 14-38 18-50 44Z" fill="${colour}"/>${strand('M76 40c12-10 32-10 46-2', shine)}`,
  ],
  // The second path is a moustache. It lies in the front layer and ends above y = 121, where the
  // smile starts, so the mouth stays visible.
  grey: (colour, shine) => [
    '',
    `<path d="M54 94c-4-42 14-66 46-66s50 24 46 66c-3-12-6-20-10-26-22 6-50 6-72 0-4 6-7 14-10 26Z" fill="${colour}"/>${strand('M70 48c18 6 40 6 60 0', shine)}
    <path d="M80 116c6-8 16-8 20-3 4-5 14-5 20 3-8 5-14 4-20 1-6 3-12 4-20-1Z" fill="${colour}"/>`,
  ],
  // Two empty layers rather than nothing, since `draw` takes the pair apart for every face.
  none: () => ['', ''],
  // The fringe ends at about y = 88: it covers the brows and stops just short of the eyes, whose
  // upper rims are at about 91.
  bob: (colour, shine) => [
    `<path d="M42 92c0-44 22-68 58-68s58 24 58 68c0 24 2 36-2 52H44c-4-16-2-28-2-52Z" fill="${colour}"/>`,
    `<path d="M55 90c-6-42 12-66 45-66s51 24 45 66c-28-3-62-3-90 0Z" fill="${colour}"/>${strand('M72 44c16-10 40-10 56 0', shine)}`,
  ],
  // The circles are mirrored about x = 100 and overlap, so that one colour joins them into a
  // single outline.
  cloud: (colour, shine) => [
    `<g fill="${colour}"><circle cx="100" cy="66" r="58"/><circle cx="46" cy="76" r="28"/><circle cx="154" cy="76" r="28"/><circle cx="50" cy="112" r="23"/><circle cx="150" cy="112" r="23"/><circle cx="66" cy="34" r="26"/><circle cx="134" cy="34" r="26"/></g>`,
    `<path d="M56 88c-2-34 16-52 44-52s46 18 44 52c-8-14-14-18-22-18-8 4-14-4-22-4s-14 8-22 4c-8 0-14 4-22 18Z" fill="${colour}"/>${strand('M62 30c10-10 22-12 32-12M44 66c0-10 3-16 8-22', shine)}`,
  ],
  // The tail hangs on the right only. Its upper end is hidden under the front layer, so it seems
  // to grow out of the crown.
  tail: (colour, shine) => [
    `<path d="M128 30c40-8 52 26 42 62-4 16 2 28 8 38-30 2-44-22-36-48Z" fill="${colour}"/>`,
    `<path d="M54 94c-6-44 14-68 46-68s52 24 46 68c-5-20-18-34-36-40-18 14-44 12-56 40Z" fill="${colour}"/>${strand('M76 42c14-9 34-9 48 0', shine)}`,
  ],
  // The braids hang in front of the shoulders, so they belong to the front layer and the back
  // stays empty. Their ellipses get narrower on the way down, with radii of 13, 11.8, 10.6 and
  // 9.4, and overlap without gaps. `shine` colours the bands at the ends here, not a strand.
  braids: (colour, shine) => [
    '',
    `<path d="M54 92c-5-44 14-66 46-66s51 22 46 66c-8-18-26-30-46-44-20 14-38 26-46 44Z" fill="${colour}"/>
    <g fill="${colour}">${[48, 152].map((x) => [104, 122, 140, 157].map((y, i) => `<ellipse cx="${x}" cy="${y}" rx="${13 - i * 1.2}" ry="11"/>`).join('')).join('')}</g>
    ${[48, 152].map((x) => `<rect x="${x - 9}" y="162" width="18" height="7" rx="3.500" fill="${shine}"/>`).join('')}`,
  ],
  // The back falls to y = 180 and below, but the clothes are painted over it, so it shows only
  // beside the neck and above the shoulders.
  long: (colour, shine) => [
    `<path d="M44 88c0-42 22-64 56-64s56 22 56 64c0 34 14 54 8 92-20 14-108 14-128 0-6-38 8-58 8-92Z" fill="${colour}"/>`,
    `<path d="M52 106c-9-50 12-80 48-80s57 30 48 80c-4-28-22-42-34-54-16 20-54 20-62 54Z" fill="${colour}"/>${strand('M74 42c14-10 34-11 50-1', shine)}`,
  ],
} satisfies Record<string, Hair>

/**
 * The lenses are centred on x = 80.5 and 119.5, around the eyes at 81 and 119, and the arms end at
 * the sides of the head.
 */
const glasses = (colour: string) =>
  `<g fill="#fff" fill-opacity="0.18" stroke="${colour}" stroke-width="3.600"><rect x="65" y="86" width="31" height="24" rx="11"/><rect x="104" y="86" width="31" height="24" rx="11"/><path d="M96 95q4-4 8 0M65 94l-9-3M135 94l9-3" fill="none"/></g>`

/**
 * The beard covers the smile that `person` has already drawn, so it brings its own open mouth, in
 * white.
 */
const beard = (colour: string) =>
  `<path d="M57 98c1 32 19 50 43 50s42-18 43-50c-4 10-10 15-18 14-8-4-17-5-25-5s-17 1-25 5c-8 1-14-4-18-14Z" fill="${colour}"/><path d="M88 122q12 13 24 0Z" fill="#fff" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>`

/**
 * Painted from back to front: the dome hides the lower part of the bobble, and the rim hides the
 * lower edge of the dome.
 */
const beanie = (colour: string, edge: string) =>
  `<circle cx="100" cy="20" r="11" fill="${edge}"/><path d="M52 78c-2-36 18-54 48-54s50 18 48 54Z" fill="${colour}"/>
  <path d="M76 30c-6 12-8 24-8 38M100 26v42M124 30c6 12 8 24 8 38" fill="none" stroke="#000" stroke-opacity="0.14" stroke-width="4"/>
  <rect x="48" y="62" width="104" height="19" rx="9.500" fill="${edge}"/>`

/**
 * The peak comes after the crown and curves up over its lower edge. The button comes last, on top
 * of the seams.
 */
const cap = (colour: string, edge: string) =>
  `<path d="M54 76c-2-32 16-50 46-50s48 18 46 50Z" fill="${colour}"/><path d="M100 26c-8 14-11 30-11 48M100 26c8 14 11 30 11 48" fill="none" stroke="#000" stroke-opacity="0.16" stroke-width="3"/>
  <path d="M50 78c10-14 90-14 100 0 4 7-2 9-9 7-24-8-58-8-82 0-7 2-13 0-9-7Z" fill="${edge}"/><circle cx="100" cy="26" r="5" fill="${edge}"/>`

/**
 * Takes the place of hair and gives both layers. `evenodd` makes the second outline a hole for the
 * face. The hole runs from x = 61 to 139 while the face runs from 57 to 143, so the cloth overlaps
 * the skin and no background shows between them.
 */
const scarf = (colour: string, fold: string): [string, string] => [
  `<path d="M40 98c0-48 24-74 60-74s60 26 60 74c0 36 4 62 14 88H26c10-26 14-52 14-88Z" fill="${colour}"/>`,
  `<path fill-rule="evenodd" d="M44 98c0-46 22-72 56-72s56 26 56 72c0 38-20 66-56 66s-56-28-56-66Zm17 0c0 30 16 47 39 47s39-17 39-47c0-28-16-44-39-44S61 70 61 98Z" fill="${colour}"/>
  <path d="M50 128c12 26 36 38 62 34 20-3 34-14 40-32 4 34-14 56-50 56-30 0-52-20-52-58Z" fill="${fold}"/>`,
]

/**
 * Just below the ears, whose lower rims are at y = 108.
 */
const rings = (colour: string) =>
  [54, 146]
    .map((x) => `<circle cx="${x}" cy="117" r="7" fill="none" stroke="${colour}" stroke-width="3.400"/>`)
    .join('')

/**
 * One petal, turned about the middle in five steps of 72 degrees. The yellow centre comes last and
 * covers the point where the petals meet.
 */
const flower = (x: number, y: number) =>
  `${[0, 72, 144, 216, 288].map((turn) => `<ellipse cx="${x}" cy="${y - 9}" rx="6.500" ry="9" fill="#fff" transform="rotate(${turn} ${x} ${y})"/>`).join('')}<circle cx="${x}" cy="${y}" r="5.500" fill="#ffc233"/>`

type Face = {
  sky: [from: string, to: string]
  skin: keyof typeof skins
  /**
   * A style from `hairs`, a scarf, or a pair written by hand, as for a cap or for a beard with a
   * beanie.
   */
  hair: [behind: string, before: string]
  brows: string
  clothes: string
  /**
   * Without it the collar takes the colour of the clothes and can't be told from them.
   */
  collar?: string
  /**
   * Painted after the front hair. Where there are several, the later one lies on top: glasses go
   * after a beard.
   */
  extra?: string
}

/**
 * The keys become file names in the same folder as the portraits of faces.ts, so a key used there
 * must not be used again here.
 */
const faces: Record<string, Face> = {
  'male-3': {
    sky: ['#ffd27a', '#c2560e'],
    skin: 'light',
    hair: hairs.quiff('#c9803a', '#eeb06a'),
    brows: '#8a5220',
    clothes: '#1f6f5c',
    collar: '#e9fff6',
    extra: glasses('#2b1c2c'),
  },
  'male-4': {
    sky: ['#8df0ff', '#1f4fb0'],
    skin: 'olive',
    hair: ['', beard('#2a1a14') + beanie('#ff5a6e', '#ffd9de')],
    brows: '#2a1a14',
    clothes: '#22314f',
  },
  'male-5': {
    sky: ['#b8f5a8', '#1c7a55'],
    skin: 'dark',
    hair: hairs.none(),
    brows: '#1a100c',
    clothes: '#ffc233',
    collar: '#fff6dc',
    extra: beard('#1a100c') + glasses('#f4f8ff'),
  },
  'male-6': {
    sky: ['#ffb0a0', '#b0264e'],
    skin: 'tan',
    hair: ['', cap('#2f6bff', '#173a9e')],
    brows: '#4a2c1a',
    clothes: '#f4f8ff',
    collar: '#d8e4f5',
  },
  'male-7': {
    sky: ['#d9c2ff', '#5b2bb8'],
    skin: 'olive',
    hair: hairs.waves('#2b1a16', '#5a3a30'),
    brows: '#2b1a16',
    clothes: '#ff7a59',
    collar: '#ffe0d6',
    extra: beard('#2b1a16'),
  },
  'male-8': {
    sky: ['#a8d4ff', '#2c4a7c'],
    skin: 'light',
    hair: hairs.grey('#c9d2de', '#f4f8ff'),
    brows: '#8e99a8',
    clothes: '#7a2f4c',
    collar: '#f4f8ff',
  },
  'female-3': {
    sky: ['#ffe0b0', '#c9702a'],
    skin: 'tan',
    hair: scarf('#2a9d9a', '#1f8280'),
    brows: '#3a2418',
    clothes: '#1c6b6a',
    collar: '#1f8280',
  },
  'female-4': {
    sky: ['#9fd8ff', '#4b3fc4'],
    skin: 'light',
    hair: hairs.bob('#1d1822', '#4b4058'),
    brows: '#1d1822',
    clothes: '#ff4f7b',
    collar: '#ffd6e0',
  },
  'female-5': {
    sky: ['#ffc0e2', '#8a2be0'],
    skin: 'dark',
    hair: hairs.cloud('#22130f', '#4d3026'),
    brows: '#1a100c',
    clothes: '#ffb224',
    collar: '#8f5a3c',
    extra: rings('#ffd76a'),
  },
  'female-6': {
    sky: ['#c8f7ff', '#0f8fa8'],
    skin: 'light',
    hair: hairs.tail('#e8b95a', '#ffe3a0'),
    brows: '#a8782e',
    clothes: '#3a4fd0',
    collar: '#e6ebff',
    extra: glasses('#c0307f'),
  },
  'female-7': {
    sky: ['#c9ffb8', '#2c8f6a'],
    skin: 'brown',
    hair: hairs.braids('#2c1712', '#ff6fa5'),
    brows: '#2c1712',
    clothes: '#fff1f6',
    collar: '#ff9cc0',
    extra: headphones('#f4f8ff', '#ff6fa5', 30),
  },
  'female-8': {
    sky: ['#ffb59c', '#a32a5c'],
    skin: 'light',
    hair: hairs.long('#b8401f', '#ea7a48'),
    brows: '#8a2f16',
    clothes: '#0f6f66',
    collar: '#fbd5ba',
    extra: flower(136, 50),
  },
}

/**
 * `extra` follows `before`, so glasses, rings or a flower end up above the hair.
 */
function draw({ sky: [from, to], skin, hair: [behind, before], brows, clothes, extra = '', collar }: Face): string {
  const look: Look = { ...skins[skin], clothes, collar: collar ?? clothes, brows }
  return scene(from, to, person(look, behind, before + extra))
}

/** The others to choose from, beside the first two of each. */
export const drawings: Drawing[] = Object.entries(faces).map(([name, face]) => ({
  path: `server/art/profiles/${name}.webp`,
  width: 400,
  photo: true,
  svg: draw(face),
}))
