/*
 * Makes a looping icon of one second for each rocket level: the rocket stands still before its
 * halo while flames flicker and three stars glint. All movement comes from `beat` with a whole
 * number of swings a second, so the end of the loop meets its beginning; a fraction there would
 * make it jump.
 */
import { glow, plume, star } from '../glow'
import { type Actor, stage } from '../motion'
import type { Drawing } from '../style'
import { drawRocket, nozzles, rocketLights } from './rocketModels'

/** The rockets of a room as they stand there, their engines running, on 320 units. */
const SIZE = 320
const MIDDLE = SIZE / 2
/** Of the rocket. Below it there is room for its flame. */
const [TALL, Y] = [280, 128]
const FPS = 14

/** Everything repeats after a second. */
const beat = (time: number, times: number, phase = 0) => Math.sin(2 * Math.PI * (times * time + phase))

const flames = (level: number): Actor[] =>
  nozzles(level).map(({ x, y, size }, i) => ({
    picture: 'plume',
    size: [80 * size ** 0.7, 104 * size],
    light: true,
    move: (time) => {
      // Stays between 0.62 and 1.02. The phases depend on `i`, so the flames of the boosters do
      // not flicker in step with the main one.
      const thrust = 0.82 + 0.12 * beat(time, 3, i / 3) + 0.08 * beat(time, 5, i / 2)
      return {
        x: MIDDLE + x * TALL,
        y: Y + y * TALL + 31 * size * thrust,
        scaleX: 0.94 + 0.06 * beat(time, 4, i / 3),
        scaleY: thrust,
      }
    },
  }))

const glints: [x: number, y: number, size: number][] = [
  [118, 62, 74],
  [214, 128, 54],
  [96, 196, 48],
]

const actors = (level: number): Actor[] => [
  { picture: 'halo', size: 262, move: () => ({ x: MIDDLE, y: MIDDLE, alpha: 0.75 }) },
  ...flames(level),
  { picture: 'rocket', size: TALL, move: () => ({ x: MIDDLE, y: Y }) },
  ...glints.map(
    ([x, y, size], i): Actor => ({
      picture: 'star',
      size,
      light: true,
      move: (time) => {
        // The lower half of the wave is cut off, so each star is dark for half of the second. With
        // phases a third apart, the first shines from 0 to 0.5, the third from 0.33 to 0.83 and
        // the second from 0.67 into the next round.
        const light = Math.max(0, beat(time, 1, i / 3))
        return { x, y, scale: 0.3 + 0.7 * light, alpha: light }
      },
    }),
  ),
]

export const drawings: Drawing[] = rocketLights.map(({ level, near, far }) => ({
  path: `assets/room-fx/rocket/icon_lv${level}.webp`,
  loops: true,
  quality: 74,
  movie: stage({ width: SIZE, fps: FPS, seconds: 1 }, actors(level)),
  pictures: async () => ({
    rocket: await drawRocket(level, SIZE),
    halo: glow(near, 0.8, far, 200),
    plume: plume('#ffb01f', '#ff3a2f', 120),
    star: star('#ffffff', 80),
  }),
}))
