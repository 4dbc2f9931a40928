/*
 * Holds the recipes of posters set outdoors, in the same form as other posters: four colours,
 * emoji from back to front, and functions that write the SVG around them. A `back` is built from
 * far to near, starting with the sky, so that each nearer layer hides the feet and loose ends of
 * the one behind. Many shapes belong together through coordinates written out twice, such as a
 * moon and its glitter, and have to be moved together.
 */
import { light } from '../covers/scene'
import { blurs, firework, floor, garland, glitter, houses, lantern, many, type Poster, sky, stars } from './ingredients'

/** Under the open sky. */
export const outdoors: Record<string, Poster> = {
  roof: {
    colours: ['#140d38', '#4a2a83', '#f0786f', '#ffdca0'],
    // The far row of houses is taller and stands in a group at half opacity, which fades it as a
    // whole, so overlapping houses don't show through each other. The near row covers its lower
    // part, and the floor from 452 covers the feet of the near row.
    back: (random) => `${sky}${stars(random, 200)}${light(820, 400, 420, 0.7)}
      <g opacity="0.5">${houses(random, 440, '#5d2f7c', '#ffd9a0', 250)}</g>${houses(random, 470, '#1d1144', '#ffcf70', 170)}
      ${floor(452, '#140a2e', '#ff9f8a')}${garland([-20, 40], [640, 20], 62, 8)}${garland([640, 20], [1220, 60], 56, 7)}
      ${lantern(470, 170, 84, '#f25c54')}${lantern(690, 128, 66, '#ffb347')}${lantern(1010, 168, 92, '#ef476f')}`,
    things: [
      { emoji: '🪴', size: 170, x: 1100, y: 480, stands: true },
      { emoji: '🛋️', size: 280, x: 830, y: 500, stands: true },
      { emoji: '🎸', size: 190, x: 620, y: 490, stands: true, turn: 10 },
    ],
  },
  beach: {
    colours: ['#2b1657', '#c23b77', '#ff9a56', '#ffe6b0'],
    // The sun reaches from 208 to 392, and the sea, drawn later, covers it from 322, so it seems
    // to sink. The glitter has the sun's 760 as its middle and runs on to about 517, until the
    // sand covers it. The shore line repeats the upper curve of the sand without closing it, so
    // just that edge is stroked.
    back: (random) => `${sky}${light(760, 300, 420, 1)}<circle cx="760" cy="300" r="92" fill="#fff0c9"/>
      <rect y="322" width="1200" height="140" fill="#96407c"/>${glitter(random, 760, 326, '#ffe1a8')}
      <path d="M0 430 Q340 392 700 436 T1200 420 V600 H0Z" fill="#b5657a"/><path d="M0 430 Q340 392 700 436 T1200 420" fill="none" stroke="#ffe9dc" stroke-width="9" opacity="0.8"/>`,
    things: [
      { emoji: '🌴', size: 460, x: 1060, y: 520, stands: true, turn: 6 },
      { emoji: '🌴', size: 330, x: 150, y: 500, stands: true, turn: -9 },
      { emoji: '🔥', size: 130, x: 560, y: 500, stands: true },
      { emoji: '🍹', size: 170, x: 850, y: 530, stands: true, turn: -6 },
    ],
  },
  lanterns: {
    colours: ['#081238', '#1c3a7d', '#a8642f', '#ffd98a'],
    // Each piece of wall is one outline led around its opening, which leaves the sky visible
    // there. The pieces come every 260 and are 300 wide: the first opening ends at 160, just where
    // the second piece begins, so the overlap closes no opening. The moon hangs in the fourth,
    // from 720 to 940, with its tip at 830.
    back: (random) => `${sky}${stars(random, 330, '#ffeec4')}${light(830, 210, 260, 0.9)}
      <path d="M868 140 A78 78 0 1 0 868 276 A62 62 0 1 1 868 140Z" fill="#fff0c4"/>
      ${many(5, (i) => {
        const x = i * 260 - 60
        const arch = `V300 Q${x} 160 ${x + 110} 96 Q${x + 220} 160 ${x + 220} 300`
        return `<path d="M${x} 600 ${arch} V600 H${x + 260} V-10 H${x - 40} V600Z" fill="#101c4a"/><path d="M${x} 600 ${arch} V600" fill="none" stroke="#e8b25c" stroke-width="6" opacity="0.85"/>`
      })}
      ${floor(496, '#0c1438', '#e8b25c')}${lantern(310, 220, 88, '#f2a541')}${lantern(566, 300, 70, '#e4572e')}${lantern(760, 190, 96, '#2fb6a8')}${lantern(1080, 330, 74, '#f2a541')}`,
    things: [
      { emoji: '🫖', size: 190, x: 860, y: 524, stands: true },
      { emoji: '🪔', size: 130, x: 690, y: 524, stands: true },
      { emoji: '🌹', size: 170, x: 1040, y: 530, stands: true, turn: 14 },
    ],
  },
  jazz: {
    colours: ['#061733', '#0d4275', '#2f86a8', '#cfeaff'],
    // Moon and glitter share 420 as their middle. The houses on the far shore come after the water
    // and stand at 336, a little below its upper edge at 330, so no sky shows under them. The
    // floor cuts off the glitter at 470.
    back: (
      random,
    ) => `${sky}${stars(random, 260)}${light(420, 150, 330, 0.8)}<circle cx="420" cy="150" r="76" fill="#f6fbff"/>
      <rect y="330" width="1200" height="160" fill="#0a2c52"/>${glitter(random, 420, 334, '#dff2ff')}
      <g opacity="0.8">${houses(random, 336, '#0b2347', '#ffdf9a', 130)}</g>${floor(470, '#061226', '#7fc4e8')}`,
    things: [
      { emoji: '🎷', size: 380, x: 860, y: 520, stands: true, turn: 6 },
      { emoji: '🎺', size: 200, x: 1080, y: 210, turn: -24 },
      { emoji: '🍷', size: 150, x: 620, y: 520, stands: true },
    ],
  },
  fireworks: {
    colours: ['#0a0a2e', '#2b1a6b', '#8a3f9e', '#ffd7f2'],
    // The rockets burst behind the roofs, since the houses are drawn after them. A rocket takes
    // nothing from `random`: its 28 rays are long and short by turns, so moving one leaves stars
    // and windows as they are.
    back: (random) => `${sky}${stars(random, 300)}
      ${firework(330, 170, 140, '#ffc233')}${firework(640, 120, 104, '#50e0ff')}${firework(900, 190, 168, '#ff5aa8')}${firework(1120, 90, 92, '#9dff8a')}
      ${houses(random, 500, '#120a33', '#ffd27a', 170)}${floor(486, '#0b0622', '#c98aff')}`,
    things: [
      { emoji: '🏆', size: 230, x: 880, y: 530, stands: true },
      { emoji: '🍾', size: 200, x: 1060, y: 530, stands: true, turn: 14 },
      { emoji: '🎉', size: 170, x: 700, y: 530, stands: true, turn: -10 },
    ],
  },
  winter: {
    colours: ['#16306b', '#4f86c6', '#bfe0f7', '#ffffff'],
    // The snow caps start at the same peaks as the mountains, 190 140, 520 90 and 930 170, so a
    // peak has to be moved in both paths. Nothing here is random, just the snow in `front`.
    back: () => `${sky}${light(260, 120, 260, 0.9)}
      <path d="M-20 420 L190 140 L330 300 L520 90 L760 330 L930 170 L1220 430 V600 H-20Z" fill="#5a87bf"/>
      <path d="M190 140 L112 244 L164 226 L198 256 L236 220 L262 222Z M520 90 L414 208 L476 190 L518 228 L570 186 L618 188Z M930 170 L852 250 L908 236 L936 262 L978 232 L1012 236Z" fill="#fff"/>
      <path d="M0 430 Q330 372 700 430 T1200 410 V600 H0Z" fill="#e3f0fb"/>`,
    things: [
      { emoji: '🌲', size: 260, x: 1120, y: 480, stands: true },
      { emoji: '🌲', size: 190, x: 1000, y: 456, stands: true },
      { emoji: '⛄', size: 260, x: 830, y: 520, stands: true },
      { emoji: '☕', size: 140, x: 620, y: 530, stands: true },
    ],
    // The third power keeps most flakes small: a value of 0.5 gives a radius of 2.25, though up to
    // 7.5 is possible. They fall before the things, over the whole picture.
    front: (random) =>
      `<g fill="#fff">${many(140, () => `<circle cx="${1200 * random()}" cy="${600 * random()}" r="${1.5 + 6 * random() ** 3}" opacity="${0.45 + 0.5 * random()}"/>`)}</g>`,
  },
  cinema: {
    colours: ['#071a1f', '#12414a', '#2f7a74', '#eafff4'],
    // The beam of light runs from 330, 470 to the corners of the screen and must come before it,
    // so that the screen covers its far end. Circle, cross and wedge share the middle of the
    // screen, 870, 210, and the wedge's arc has the circle's radius of 110.
    back: (random) => `${sky}${stars(random, 200)}${blurs(random, ['#ffc233', '#ff8a3c'], 12)}
      <polygon points="330,470 620,70 1120,70 1120,350" fill="#eafff4" opacity="0.12"/>
      <rect x="612" y="62" width="516" height="296" rx="6" fill="#04090c"/><rect x="622" y="72" width="496" height="276" fill="#f3e9d2"/>
      <circle cx="870" cy="210" r="110" fill="none" stroke="#30302c" stroke-width="5"/><path d="M870 72 V348 M622 210 H1118" stroke="#30302c" stroke-width="3"/>
      <path d="M870 210 V100 A110 110 0 0 1 975 178Z" fill="#30302c" opacity="0.25"/>
      ${floor(430, '#05100f', '#4fb8a8')}${garland([-20, 30], [620, 56], 40, 7)}`,
    things: [
      { emoji: '📽️', size: 190, x: 310, y: 500, stands: true },
      { emoji: '🍿', size: 230, x: 830, y: 530, stands: true },
      { emoji: '🥤', size: 170, x: 1000, y: 530, stands: true },
    ],
  },
}
