import type { Model } from './sculpt'
import type { Point } from './shapes'

export type View = {
  width: number
  height: number
  /** Degrees: around the model, and down on it. */
  turn: number
  tilt: number
  /** How many of the model's units fit into the width. */
  across: number
  /** Leans to one side, in degrees. */
  lean?: number
  /** Where a lamp passes over it, from -1 on the left to 1 on the right. */
  sweep?: number
}

/** The way between the viewer's directions (right, up, towards the viewer) and the model's. */
export function turned({ turn, tilt, lean = 0 }: Pick<View, 'turn' | 'tilt' | 'lean'>) {
  const [yaw, pitch, roll] = [turn, tilt, lean].map((degrees) => (degrees * Math.PI) / 180) as [number, number, number]
  const [sy, cy, sp, cp] = [Math.sin(yaw), Math.cos(yaw), Math.sin(pitch), Math.cos(pitch)]
  const [sr, cr] = [Math.sin(roll), Math.cos(roll)]
  return {
    toModel: (x: number, y: number, z: number): Point => {
      const [u, v] = [cr * x + sr * y, cr * y - sr * x]
      const [up, near] = [cp * v + sp * z, cp * z - sp * v]
      return [cy * u + sy * near, up, cy * near - sy * u]
    },
    toViewer: (x: number, y: number, z: number): Point => {
      const [u, near] = [cy * x - sy * z, sy * x + cy * z]
      const [v, w] = [cp * y - sp * near, cp * near + sp * y]
      return [cr * u - sr * v, cr * v + sr * u, w]
    },
  }
}

/** How many widths of the picture away the viewer stands. */
export const AWAY = 3.4

/** Where a point of the model is seen, in widths of the picture from its middle. `near` is above 0 on this side. */
export function spot({ middle }: Model, view: Omit<View, 'width' | 'height'>, [x, y, z]: Point) {
  const [right, up, near] = turned(view).toViewer(x - middle[0], y - middle[1], z - middle[2])
  const size = AWAY / (AWAY * view.across - near)
  return { x: right * size, y: -up * size, near }
}
