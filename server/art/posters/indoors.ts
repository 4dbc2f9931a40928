/*
 * Holds the recipes of posters set in rooms and halls, keyed by name. Each has four colours, a
 * list of emoji from back to front, and functions that return SVG text when the poster is drawn.
 * Within a `back` the later parts cover the earlier ones, which is why the floor mostly comes last
 * and hides the lower ends of walls, folds and beams. Scattered lamps and confetti use up the
 * `random` they are given, so adding or removing a piece also moves those drawn after it.
 */
import { light } from '../covers/scene'
import { beam, blurs, confetti, curtain, fill, floor, garland, many, neon, type Poster, sky } from './ingredients'

/**
 * These lists are gone through in turn by `blurs` and `confetti`: with three colours, pieces 0, 3
 * and 6 look alike.
 */
const gold = ['#ffe9a8', '#ffc233', '#fff7dc']
const silver = ['#ffffff', '#cfd8e6', '#9fb0c8']
const bright = ['#50e0ff', '#ffc233', '#ff5aa8', '#ffffff', '#9dff8a']

const bricks = (colour: string) =>
  many(17, (row) =>
    many(16, (i) => {
      // Odd rows start half a brick to the left. That is why there are 16 bricks: the last of an
      // odd row starts at 1189, and with 15 the row would end at 1185, short of the right edge.
      const x = i * 82 - (row % 2 ? 41 : 0)
      // Four strengths from 0.55 to 0.91, worked out from the place and not from `random`: row 1,
      // brick 2 gives 17 % 4 = 1, so 0.67.
      return `<rect x="${x}" y="${row * 30}" width="78" height="26" rx="3" fill="${colour}" opacity="${0.55 + 0.12 * ((row * 7 + i * 5) % 4)}"/>`
    }),
  )

/** A ring of an ornament. */
const petals = (x: number, y: number, radius: number, count: number, colour: string) =>
  many(count, (i) => {
    // Half of a petal's share of the ring. The curves reach half as far as their control points,
    // so at radius 70 with 12 petals each is about 18 wide in a share of 37, and gaps remain.
    const width = (Math.PI * radius) / count
    // Every petal is drawn at the top, from 22 inside the radius to 24 outside it, and then turned
    // about the middle of the ring.
    return `<path d="M${x} ${y - radius + 22} Q${x - width} ${y - radius} ${x} ${y - radius - 24} Q${x + width} ${y - radius} ${x} ${y - radius + 22}Z" fill="${colour}" fill-opacity="0.16" stroke="${colour}" stroke-width="2.5" transform="rotate(${(i / count) * 360} ${x} ${y})"/>`
  })

/** Within four walls. */
export const indoors: Record<string, Poster> = {
  masks: {
    colours: ['#2a0412', '#7a0f2e', '#c2263f', '#ffd98a'],
    back: (random) =>
      `${fill('#2a0412')}${curtain(0, 1200, '#5c0a22', '#b31d3c')}${light(840, 230, 420, 0.75)}${blurs(random, gold, 16)}${floor(500, '#1c040d', '#ffc233')}`,
    things: [
      { emoji: '🎭', size: 390, x: 840, y: 250, turn: -5 },
      { emoji: '🎩', size: 170, x: 1085, y: 520, stands: true, turn: 8 },
      { emoji: '🥂', size: 170, x: 590, y: 520, stands: true },
    ],
    // Five random values go into each piece and `drawPoster` calls `front` first, so another count
    // here also moves the lamps in `back`.
    front: (random) => confetti(random, gold, 70),
  },
  tapes: {
    colours: ['#0b3a53', '#0f8a8a', '#35d0ba', '#fff2c4'],
    // Takes nothing from `random`. The dots fill rows of five: number 7 lies in column 2 of row 1,
    // at 138, 104.
    back: () => `${fill('#10b3a5')}<path d="M0 0 H640 L420 600 H0Z" fill="#ffb52e"/><path d="M640 0 H1200 V260 L520 340Z" fill="#ff5f8f"/>
      ${many(15, (i) => `<circle cx="${50 + (i % 5) * 44}" cy="${60 + Math.floor(i / 5) * 44}" r="8" fill="#0b3a53"/>`)}
      <path d="M70 420 l40 -36 40 36 40 -36 40 36 40 -36" fill="none" stroke="#fff" stroke-width="12" stroke-linejoin="round"/>
      <circle cx="1110" cy="130" r="64" fill="none" stroke="#fff2c4" stroke-width="18"/><path d="M930 560 L1010 430 L1090 560Z" fill="#5b3ce0"/>`,
    things: [
      { emoji: '📻', size: 330, x: 800, y: 290, turn: -6 },
      { emoji: '📼', size: 230, x: 1040, y: 400, turn: 14 },
      { emoji: '🕹️', size: 180, x: 520, y: 210, turn: -12 },
      { emoji: '🎧', size: 180, x: 1010, y: 140, turn: 12 },
    ],
  },
  silver: {
    colours: ['#1a2336', '#4c5f82', '#a9bad2', '#f6faff'],
    // The arch is a half circle: its legs stand 540 apart, twice the radius of 270, so the two
    // must change together. The legs run on to 600, but the floor covers them from 500.
    back: (random) => `${sky}${light(830, 210, 420, 0.8)}${blurs(random, silver, 30)}
      <path d="M560 600 V300 A270 270 0 0 1 1100 300 V600" fill="none" stroke="#eef4ff" stroke-width="10" opacity="0.75"/>
      ${floor(500, '#161e30', '#e8f0ff')}`,
    things: [
      { emoji: '💐', size: 170, x: 575, y: 300, turn: -16 },
      { emoji: '💐', size: 170, x: 1085, y: 300, turn: 16 },
      { emoji: '🥂', size: 290, x: 830, y: 270 },
      { emoji: '💍', size: 130, x: 1010, y: 524, stands: true, turn: 10 },
      { emoji: '🕊️', size: 150, x: 700, y: 110, turn: -8 },
    ],
    front: (random) => confetti(random, silver, 110),
  },
  henna: {
    colours: ['#2b0508', '#8a1420', '#d9482b', '#ffce7a'],
    // Four rings with radii 70, 120, 170 and 220 and 12, 18, 24 and 30 petals. A step of 50 leaves
    // 4 between rings, as a petal is 46 long.
    back: (random) => `${fill('#7a1020')}${light(830, 260, 470, 0.7)}
      ${many(4, (i) => petals(830, 230, 70 + i * 50, 12 + i * 6, '#ffc76a'))}
      ${blurs(random, gold, 14)}${floor(490, '#2b0508', '#ffb347')}`,
    things: [
      { emoji: '🪘', size: 230, x: 830, y: 500, stands: true },
      { emoji: '🕯️', size: 200, x: 1020, y: 520, stands: true },
      { emoji: '🕯️', size: 160, x: 650, y: 520, stands: true },
      { emoji: '🌹', size: 170, x: 1120, y: 520, stands: true, turn: 16 },
    ],
    front: (random) => confetti(random, ['#ff6b5a', '#d91e3a', '#ffce7a'], 50),
  },
  stage: {
    colours: ['#160a33', '#4a1c8a', '#c2378f', '#ffd0f2'],
    // The beams reach down to 560, so the floor has to come after them to cut them off at 470.
    back: (
      random,
    ) => `${fill('#160a33')}${light(800, 150, 480, 0.5)}${beam(340, 620, '#50e0ff')}${beam(600, 860, '#ff5aa8')}${beam(900, 700, '#8664f7')}${beam(1130, 940, '#50e0ff')}
      ${many(12, (i) => light(50 + i * 100, 14, 46, 1))}${blurs(random, bright, 16)}${floor(470, '#250d4f', '#ff9fd8')}`,
    things: [
      { emoji: '💃🏻', size: 390, x: 730, y: 520, stands: true },
      { emoji: '🕺🏽', size: 380, x: 980, y: 520, stands: true },
      { emoji: '🥁', size: 150, x: 520, y: 500, stands: true },
    ],
  },
  neon: {
    colours: ['#0d0620', '#2a1150', '#6b2aa8', '#ff9df0'],
    // The bricks end at 506, which the floor covers from 490.
    back: () => `${fill('#0d0620')}${bricks('#2b1548')}${light(800, 210, 460, 0.45)}
      ${neon('M800 336 C640 236 640 110 730 110 C776 110 800 150 800 172 C800 150 824 110 870 110 C960 110 960 236 800 336Z', '#ff3fa4')}
      ${neon('M1040 120 L1010 210 H1070 L1030 320', '#ffe14d')}${neon('M520 120 V300 M520 120 L590 104 V270', '#3fe0ff')}${neon('M500 300 a22 16 0 1 0 20 0 M570 272 a22 16 0 1 0 20 0', '#3fe0ff')}
      ${floor(490, '#0a0418', '#ff5ad0')}`,
    things: [
      { emoji: '🎤', size: 230, x: 1010, y: 420, turn: -18 },
      { emoji: '🍸', size: 180, x: 690, y: 530, stands: true },
    ],
  },
  birthday: {
    colours: ['#3a0a45', '#a0227d', '#ff8a9e', '#ffe6a8'],
    // Both garlands end at 600, 40 and so look like one line tied up in the middle; their outer
    // ends lie outside the picture. The edge of the cloth is 20 scallops of 60, exactly the width
    // of 1200, each hanging 22 deep.
    back: (random) => `${sky}${light(820, 250, 430, 0.85)}${blurs(random, ['#fff', '#ffd27a'], 18)}
      ${garland([-20, 30], [600, 40], 44, 7)}${garland([600, 40], [1220, 30], 44, 7)}
      <path d="M0 470 H1200 V600 H0Z" fill="#fff4ec"/><path d="M0 470 ${many(20, () => 'q30 44 60 0 ')} V460 H0Z" fill="#ff7fa6"/>`,
    things: [
      { emoji: '🎈', size: 220, x: 560, y: 200, turn: -10 },
      { emoji: '🎈', size: 200, x: 1090, y: 190, turn: 12, hue: 190 },
      { emoji: '🎂', size: 340, x: 820, y: 510, stands: true },
      { emoji: '🎁', size: 180, x: 1050, y: 530, stands: true },
      { emoji: '🧁', size: 130, x: 610, y: 530, stands: true },
    ],
    front: (random) => confetti(random, bright, 70),
  },
  karaoke: {
    colours: ['#04213a', '#0b5c9e', '#18c6e8', '#c9fbff'],
    // Bars stand on the floor line at 470 and are between 40 and 290 high. The sines give the row
    // its swell, `random` adds up to 30: bar 0 has a sine of 0 and so stays between 40 and 70.
    // Every third bar is pink.
    back: (random) => `${fill('#073357')}${light(820, 240, 460, 0.6)}
      ${many(46, (i) => {
        const height = 40 + 220 * Math.abs(Math.sin(i * 0.47) * Math.cos(i * 0.19)) + 30 * random()
        return `<rect x="${i * 26.4}" y="${470 - height}" width="17" height="${height}" rx="8" fill="${i % 3 ? '#18c6e8' : '#ff5aa8'}" opacity="0.5"/>`
      })}${floor(470, '#041a2e', '#50e0ff')}`,
    things: [
      { emoji: '🎤', size: 400, x: 820, y: 270, turn: 8 },
      { emoji: '🎶', size: 170, x: 1070, y: 170, turn: 8 },
      { emoji: '🎵', size: 110, x: 590, y: 150, turn: -12 },
      { emoji: '🪩', size: 170, x: 1080, y: 420 },
    ],
  },
  balloons: {
    colours: ['#33407a', '#7f8fe0', '#f7b5d8', '#fff6e6'],
    back: (random) =>
      `${sky}${light(850, 230, 460, 0.9)}${blurs(random, ['#fff', '#ffd1e8', '#c4d8ff'], 30)}${floor(510, '#3a3a78', '#ffe1f2')}`,
    things: [
      { emoji: '🎈', size: 300, x: 700, y: 240, turn: -12, hue: 240 },
      { emoji: '🎈', size: 340, x: 1000, y: 210, turn: 9, hue: 320 },
      { emoji: '🧸', size: 250, x: 850, y: 530, stands: true },
      { emoji: '🍭', size: 170, x: 1090, y: 530, stands: true, turn: 12 },
      { emoji: '🎀', size: 110, x: 610, y: 500 },
    ],
    front: (random) => confetti(random, ['#fff', '#ffd1e8', '#ffe9a8'], 60),
  },
}
