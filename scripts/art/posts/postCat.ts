/*
 * Films a cat that dances in sunglasses on a stage borrowed from danceClub, which supplies the
 * room's actors and pictures as well as the beat and its swing. Added here are the cat, its
 * shadow, the hearts and the song. Body, limbs and head all derive from dance, so a change there
 * moves the whole cat. The glasses scene hangs on peek, which opens at 4 seconds and closes by
 * 6.75. Nothing is remembered between moments, since each pose is computed from the time.
 */
import { BEAT, clubActors, clubPictures, MIDDLE, SIDE, swing } from '../danceClub'
import { emoji, glow } from '../glow'
import { type Actor, glide, span, spray } from '../motion'
import { bell, chord, mix, thud } from '../sound'
import { type Picture, svg } from '../style'
import { postFilm, SECONDS } from './postFilm'

/** A cat with sunglasses has the dance floor to itself. */
const FLOOR = 424

const fur = `<linearGradient id="fur" x1="0.2" y1="0" x2="0.7" y2="1"><stop offset="0" stop-color="#ffc83f"/><stop offset="0.55" stop-color="#ffae35"/><stop offset="1" stop-color="#ff8a5c"/></linearGradient>
  <radialGradient id="belly" cx="0.5" cy="0.4" r="0.6"><stop offset="0" stop-color="#fff3d6"/><stop offset="1" stop-color="#ffd79a"/></radialGradient>`
/**
 * Drawn on 200 units whatever the width, so (100, 100) is the point an actor places and turns.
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
/**
 * The sole lies about 88 units below the hip, which is 62 on the stage at the actor's size of 140.
 * The stretch of the legs relies on that number.
 */
const leg = part(
  220,
  `<rect x="74" y="84" width="52" height="96" rx="26" fill="url(#fur)"/><ellipse cx="100" cy="182" rx="37" ry="18" fill="#fff1d2"/>
  <path d="M90 184v10M110 184v10" stroke="#e39a58" stroke-width="4" stroke-linecap="round"/>`,
)
const tail = part(
  320,
  `<path d="M100 100C150 108 178 84 168 48C162 26 142 22 134 34" fill="none" stroke="#ffb23a" stroke-width="19" stroke-linecap="round"/>
  <path d="M168 50C162 26 142 22 134 34" fill="none" stroke="#fff1d2" stroke-width="19" stroke-linecap="round"/>`,
)

/** The middle of the cat's body, which all the rest follows. */
function dance(time: number) {
  const jump = 15 * Math.abs(swing(time))
  // At time 0 the cat is 17 to the right, 15 up and turned by 8 degrees. A quarter of a second
  // later it is upright in the middle and at its lowest.
  return { x: MIDDLE + 17 * swing(time), y: 322 - jump, turn: 8 * swing(time) }
}

/** Where something on the body is while that sways. */
function at(time: number, dx: number, dy: number) {
  // Reads the pose for the same moment, so a part can't lag behind the body. An offset of (0, 0)
  // gives the body's middle.
  const { x, y, turn } = dance(time)
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
  return { x: x + dx * cos - dy * sin, y: y + dx * sin + dy * cos }
}

/** The glasses go up for somebody who watches. */
const peek = (time: number) => glide(span(time, 4, 4.25)) - glide(span(time, 6.5, 6.75))

const armOf = (side: -1 | 1): Actor => ({
  picture: 'arm',
  size: 150,
  // One paw up, the other down, and both in the air while the glasses are up.
  move: (time) => {
    const wave = 112 - side * 42 * swing(time)
    // Takes no account of side, so both arms rise equally, between 116 and 152 degrees, and twice
    // as fast as they wave.
    const cheer = 134 + 18 * swing(time, 1)
    return { ...at(time, side * 38, -28), turn: -side * (wave + (cheer - wave) * peek(time)) }
  },
})

/** The foot that carries the cat stays on the floor, the other one leaves it. */
const legOf = (side: -1 | 1): Actor => ({
  picture: 'leg',
  size: 140,
  move: (time) => {
    const hip = at(time, side * 25, 44)
    // At time 0 this is 1 for the left leg and 0 for the right one, which then carries the cat.
    const lift = Math.max(0, -side * swing(time))
    // Dividing by 62 turns the distance to the floor into a scale, so the standing foot stays down
    // while the hip rises. Changing the leg's size or drawing means changing 62.
    return { ...hip, turn: -side * (4 + 20 * lift), scaleY: ((FLOOR - hip.y) / 62) * (1 - 0.24 * lift) }
  },
})

const face = (picture: string, isShown: (time: number) => boolean): Actor => ({
  picture,
  size: 186,
  // The face nods once a beat and ignores the body's turn, following only its place.
  move: (time) => ({ ...at(time, 0, -106), turn: -5 * swing(time, 1), alpha: isShown(time) ? 1 : 0 }),
})

const glasses: Actor = {
  picture: 'glasses',
  size: 152,
  // Rests one unit below the middle of the face and moves up to 151 above the body's middle.
  move: (time) => ({ ...at(time, 0, -105 - 46 * peek(time)), turn: -5 * swing(time, 1) }),
}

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

/**
 * The club comes first, so that the cat dances in front of it. Among the cat's parts, the arms
 * come last and may cross the face.
 */
const actors: Actor[] = [
  ...clubActors,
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
 * The number of thuds is SECONDS / BEAT, one for each beat, so both values also set the rhythm.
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
 * The club's pictures are spread first, so a key of the same name below would replace one of them.
 */
export const drawings = postFilm({
  name: 'cat',
  size: [SIDE, SIDE],
  actors,
  sound: song,
  pictures: {
    ...clubPictures,
    shadow: glow('#05010f', 1, '#05010f'),
    body,
    arm,
    leg,
    tail,
    smile: await emoji('1f63a', 280),
    love: await emoji('1f63b', 280),
    glasses: await emoji('1f576', 200),
    heart: await emoji('1f496', 80),
  },
})
