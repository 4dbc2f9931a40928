import { flash, HEIGHT, lights, WIDTH } from '../gifts/giftStage'
import { type Actor, span, stage } from '../motion'
import type { Drawing, Picture } from '../style'
import { trailLights } from './vehiclePictures'

type Place = { x: number; y: number; scale: number }

/** Light that stays in the air for a moment where something has passed, in short pieces along its way. */
export const trail = (
  picture: string,
  place: (time: number) => Place,
  [from, until]: [number, number],
  thick: number,
  lasts: number,
  step = 0.026,
): Actor[] =>
  Array.from({ length: Math.round((until - from) / step) }, (_, i): Actor => {
    const start = from + i * step
    const [before, now] = [place(start - step), place(start)]
    const [x, y] = [now.x - before.x, now.y - before.y]
    return {
      picture,
      size: [thick * now.scale + Math.hypot(x, y) * 2.2, thick * now.scale],
      light: true,
      move: (time) => {
        const age = span(time, start, start + lasts)
        return {
          x: (before.x + now.x) / 2,
          y: (before.y + now.y) / 2,
          turn: (Math.atan2(y, x) * 180) / Math.PI,
          scaleY: 1 - 0.6 * age,
          alpha: time < start ? 0 : 1 - age,
        }
      },
    }
  })

/** A ring that runs over the ground. */
export const groundWave = (picture: string, size: number, from: number, y = 590): Actor => {
  const wave = flash(picture, { y, size, from, until: from + 0.75 })
  return { ...wave, move: (time) => ({ ...wave.move(time), scaleY: 0.3 }) }
}

type Lamp = Place & { near: number }

/** A lamp that shines at the viewer, with the streak it leaves in a lens. */
export const headlight = (place: (time: number) => Lamp, strength: (time: number, lamp: Lamp) => number): Actor[] =>
  (['white', 'streak'] as const).map((picture) => ({
    picture,
    size: picture === 'white' ? 130 : [620, 78],
    light: true,
    move: (time) => {
      const lamp = place(time)
      return { x: lamp.x, y: lamp.y, scale: Math.max(0.3, lamp.scale), alpha: Math.min(1, strength(time, lamp)) }
    },
  }))

type Show = {
  seconds: number
  actors: Actor[]
  sound: () => Uint8Array
  pictures: () => Promise<Record<string, Picture>>
}

export const FPS = 25

/** The finished film. Its pictures are drawn when somebody asks for it: that takes a while. */
export const vehicleFilm = (name: string, { seconds, actors, sound, pictures }: Show): Drawing => ({
  path: `server/art/cars/${name}.mp4`,
  mask: 'right',
  quality: 30,
  sound,
  movie: stage({ width: WIDTH, height: HEIGHT, fps: FPS, seconds }, actors),
  pictures: async () => ({ ...lights, ...trailLights, ...(await pictures()) }),
})
