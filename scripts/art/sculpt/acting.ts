import type { Actor } from '../motion'
import type { Picture } from '../style'
import type { Pose } from '../svga'
import { type Model, sculpture } from './sculpt'
import type { Point } from './shapes'
import { spot, type View } from './view'

type Look = Omit<View, 'width' | 'height'>

type Role<L extends Look> = {
  name: string
  /** Of its pictures; the movie may show them larger or smaller. */
  size: [width: number, height: number]
  fps: number
  seconds: number
  /** From where it is seen, and what else changes it. Rounded numbers need fewer pictures. */
  look: (time: number) => L
  model: (look: L) => Model
  move: (time: number) => Pose & { scale?: number }
}

/** A model on the stage, which changes as it moves: one picture for each of its looks. */
export function acting<L extends Look>({ name, size, fps, seconds, look, model, move }: Role<L>) {
  const [width, height] = size
  const frames = Array.from({ length: Math.round(fps * seconds) }, (_, frame) => JSON.stringify(look(frame / fps)))
  const looks = [...new Set(frames)]
  const actors = looks.map(
    (key, i): Actor => ({
      picture: `${name}${i}`,
      size,
      move: (time) => (frames[Math.round(time * fps)] === key ? move(time) : { ...move(time), alpha: 0 }),
    }),
  )
  async function drawAll(): Promise<Record<string, Picture>> {
    const pictures: Record<string, Picture> = {}
    for (const [i, key] of looks.entries()) {
      const now: L = JSON.parse(key)
      pictures[`${name}${i}`] = await sculpture(model(now), { ...now, width, height })
    }
    return pictures
  }
  // That takes half a minute, and the sheet of all pictures asks for them once more.
  let drawn: ReturnType<typeof drawAll> | undefined
  const draw = () => {
    drawn ??= drawAll()
    return drawn
  }
  /** Where a point of the model is in the movie at that time. `near` is above 0 on the viewer's side. */
  const part = (time: number, point: Point) => {
    const { x, y, scale = 1 } = move(time)
    const now = look(time)
    const seen = spot(model(now), now, point)
    return { x: x + seen.x * width * scale, y: y + seen.y * width * scale, scale, near: seen.near }
  }
  return { actors, draw, part }
}
