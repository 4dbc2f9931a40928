/*
 * Makes a short film with sound: a cat dances in a club, lifts its sunglasses for a while and puts
 * them back. Everything that moves is an actor whose pose is worked out from the time alone, so
 * any moment can be drawn without those before it. Most movements come from one cosine, swing,
 * which is tied to the beat. The parts of the cat ask at for their place on the swaying body, and
 * peek tells arms, faces and glasses when to change together. Sound uses the same beat, and
 * postFilm receives actors, pictures and song.
 */
import { emoji, glow, paper, star } from './glow'
import { type Actor, between, chance, glide, span, spray, twinkles } from './motion'
import { postFilm, SECONDS } from './postFilm'
import { bell, chord, mix, thud } from './sound'
import { type Picture, svg } from './style'

/** A cat with sunglasses has the dance floor to itself. */
const SIDE = 480
/**
 * Stage units and the units of full pictures are the same, so numbers can be compared between
 * them.
 */
const MIDDLE = SIDE / 2
const FLOOR = 424
/**
 * In seconds. A plain swing takes 1 second: it is 1 at the start, 0 at 0.25 and -1 at 0.5. The
 * slowest one here takes eight beats, so the film ends as it begins only if SECONDS is a multiple
 * of 4.
 */
const BEAT = 0.5

const whole = (content: string): Picture => ({ width: SIDE, svg: svg(SIDE, content) })

/** Up and down once in two beats. It begins at its height: the first picture shows the cat in full swing. */
const swing = (time: number, beats = 2) => Math.cos((2 * Math.PI * time) / (BEAT * beats))

/**
 * Seeds for place, size and opacity lie 40 apart, more than the 26 lights, so no seed is used
 * twice.
 */
const club = whole(`
  <defs><radialGradient id="wall" cx="0.5" cy="0.42" r="0.75"><stop offset="0" stop-color="#8b2fd6"/><stop offset="0.45" stop-color="#451690"/><stop offset="1" stop-color="#12063a"/></radialGradient>
  <linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2a0f66"/><stop offset="1" stop-color="#0e0430"/></linearGradient></defs>
  <rect width="480" height="480" fill="url(#wall)"/>
  ${Array.from({ length: 26 }, (_, i) => `<circle cx="${between(0, 480, i)}" cy="${between(20, 300, i + 40)}" r="${between(3, 15, i + 80)}" fill="${['#ff5aa8', '#50e0ff', '#ffd25e'][i % 3]}" opacity="${between(0.08, 0.28, i + 120)}"/>`).join('')}
  <rect y="346" width="480" height="134" fill="url(#ground)"/>`)

/** Every second field of a floor that runs into the distance. */
const tiles = (colours: string[], odd: number): Picture => {
  // Edges of the rows from the horizon to the front. The gaps grow from 18 to 56, and the last
  // edge lies just below the picture, so no strip stays bare.
  const rows = [346, 364, 390, 426, 482]
  // Column 4 begins in the middle. A field is 34 wide at the horizon and about 118 at the front,
  // which makes the lines run apart.
  const x = (column: number, y: number) => MIDDLE + (column - 4) * (34 + (y - 346) * 0.62)
  // Without the first edge, each remaining one is the bottom of a row, and the same index in rows
  // gives its top.
  const fields = rows.slice(1).flatMap((bottom, row) =>
    Array.from({ length: 8 }, (_, column) => {
      const top = rows[row] ?? 0
      // Calls with 0 and 1 give the two halves of the chessboard, which can then light up
      // separately.
      if ((row + column) % 2 !== odd) return ''
      const points = [x(column, top), top, x(column + 1, top), top, x(column + 1, bottom), bottom, x(column, bottom)]
      // With three colours the row drops out, since row * 3 is a multiple of 3. The colour then
      // depends on the column alone.
      const fill = colours[(column + row * 3) % colours.length]
      return `<polygon points="${[...points, bottom].join(' ')}" fill="${fill}" stroke="#12063a" stroke-width="3"/>`
    }),
  )
  return whole(fields.join(''))
}

const fur = `<linearGradient id="fur" x1="0.2" y1="0" x2="0.7" y2="1"><stop offset="0" stop-color="#ffc83f"/><stop offset="0.55" stop-color="#ffae35"/><stop offset="1" stop-color="#ff8a5c"/></linearGradient>
  <radialGradient id="belly" cx="0.5" cy="0.4" r="0.6"><stop offset="0" stop-color="#fff3d6"/><stop offset="1" stop-color="#ffd79a"/></radialGradient>`
/**
 * Each part is an SVG of its own, so each has to bring the gradients along.
 */
const part = (width: number, content: string): Picture => ({ width, svg: svg(200, `<defs>${fur}</defs>${content}`) })

const body = part(
  300,
  `<path d="M100 16C146 16 166 70 166 118C166 164 138 188 100 188C62 188 34 164 34 118C34 70 54 16 100 16Z" fill="url(#fur)"/>
  <path d="M100 66C126 66 138 96 138 126C138 158 122 176 100 176C78 176 62 158 62 126C62 96 74 66 100 66Z" fill="url(#belly)"/>
  <path d="M48 70C60 40 78 22 100 20" fill="none" stroke="#fff" stroke-opacity="0.45" stroke-width="8" stroke-linecap="round"/>`,
)
/** Limbs hang from the middle of their picture, which is where they turn. */
const arm = part(
  220,
  `<path d="M100 92V168" stroke="url(#fur)" stroke-width="42" stroke-linecap="round"/><rect x="79" y="88" width="42" height="84" rx="21" fill="url(#fur)"/>
  <ellipse cx="100" cy="176" rx="25" ry="22" fill="#fff1d2"/><path d="M92 186v8M108 186v8" stroke="#e39a58" stroke-width="4" stroke-linecap="round"/>`,
)
const leg = part(
  220,
  `<rect x="74" y="84" width="52" height="96" rx="26" fill="url(#fur)"/><ellipse cx="100" cy="182" rx="37" ry="18" fill="#fff1d2"/>
  <path d="M90 184v10M110 184v10" stroke="#e39a58" stroke-width="4" stroke-linecap="round"/>`,
)
/**
 * The root of the tail is at (100, 100), the middle of its picture, so it turns there.
 */
const tail = part(
  320,
  `<path d="M100 100C150 108 178 84 168 48C162 26 142 22 134 34" fill="none" stroke="#ffb23a" stroke-width="19" stroke-linecap="round"/>
  <path d="M168 50C162 26 142 22 134 34" fill="none" stroke="#fff1d2" stroke-width="19" stroke-linecap="round"/>`,
)

const speaker = part(
  200,
  `<rect x="34" y="4" width="132" height="192" rx="14" fill="#1b0d44" stroke="#7d5cff" stroke-width="5"/><circle cx="100" cy="52" r="26" fill="#0a0420" stroke="#50e0ff" stroke-width="5"/><circle cx="100" cy="134" r="48" fill="#0a0420" stroke="#ff5aa8" stroke-width="6"/>`,
)
const cone = part(
  120,
  '<circle cx="100" cy="100" r="92" fill="#3b2384"/><circle cx="100" cy="100" r="60" fill="#1c0c4c"/><circle cx="100" cy="100" r="30" fill="#ff8ac4"/>',
)

/**
 * The tip lies in the middle of the picture, so a turn swings the beam around its lamp. The light
 * has faded to nothing at the far end.
 */
const beam = (colour: string): Picture => ({
  width: 400,
  svg: svg(
    200,
    `<defs><radialGradient id="b" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"><stop offset="0" stop-color="#fff" stop-opacity="0.7"/><stop offset="0.3" stop-color="${colour}" stop-opacity="0.4"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient></defs><path d="M98 100h4l20 100H78Z" fill="url(#b)"/>`,
  ),
})

/** The middle of the cat's body, which all the rest follows. */
function dance(time: number) {
  // The amount without its sign peaks at both sides, so the cat jumps twice in each swing and is
  // lowest as it passes the middle.
  const jump = 15 * Math.abs(swing(time))
  return { x: MIDDLE + 17 * swing(time), y: 322 - jump, turn: 8 * swing(time) }
}

/** Where something on the body is while that sways. */
function at(time: number, dx: number, dy: number) {
  const { x, y, turn } = dance(time)
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
  // Turns the offset by the body's angle before adding it. At time 0 the body is at (257, 307) and
  // turned by 8 degrees, so the right hip, 25 across and 44 down, is at about (276, 354).
  return { x: x + dx * cos - dy * sin, y: y + dx * sin + dy * cos }
}

/** The glasses go up for somebody who watches. */
const peek = (time: number) => glide(span(time, 4, 4.25)) - glide(span(time, 6.5, 6.75))

const armOf = (side: -1 | 1): Actor => ({
  picture: 'arm',
  size: 150,
  // One paw up, the other down, and both in the air while the glasses are up.
  move: (time) => {
    // An angle of 0 hangs straight down and 180 points up. At time 0 the right arm has 70 and the
    // left one 154, and half a second later they have changed places.
    const wave = 112 - side * 42 * swing(time)
    const cheer = 134 + 18 * swing(time, 1)
    // Blends from waving to cheering as peek goes from 0 to 1, so the arms don't jump. The sign of
    // side opens each arm to its own side.
    return { ...at(time, side * 38, -28), turn: -side * (wave + (cheer - wave) * peek(time)) }
  },
})

/** The foot that carries the cat stays on the floor, the other one leaves it. */
const legOf = (side: -1 | 1): Actor => ({
  picture: 'leg',
  size: 140,
  move: (time) => {
    const hip = at(time, side * 25, 44)
    // Only one leg is lifted at a time: the left one while swing is positive, the right one while
    // it is negative.
    const lift = Math.max(0, -side * swing(time))
    // A leg reaches the floor by stretching: 62 is its length from hip to sole at scale 1. With
    // the hip at 354 it needs 70 / 62, about 1.13. A fully lifted leg is 24% shorter and turned
    // outwards by 24 degrees.
    return { ...hip, turn: -side * (4 + 20 * lift), scaleY: ((FLOOR - hip.y) / 62) * (1 - 0.24 * lift) }
  },
})

const face = (picture: string, isShown: (time: number) => boolean): Actor => ({
  picture,
  size: 186,
  // Both faces move all the time and only their alpha differs. Their conditions must exclude each
  // other, or two faces or none would show.
  move: (time) => ({ ...at(time, 0, -106), turn: -5 * swing(time, 1), alpha: isShown(time) ? 1 : 0 }),
})

const glasses: Actor = {
  picture: 'glasses',
  size: 152,
  // Same turn as the face, so the glasses stay straight on it while they rise by 46.
  move: (time) => ({ ...at(time, 0, -105 - 46 * peek(time)), turn: -5 * swing(time, 1) }),
}

const swaying = (picture: string, x: number, lean: number): Actor => ({
  picture,
  size: 1000,
  light: true,
  // The lamps hang above the upper edge. Leans of -18 and 18 point the beams inwards, and a swing
  // of 16 never takes them past upright.
  move: (time) => ({ x, y: -30, turn: lean + 16 * swing(time, 8), alpha: 0.8 }),
})

const lit = (picture: string, isFirst: boolean): Actor => ({
  picture,
  size: SIDE,
  // Cutting at 0 comes before the root, which would give NaN for a negative number. A swing of
  // 0.25 gives 0.55, so the root makes the tiles brighten quickly.
  move: (time) => ({ x: MIDDLE, y: MIDDLE, alpha: 0.2 + 0.7 * Math.max(0, (isFirst ? 1 : -1) * swing(time)) ** 0.5 }),
})

const loud = (x: number): Actor[] => [
  { picture: 'speaker', size: 140, move: () => ({ x, y: 300 }) },
  {
    picture: 'cone',
    size: 52,
    // Jumps to 1.22 on each beat, together with the thud, and is back at about 1.02 half a beat
    // later. The cone's place matches the lower circle of the speaker: 34 of its units at a scale
    // of 0.7 are 24 below 300.
    move: (time) => ({ x, y: 324, scale: 1 + 0.22 * Math.exp(-5 * ((time / BEAT) % 1)) }),
  },
]

/**
 * The hearts set out between 4.2 and 5.8 seconds, while the glasses are up.
 */
const hearts = spray({
  pictures: ['heart'],
  count: 9,
  seed: 4,
  from: [MIDDLE, 170, 110, 30],
  at: [4.2, 5.8],
  life: [1.2, 1.8],
  size: [26, 46],
  speed: [90, 150],
  towards: [-40, 40],
})

/** Falls all the time, each piece a whole number of times. */
const confetti = Array.from({ length: 34 }, (_, i): Actor => {
  const [x, start, falls] = [between(0, SIDE, i + 7), chance(i + 60), 2 + (i % 2)]
  return {
    picture: ['gold', 'cyan', 'rose'][i % 3] ?? '',
    size: between(9, 17, i + 200),
    move: (time) => {
      // Two or three whole falls bring each piece back to its start at the end. The wrap happens
      // above and below the picture, at -20 and 500, where it can't be seen.
      const share = (start + (time * falls) / SECONDS) % 1
      return {
        x: x + 14 * Math.sin(2 * Math.PI * (start + share * 2)),
        y: -20 + 520 * share,
        turn: 360 * (share * 2 + start),
        scaleX: Math.cos(2 * Math.PI * (share * 3 + start)),
      }
    },
  }
})

/**
 * Runs from back to front: the club fills the whole picture and has to come first, and the glasses
 * follow the faces they cover.
 */
const actors: Actor[] = [
  { picture: 'club', size: SIDE, move: () => ({ x: MIDDLE, y: MIDDLE }) },
  lit('even tiles', true),
  lit('odd tiles', false),
  ...loud(56),
  ...loud(424),
  swaying('cyan beam', 70, -18),
  swaying('rose beam', 410, 18),
  {
    picture: 'halo',
    size: 470,
    light: true,
    move: (time) => ({ x: MIDDLE, y: 250, scale: 0.92 + 0.08 * swing(time, 1), alpha: 0.75 }),
  },
  { picture: 'ball', size: 96, move: (time) => ({ x: MIDDLE, y: 44, turn: 5 * swing(time, 8) }) },
  ...twinkles(
    'star',
    [
      [214, 38, 58],
      [262, 58, 50],
      [246, 22, 44],
    ],
    [-1, SECONDS + 1],
    1.5,
  ),
  ...confetti,
  { picture: 'shadow', size: [190, 30], move: (time) => ({ x: MIDDLE + 8 * swing(time), y: FLOOR + 8, alpha: 0.6 }) },
  { picture: 'tail', size: 210, move: (time) => ({ ...at(time, 32, 40), turn: 12 * swing(time, 1) }) },
  legOf(-1),
  legOf(1),
  { picture: 'body', size: 158, move: dance },
  face('smile', (time) => peek(time) < 0.5),
  face('love', (time) => peek(time) >= 0.5),
  glasses,
  armOf(-1),
  armOf(1),
  ...hearts,
]

const tune = [523, 659, 784, 880, 784, 659, 587, 659]
/**
 * A bell rings every quarter of a second, and the last four of every sixteen are a fifth higher:
 * 784 becomes 1176. The four major chords last 2 seconds each and so cover eight.
 */
const song = () =>
  mix(SECONDS, [
    ...Array.from({ length: SECONDS / BEAT }, (_, i) => thud(i * BEAT, 0.7)),
    ...Array.from({ length: SECONDS * 4 }, (_, i) =>
      bell(i * 0.25, (tune[i % 8] ?? 523) * (i % 16 > 11 ? 1.5 : 1), 0.4, 0.28),
    ),
    ...[262, 220, 175, 196].flatMap((root, i) => chord(i * 2, [root, root * 1.25, root * 1.5], 2, 0.3)),
  ])

/**
 * Keys must match the picture names of the actors. The emoji are awaited here, so whoever imports
 * this module waits for them too.
 */
export const drawings = postFilm({
  name: 'cat',
  size: [SIDE, SIDE],
  actors,
  sound: song,
  pictures: {
    club,
    'even tiles': tiles(['#ff5aa8', '#50e0ff', '#ffd25e'], 0),
    'odd tiles': tiles(['#8f7bff', '#35e0a0', '#ff8a4c'], 1),
    speaker,
    cone,
    'cyan beam': beam('#35dcff'),
    'rose beam': beam('#ff5aa8'),
    halo: glow('#ff7ac8', 0.7, '#7a4dff', 300),
    shadow: glow('#05010f', 1, '#05010f'),
    ball: await emoji('1faa9', 140),
    star: star('#ffffff'),
    body,
    arm,
    leg,
    tail,
    smile: await emoji('1f63a', 280),
    love: await emoji('1f63b', 280),
    glasses: await emoji('1f576', 200),
    heart: await emoji('1f496', 80),
    gold: paper('#ffc233'),
    cyan: paper('#35dcff'),
    rose: paper('#ff5aa8'),
  },
})
