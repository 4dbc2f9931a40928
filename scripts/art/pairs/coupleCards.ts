/*
 * Draws the backgrounds for a card of a relation, for an upgrade page and for two wide banners.
 * The markup is put together once as constants, the card and the velvet are rendered from it
 * directly, and the banners go through `collage`, which lays hearts, glows and stars over their
 * ground. Ids such as `fading`, `soft` and `down` recur in several constants, which works as long
 * as these end up in separate SVGs. `card` and `cardSize` are also used by the guide, so a change
 * to them shows there too.
 */
import { collage, type Thing } from '../collage'
import { heart } from '../gems'
import { glow, star } from '../glow'
import { lamp } from '../plaque'
import { around, type Drawing, type Picture, polygon, sparkle, svg } from '../style'
import { drawHeart } from './hearts'

/** Behind what couples read: rich and dark, with light at the edges and a quiet middle. */

const slot = (name: string) => `server/art/pairs/${name}.webp`

/** A heart's bare outline. */
const outline = (x: number, y: number, size: number, turn: number, rest: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})" ${rest}>${heart.shape}</g>`

/**
 * In drawing units, not pixels: the finished card is 312 × 420, 1.5 times as much, and both sizes
 * need the same proportions. `frame` takes its shrink off every side and off the corner radius of
 * 24, so 2.5 gives a line around 203 × 275 with a radius of 21.5.
 */
export const cardSize = { width: 208, height: 280 }

/** `shrink` moves it inwards from the card's edge. */
const frame = (shrink: number, rest: string) =>
  `<rect x="${shrink}" y="${shrink}" width="${cardSize.width - 2 * shrink}" height="${cardSize.height - 2 * shrink}" rx="${24 - shrink}" fill="none" ${rest}/>`

/** One of somebody's relations. */
export const card = `
  <defs>
    <linearGradient id="ground" x1="0.2" y1="0" x2="0.8" y2="1"><stop offset="0" stop-color="#8f1560"/><stop offset="0.42" stop-color="#4a0d4f"/><stop offset="1" stop-color="#1d0a3e"/></linearGradient>
    <linearGradient id="neon" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ff7abf"/><stop offset="0.5" stop-color="#b04dff"/><stop offset="1" stop-color="#38c8ff"/></linearGradient>
    <linearGradient id="fine" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff3c8"/><stop offset="0.35" stop-color="#ffb84d"/><stop offset="0.6" stop-color="#ff9fd0"/><stop offset="1" stop-color="#ffe9b0"/></linearGradient>
    <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="9"/></filter>
  </defs>
  <rect width="${cardSize.width}" height="${cardSize.height}" fill="url(#ground)"/>
  ${lamp('above', 104, 84, 110, '#ff5fb0', 0.42)}${lamp('below', 190, 290, 120, '#5a5cff', 0.5)}
  ${outline(28, 236, 62, -18, 'fill="#ff8fcb" opacity="0.13"')}${outline(186, 34, 54, 16, 'fill="#ffd0ea" opacity="0.12"')}${outline(180, 252, 40, 14, 'fill="#9fc8ff" opacity="0.14"')}
  ${frame(2, 'stroke="url(#neon)" stroke-width="14" opacity="0.75" filter="url(#soft)"')}
  ${frame(2.5, 'stroke="url(#fine)" stroke-width="3"')}
  ${sparkle(30, 92, 19)}${sparkle(180, 132, 15)}${sparkle(170, 78, 8)}`

/**
 * Side of the square tile that the velvet pattern repeats. A tile shows nothing beyond its own
 * edges, so whatever crosses an edge has to be drawn again at the opposite one. That is why the
 * button at (38, 0) comes back at (38, 76), and the one at (0, 38) at (76, 38): each tile shows
 * one half, and its neighbour the other.
 */
const cell = 76
/**
 * Half a tile, and also the distance from a cushion's centre to its tips. The central diamond
 * touches the middle of all four sides and covers half of the tile; the four around the corners
 * each add a quarter of a diamond and fill the rest. Without those the corners would stay empty.
 * Buttons sit where the tips meet, so both lists have to keep to these points if the tile changes.
 */
const middle = cell / 2

/** Buttoned velvet, as in the lid of a jewel box. */
const velvet = `
  <defs>
    <radialGradient id="puff" cx="0.42" cy="0.36" r="0.62"><stop offset="0" stop-color="#c22580"/><stop offset="0.5" stop-color="#840f5c"/><stop offset="1" stop-color="#3a0630"/></radialGradient>
    <pattern id="velvet" width="${cell}" height="${cell}" patternUnits="userSpaceOnUse">
      ${[
        [middle, middle],
        [0, 0],
        [cell, 0],
        [0, cell],
        [cell, cell],
      ]
        .map(([x = 0, y = 0]) =>
          polygon(
            [
              [x, y - middle],
              [x + middle, y],
              [x, y + middle],
              [x - middle, y],
            ],
            'fill="url(#puff)"',
          ),
        )
        .join('')}
      ${[
        [middle, 0],
        [middle, cell],
        [0, middle],
        [cell, middle],
      ]
        .map(
          ([x = 0, y = 0]) =>
            `<circle cx="${x}" cy="${y + 1.5}" r="6" fill="#1d0218" opacity="0.7"/><circle cx="${x}" cy="${y}" r="4" fill="url(#gold)"/><circle cx="${x - 1.2}" cy="${y - 1.3}" r="1.300" fill="#fff"/>`,
        )
        .join('')}
    </pattern>
    <linearGradient id="fading" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="0.3" stop-color="#fff" stop-opacity="0.85"/><stop offset="0.85" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <linearGradient id="shade" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#14020f" stop-opacity="0.5"/><stop offset="0.3" stop-color="#14020f" stop-opacity="0.36"/><stop offset="1" stop-color="#14020f" stop-opacity="0.5"/></linearGradient>
    <mask id="lid"><rect width="750" height="560" fill="url(#fading)"/></mask>
  </defs>
  <g mask="url(#lid)">
    <rect width="750" height="560" fill="url(#velvet)"/><rect width="750" height="560" fill="url(#shade)"/>
    ${lamp('jewels', 375, 330, 420, '#ffb067', 0.42)}${lamp('left', 20, 60, 230, '#ff6ac0', 0.3)}${lamp('right', 730, 60, 230, '#8f7bff', 0.3)}
  </g>
  <rect width="750" height="5" fill="url(#gold)"/>`

/**
 * Draws one triangle with its tip at (x, y), pointing up, and lets `around` repeat it about that
 * same point. `half` is half its width at the far end: 17 at a length of 190 makes a beam about 10
 * degrees wide. Both callers centre their gradient on the same tip and let it reach zero before
 * the beam ends, at 170 of 190 and at 160 of 210, so the straight outer edges never show. A longer
 * gradient needs longer beams.
 */
const beams = (x: number, y: number, count: number, length: number, half: number) =>
  around(
    count,
    x,
    y,
    polygon([
      [x, y],
      [x - half, y - length],
      [x + half, y - length],
    ]),
  )

/** Behind a card, so its middle is only light. */
const stageLight = `
  <defs>
    <linearGradient id="fading" x1="0" y1="0" x2="0" y2="1"><stop offset="0.4" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="171.500" cy="52" r="170"><stop offset="0.2" stop-color="#ffb0da" stop-opacity="0.4"/><stop offset="1" stop-color="#ff5aa8" stop-opacity="0"/></radialGradient>
    <filter id="soft"><feGaussianBlur stdDeviation="2.200"/></filter>
    <mask id="down"><rect width="343" height="116" fill="url(#fading)"/></mask>
  </defs>
  <g mask="url(#down)"><rect width="343" height="116" fill="#3a0b48"/>
    ${lamp('left', 40, 10, 150, '#ff3f9f', 0.55)}${lamp('right', 303, 10, 150, '#7a4dff', 0.6)}
    <g fill="url(#beam)" filter="url(#soft)">${beams(171.5, 52, 14, 190, 17)}</g></g>`

/** On a pink card, above its words. */
const morning = `
  <defs>
    <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="170" cy="0" r="200"><stop offset="0" stop-color="#fff" stop-opacity="0.7"/><stop offset="0.8" stop-color="#fff" stop-opacity="0"/></radialGradient>
    <linearGradient id="fading" x1="0" y1="0" x2="0" y2="1"><stop offset="0.3" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <filter id="soft"><feGaussianBlur stdDeviation="2.200"/></filter>
    <mask id="down"><rect width="340" height="116" fill="url(#fading)"/></mask>
  </defs>
  <g mask="url(#down)"><g fill="url(#beam)" filter="url(#soft)">${beams(170, 0, 18, 210, 15)}</g></g>`

/**
 * `ground` is SVG markup in units, `width` by 116, while `things` are laid over it in their order,
 * the last on top.
 */
type Banner = { name: string; width: number; ground: string; things: Thing[] }

/** Three times as many points as units. */
const banner = ({ name, width, ground, things }: Banner): Drawing =>
  collage({
    path: slot(name),
    width,
    height: 116,
    pixels: width * 3,
    things: [['ground', [width, 116], width / 2, 58], ...things],
    // The keys are the names used in `things`, so a name without an entry here has no picture;
    // `ground` is taken by the backdrop. Its size follows the three points per unit: 343 × 116
    // units become 1029 × 348. The largest heart is 50 units wide, which makes 150 points, the
    // number given to `drawHeart`. A larger heart in `things` calls for a larger number here.
    pictures: async (): Promise<Record<string, Picture>> => ({
      ground: { width: width * 3, height: 348, svg: svg(width, ground, 116) },
      rose: await drawHeart('rose', 150),
      ruby: await drawHeart('ruby', 150),
      shine: glow('#ff8fcb', 0.7, '#ff4f9f', 150),
      star: star('#ffffff', 80),
    }),
  })

/**
 * The two photos pass a height to `svg` because they aren't square; the velvet grows from 750 ×
 * 560 units to 900 × 672. In the banners the glows come first and the stars last, so light lies
 * behind the hearts and glints in front of them. Things stand in near mirror pairs, such as 54 and
 * 288 on a width of 343, which leaves the middle free.
 */
export const drawings: Drawing[] = [
  {
    path: slot('relation_card_bg'),
    width: 312,
    height: 420,
    photo: true,
    svg: svg(cardSize.width, card, cardSize.height),
  },
  { path: slot('relation_upgrade_top'), width: 900, height: 672, photo: true, svg: svg(750, velvet, 560) },
  banner({
    name: 'relation_upgrade_deco',
    width: 343,
    ground: stageLight,
    things: [
      ['shine', 110, 58, 54],
      ['shine', 110, 288, 52],
      ['ruby', 50, 60, 54, { turn: -14 }],
      ['rose', 44, 286, 50, { turn: 14 }],
      ['rose', 18, 98, 24, { turn: 12, alpha: 0.8 }],
      ['rose', 14, 22, 26, { turn: -20, alpha: 0.7 }],
      ['ruby', 18, 246, 22, { turn: -10, alpha: 0.85 }],
      ['ruby', 14, 322, 82, { turn: 16, alpha: 0.7 }],
      ['star', 26, 80, 34],
      ['star', 20, 306, 30],
      ['star', 14, 30, 84],
    ],
  }),
  banner({
    name: 'relation_confirm_deco',
    width: 340,
    ground: morning,
    things: [
      ['ruby', 42, 46, 36, { turn: -16 }],
      ['rose', 38, 294, 34, { turn: 16 }],
      ['rose', 15, 84, 18, { turn: 12 }],
      ['ruby', 14, 258, 17, { turn: -12 }],
      ['star', 22, 63, 22],
      ['star', 20, 277, 20],
    ],
  }),
]
