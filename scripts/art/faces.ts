/*
 * Draws the first portraits, some animals and two other figures as SVG text, and lends its figure,
 * background and headphones to other portraits. Small helpers return eyes, cheeks and a smile
 * around the middle line x = 100. `person` stacks them with clothes, neck and head, between a
 * layer behind and a layer before. `scene` puts the result on its background. The texts are put
 * together while the module loads, and the list at the end only adds a path and a size.
 */
import { type Drawing, sparkle, svg } from './style'

/** On 200 × 200 units, mostly cut to a circle: only a calm background reaches the corners. */
export const scene = (from: string, to: string, content: string) =>
  svg(
    200,
    `<defs>
      <radialGradient id="sky" cx="0.35" cy="0.2" r="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></radialGradient>
      <radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.34"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
    </defs>
    <rect width="200" height="200" fill="url(#sky)"/><circle cx="100" cy="92" r="92" fill="url(#glow)"/>${content}`,
  )

/**
 * A pair of eyes, `apart` units to either side of the middle: 81 and 119 by default. The animals
 * have broader heads and ask for 25 or 26.
 */
const eyes = (y: number, apart = 19, color = '#2b1c2c') =>
  [-1, 1]
    .map((side) => {
      const x = 100 + side * apart
      // The white dot is shifted to the right in both eyes, not mirrored, so that the light seems
      // to come from one side.
      return `<ellipse cx="${x}" cy="${y}" rx="4.6" ry="5.8" fill="${color}"/><circle cx="${x + 1.6}" cy="${y - 2.2}" r="1.7" fill="#fff"/>`
    })
    .join('')

/**
 * The cheeks stay at x = 71 and 129 whatever the distance between the eyes. Only their height and
 * colour can be chosen.
 */
const blush = (y: number, color = '#ff5a7a') =>
  [71, 129].map((x) => `<ellipse cx="${x}" cy="${y}" rx="8" ry="5" fill="${color}" opacity="0.28"/>`).join('')

/**
 * The curve runs from 100 - `width` to 100 + `width` and sinks by half of `width`: with 9 it goes
 * from 91 to 109 and is 4.5 units deep. A wider smile is therefore a deeper one too.
 */
const smile = (y: number, width = 9) =>
  `<path d="M${100 - width} ${y}q${width} ${width} ${width * 2} 0" fill="none" stroke="#7a2a35" stroke-width="3.4" stroke-linecap="round"/>`

/** Over a head between x = 56 and 144. */
export const headphones = (band: string, cup: string, top = 36) => `
  <path d="M52 100V${top + 46}a48 46 0 0 1 96 0V100" fill="none" stroke="${band}" stroke-width="8" stroke-linecap="round"/>
  <rect x="41" y="82" width="18" height="36" rx="9" fill="${cup}"/><rect x="141" y="82" width="18" height="36" rx="9" fill="${cup}"/>
  <rect x="45" y="87" width="4" height="20" rx="2" fill="#fff" opacity="0.45"/>`

/**
 * What differs in colour from one person to the next; the shapes stay the same. `shade` is the
 * darker skin of the ears, neck and nose.
 */
export type Look = { skin: string; shade: string; clothes: string; collar: string; brows: string }

/**
 * The order is what makes the layers work. The head comes after the neck and ears and hides their
 * inner parts. `before` comes last, above the eyes and the smile, so a beard given there covers
 * the mouth and has to draw another. The face spans x = 57 to 143 and y = 42 to 146: hair or a hat
 * must reach over these edges, or skin shows around it. Both layers are put in as they are, so
 * they must be whole SVG elements or empty.
 */
export const person = ({ skin, shade, clothes, collar, brows }: Look, behind: string, before: string) => `
  ${behind}
  <path d="M20 214c2-38 30-54 80-54s78 16 80 54Z" fill="${clothes}"/>
  <path d="M72 163c6 15 50 15 56 0l-9-4H81Z" fill="${collar}"/>
  <path d="M84 130h32v28c-2 14-30 14-32 0Z" fill="${shade}"/>
  <circle cx="58" cy="99" r="9" fill="${shade}"/><circle cx="142" cy="99" r="9" fill="${shade}"/>
  <path d="M57 88c0-30 18-46 43-46s43 16 43 46c0 34-20 58-43 58S57 122 57 88Z" fill="${skin}"/>
  <path d="M73 85q8-6 16-2M111 83q8-4 16 2" fill="none" stroke="${brows}" stroke-width="3.6" stroke-linecap="round"/>
  <path d="M98 104q2 5 6 3" fill="none" stroke="${shade}" stroke-width="3.4" stroke-linecap="round"/>
  ${eyes(97)}${blush(112)}${smile(121)}${before}`

/**
 * Only the two skin colours. They are spread into a `Look`, and the portrait adds clothes, collar
 * and brows.
 */
const tan = { skin: '#f3c29c', shade: '#dd9f78' }
const brown = { skin: '#c98a5e', shade: '#a96d45' }
const light = { skin: '#fbd5ba', shade: '#ecb292' }

/**
 * The keys become file names. People go through `person`; the animals and the last two figures
 * draw their own bodies and call the helpers with heights and distances that suit them. Headphones
 * made for a human head are scaled for the speech bubble: 1.36 times as large and moved by -36,
 * the middle stays at 100 × 1.36 - 36 = 100, while the cups go from 50 and 150 to 32 and 168, the
 * sides of the bubble. The ring of the last figure is drawn in two halves, the upper before the
 * ball and the lower after it, so that it seems to pass around.
 */
const pictures: Record<string, string> = {
  'male-1': scene(
    '#5ce1ff',
    '#0b5f9e',
    person(
      { ...tan, clothes: '#173a63', collar: '#f4f8ff', brows: '#3b2418' },
      '',
      '<path d="M54 92C46 50 66 26 104 27c32 0 50 24 42 65-4-14-8-22-12-27-22 4-46 1-60-9-8 8-14 18-20 36Z" fill="#3b2418"/><path d="M72 42c12-10 34-12 50-4" fill="none" stroke="#6a4632" stroke-width="4" stroke-linecap="round"/>',
    ),
  ),
  'male-2': scene(
    '#c3a2ff',
    '#4a24ad',
    person(
      { ...brown, clothes: '#f5b23e', collar: '#fff3d6', brows: '#1d1210' },
      '',
      `<path d="M57 100c2 30 20 47 43 47s41-17 43-47c-5 10-11 13-19 12-8-3-16-4-24-4s-16 1-24 4c-8 1-14-2-19-12Z" fill="#1d1210"/><path d="M87 121q13 15 26 0Z" fill="#fff" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>
      <g fill="#1d1210"><circle cx="66" cy="62" r="14"/><circle cx="76" cy="40" r="17"/><circle cx="100" cy="30" r="19"/><circle cx="124" cy="40" r="17"/><circle cx="134" cy="62" r="14"/><path d="M60 66h80l-12-24H74Z"/></g>
      ${headphones('#f4f8ff', '#ff5aa8', 30)}`,
    ),
  ),
  'female-1': scene(
    '#ffb3d3',
    '#c0307f',
    person(
      { ...light, clothes: '#6a3bd6', collar: '#fbd5ba', brows: '#5b2a18' },
      '<path d="M46 88c0-40 22-64 54-64s54 24 54 64c0 36 8 60 14 126H32c6-66 14-90 14-126Z" fill="#7a3a20"/>',
      '<path d="M47 122c-8-60 14-96 53-96s61 36 53 96c-10-6-8-50-43-70-14 18-44 22-52 44-3 10-4 20-11 26Z" fill="#8c4526"/><path d="M78 40c14-8 32-6 44 4" fill="none" stroke="#c07a50" stroke-width="4" stroke-linecap="round"/>',
    ),
  ),
  'female-2': scene(
    '#8ff0cf',
    '#0c7a68',
    person(
      { ...tan, clothes: '#ff7a59', collar: '#ffe0d6', brows: '#20161c' },
      '<circle cx="100" cy="24" r="19" fill="#20161c"/>',
      `<path d="M55 92c-4-40 14-62 45-62s49 22 45 62c-6-16-20-30-45-32-25 2-39 16-45 32Z" fill="#20161c"/>
      ${headphones('#f4f8ff', '#8664f7', 30)}`,
    ),
  ),
  'avatars-1': scene(
    '#8ea2ff',
    '#3b2bb0',
    `<path d="M28 214c4-46 32-66 72-66s68 20 72 66Z" fill="#f0a24a"/><ellipse cx="100" cy="186" rx="32" ry="40" fill="#fff1de"/>
    <path d="M50 84 46 28q2-6 8-2l36 26ZM150 84l4-56q-2-6-8-2l-36 26Z" fill="#f0a24a"/><path d="M58 66 56 40l20 16ZM142 66l2-26-20 16Z" fill="#ff8fa3"/>
    <path d="M42 102c0-34 26-54 58-54s58 20 58 54c0 32-26 52-58 52s-58-20-58-52Z" fill="#f7b45f"/>
    <path d="M92 50h16l-3 22h-10ZM72 56l10-4 2 16ZM128 56l-10-4-2 16Z" fill="#d98430"/>
    <path d="M100 154c-26 0-36-12-36-24s14-18 36-18 36 6 36 18-10 24-36 24Z" fill="#fff1de"/>
    <path d="M93 114h14q2 0 0 3l-5 5q-2 2-4 0l-5-5q-2-3 0-3Z" fill="#ff6f86"/><path d="M88 126q6 7 12-2 6 9 12 2" fill="none" stroke="#7a4322" stroke-width="3.2" stroke-linecap="round"/>
    <path d="M60 122 34 118M60 130 36 134M140 122l26-4M140 130l24 4" stroke="#fff" stroke-width="2.6" stroke-linecap="round" opacity="0.85"/>
    ${eyes(96, 25)}`,
  ),
  'avatars-2': scene(
    '#7fe9ff',
    '#0c6f8f',
    `<path d="M30 214c2-48 32-66 70-66s68 18 70 66Z" fill="#dfe9f5"/><path d="M56 153c20 14 68 14 88 0l6 12c-24 17-76 17-100 0Z" fill="#ff5aa8"/><path d="M118 166l16-4 10 40-17 5Z" fill="#e0408c"/>
    <circle cx="56" cy="56" r="20" fill="#dfe9f5"/><circle cx="144" cy="56" r="20" fill="#dfe9f5"/><circle cx="57" cy="57" r="11" fill="#ffb6c9"/><circle cx="143" cy="57" r="11" fill="#ffb6c9"/>
    <path d="M42 100c0-34 26-54 58-54s58 20 58 54c0 34-26 54-58 54s-58-20-58-54Z" fill="#f4f8ff"/>
    <ellipse cx="100" cy="122" rx="27" ry="21" fill="#dfe9f5"/><ellipse cx="100" cy="113" rx="10" ry="7" fill="#2b1c2c"/><ellipse cx="97" cy="111" rx="3.500" ry="2" fill="#fff" opacity="0.7"/>
    <path d="M100 119v6M91 126q9 8 18 0" fill="none" stroke="#2b1c2c" stroke-width="3.2" stroke-linecap="round"/>
    ${eyes(93, 26)}${blush(112)}`,
  ),
  'general-1': scene(
    '#2a6f94',
    '#061c2a',
    `<path d="M100 34c-38 0-67 26-67 60 0 19 9 35 24 46 2 1 2 3 2 5l-5 20c-1 4 3 7 6 5l25-12c5 1 10 1 15 1 38 0 67-31 67-65s-29-60-67-60Z" fill="url(#brand)"/>
    <ellipse cx="76" cy="56" rx="24" ry="9" fill="#fff" opacity="0.3" transform="rotate(-24 76 56)"/>
    ${eyes(88, 22, '#04101a')}${blush(104, '#ff2f7a')}<path d="M85 106q15 20 30 0Z" fill="#04101a" stroke="#04101a" stroke-width="4" stroke-linejoin="round"/>
    <g transform="translate(-36 -34) scale(1.36)">${headphones('#f4f8ff', '#f5b23e')}</g>`,
  ),
  'general-2': scene(
    '#6a3bd6',
    '#170a44',
    `${sparkle(46, 46, 22)}${sparkle(160, 140, 16)}${sparkle(138, 28, 12)}${sparkle(62, 164, 12)}
    <path d="M12 98A88 24 0 0 1 188 98" transform="rotate(-22 100 98)" fill="none" stroke="#b04c8a" stroke-width="9"/>
    <circle cx="100" cy="98" r="56" fill="url(#gold)"/><circle cx="72" cy="66" r="8" fill="#c26a00" opacity="0.25"/><circle cx="132" cy="74" r="6" fill="#c26a00" opacity="0.25"/><circle cx="122" cy="138" r="9" fill="#c26a00" opacity="0.25"/>
    <path d="M12 98A88 24 0 0 0 188 98" transform="rotate(-22 100 98)" fill="none" stroke="#ff9ccb" stroke-width="9"/>
    ${eyes(80, 19)}${blush(93)}${smile(93)}`,
  ),
}

/**
 * Here `svg` is the finished text of one picture and hides the imported function of that name. A
 * width of 400 is twice the 200 units the scenes are drawn in.
 */
export const drawings: Drawing[] = Object.entries(pictures).map(([name, svg]) => ({
  path: `server/art/profiles/${name}.webp`,
  width: 400,
  photo: true,
  svg,
}))
