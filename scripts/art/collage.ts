import { stage } from './motion'
import type { Drawing, Picture } from './style'
import type { Pose } from './svga'

/** A picture and where its middle lies. */
export type Thing = [picture: string, size: number | [number, number], x: number, y: number, rest?: Partial<Pose>]

type Sheet = {
  path: string
  width: number
  height?: number
  /** Width of the finished picture, where it differs. */
  pixels?: number
  /** The hindmost first. */
  things: Thing[]
  pictures: () => Promise<Record<string, Picture>>
}

/** A still put together from sculptures, drawings and light. */
export const collage = ({ path, width, height, pixels, things, pictures }: Sheet): Drawing => ({
  path,
  pixels,
  quality: 88,
  movie: stage(
    { width, height, fps: 1, seconds: 1 },
    things.map(([picture, size, x, y, rest]) => ({ picture, size, move: () => ({ x, y, ...rest }) })),
  ),
  pictures,
})
